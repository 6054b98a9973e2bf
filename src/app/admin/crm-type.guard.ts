import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult } from '@angular/router';
import { map, take, type Observable } from 'rxjs';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import { injectStay } from '../../core/guards/stay';
import { orElse } from '../../core/helpers/or-else';

/** The administration opens once its menu can know whether the platform has a CRM. */
@Service()
export class CrmTypeGuard implements CanActivate {
  private readonly znCrmService = inject(ZnCrmService);
  private readonly stay = injectStay();

  canActivate(): Observable<GuardResult> {
    return this.znCrmService.getTypeCrm().pipe(
      take(1),
      orElse(null),
      map((type) => Boolean(type) || this.stay()),
    );
  }
}
