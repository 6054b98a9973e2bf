import { inject, Service } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, type GuardResult, Router } from '@angular/router';
import { map, type Observable, of } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { InitiativeService } from './initiative.service';

/** Other groups have no pages in the volunteer portal. */
@Service()
export class InitiativeExistsGuard implements CanActivate {
  private readonly initiativeService = inject(InitiativeService);
  private readonly router = inject(Router);

  canActivate({ paramMap }: ActivatedRouteSnapshot): Observable<GuardResult> {
    const id = paramMap.get('id') ?? '';
    const exists$ = /^\d+$/.test(id) ? this.initiativeService.isInitiativeExist(id).pipe(orElse(false)) : of(false);
    return exists$.pipe(map((exists) => exists || this.router.parseUrl('/errors/404')));
  }
}
