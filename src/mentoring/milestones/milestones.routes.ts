/*
 * Leads to the list of milestones and to one component for both creating and editing, which the
 * presence of `milestoneId` in the path tells apart. One guard on the parent route covers all
 * three pages.
 */
import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { map } from 'rxjs';
import { injectPageRefusal } from '../../core/guards/refuse-page';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { MentoringProgramMilestoneCreateComponent } from './form/mentoring-program-milestone-create.component';
import { MentoringProgramMilestonesComponent } from './mentoring-program-milestones.component';

const platformHasMilestones: CanActivateFn = () => {
  // Injected up front, because the callback in `map` may run when there is no injection context
  // any more. It is called only if the setting is off.
  const refuse = injectPageRefusal();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(map(({ isMentoringMilestonesEnabled }) => isMentoringMilestonesEnabled || refuse()));
};

/** Below the address of a program. */
export const milestonesRoutes: Routes = [
  {
    path: '',
    canActivate: [platformHasMilestones],
    children: [
      { path: '', component: MentoringProgramMilestonesComponent },
      { path: 'create', component: MentoringProgramMilestoneCreateComponent },
      { path: 'edit/:milestoneId', component: MentoringProgramMilestoneCreateComponent },
    ],
  },
];
