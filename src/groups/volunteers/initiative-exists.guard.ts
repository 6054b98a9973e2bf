/*
 * Opens a route if its id belongs to an initiative and leads to the 404 page otherwise. The result
 * goes through orStay before the router gets it.
 */
import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, type GuardResult, Router } from '@angular/router';
import { map, type Observable, of } from 'rxjs';
import { injectOrStay } from '../../core/guards/or-stay';
import { InitiativeService } from './initiative.service';

/** Other groups have no pages in the volunteer portal. */
@Service()
export class InitiativeExistsGuard implements CanActivate {
  private readonly initiativeService = inject(InitiativeService);
  private readonly router = inject(Router);
  private readonly orStay = injectOrStay();

  canActivate({ paramMap }: ActivatedRouteSnapshot): Observable<GuardResult> {
    const id = paramMap.get('id') ?? '';
    // An id that is missing or has anything but digits counts as unknown without a request: '12a'
    // gives false at once, while '12' is looked up.
    const exists$ = /^\d+$/.test(id) ? this.initiativeService.isInitiativeExist(id) : of(false);
    return exists$.pipe(
      map((exists) => exists || this.router.parseUrl('/errors/404')),
      this.orStay,
    );
  }
}
