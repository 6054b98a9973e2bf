/*
 * Decides who may open the program pages, and fetches the program for the edit form. The guard
 * turns away an ill-formed id first, then goes by the address: member pages need a right, those of
 * the administration a platform setting. The router runs resolvers after the guards, so
 * `editedProgramResolver` meets an id that has been checked.
 */
import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  type ResolveFn,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { map, type Observable, take } from 'rxjs';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { Guid } from '../../core/helpers/guid';
import { orErrorPage } from '../../core/navigation/or-error-page';
import { isAdminAddress } from '../../core/navigation/page-address';
import { RightsService } from '../../core/permissions/rights.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import type { ProgramForEdit } from '../model/program';
import { MentoringProgramsService } from './mentoring-programs.service';

/** Opens the program pages to administrators of platforms that have programs, and to members who run one. */
@Service()
export class MentoringProgramGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly rights = inject(RightsService);
  private readonly refusePage = injectPageRefusal();

  canActivate(
    { paramMap }: ActivatedRouteSnapshot,
    { url }: RouterStateSnapshot,
  ): GuardResult | Observable<GuardResult> {
    // Addresses without an id, such as the board's, pass on. An id like '123' ends here, before
    // rights or settings are asked.
    if (paramMap.has('id') && !Guid.validate(paramMap.get('id'))) {
      return this.router.parseUrl('/redirectToRoot');
    }
    if (!isAdminAddress(url)) {
      // `refusePage` is called just when the right is missing, thanks to the `||`.
      return this.rights.may('mentoringprograms') || this.refusePage();
    }
    // The first settings decide. Without `take(1)` later ones could run the refusal again.
    return this.subscriptionService.getFeatureSettings().pipe(
      take(1),
      map(({ isMentoringProgramsEnabled }) => isMentoringProgramsEnabled || this.refusePage()),
    );
  }
}

/** The program that the form changes. */
export const editedProgramResolver: ResolveFn<ProgramForEdit> = ({ paramMap }) =>
  orErrorPage(inject(MentoringProgramsService).getMentoringProgramForEdit(paramMap.get('id')!));
