/*
 * Turns one answer about the CRM type into a route decision. A truthy type lets the route
 * activate; an empty answer, a falsy type or a failed request falls to the function from
 * injectStay(), which gets the error only when the request failed.
 */
import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult } from '@angular/router';
import { catchError, defaultIfEmpty, map, of, take, type Observable } from 'rxjs';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { injectStay } from '../../core/guards/stay';

/** The administration opens once its menu can know whether the platform has a CRM. */
@Service()
export class CrmTypeGuard implements CanActivate {
  private readonly znCrmService = inject(ZnCrmService);
  private readonly stay = injectStay();

  canActivate(): Observable<GuardResult> {
    return this.znCrmService.getTypeCrm().pipe(
      take(1),
      defaultIfEmpty(null),
      map((type) => Boolean(type) || this.stay()),
      catchError((failure: ApiErrorBody) => of(this.stay(failure))),
    );
  }
}
