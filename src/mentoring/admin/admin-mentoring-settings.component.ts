import { Component } from '@angular/core';
import { UserOptionType } from '../../core/settings/user-option-type';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MentoringPointsComponent } from '../weights/mentoring-points.component';
import { MentoringLimitsComponent } from './mentoring-limits.component';
import { WillingToHelpComponent } from './willing-to-help.component';

/**
 * How mentoring works on the platform: its topics, who suits whom, and how much one person may take on.
 * The frame of the administration shows the title.
 */
@Component({
  selector: 'mentoring-settings',
  imports: [MentoringLimitsComponent, MentoringPointsComponent, TranslatePipe, WillingToHelpComponent],
  template: `
    <section class="card stack">
      <div>
        <h2>{{ 'mentoringOptions' | translate }}</h2>
        <p class="soft">{{ 'mentoringOptionsExplanation' | translate }}</p>
      </div>
      <willing-to-help [settingType]="topics" />
    </section>
    <mentoring-points class="card" />
    <section class="card stack">
      <div>
        <h2>{{ 'mentoringRestrictions' | translate }}</h2>
        <p class="soft">{{ 'mentoringRestrictionsExplanation' | translate }}</p>
      </div>
      <mentoring-limits />
    </section>
  `,
  host: { class: 'stack narrow' },
})
export class AdminMentoringSettingsComponent {
  protected readonly topics = UserOptionType.MentoringOffering;
}
