import { Component, viewChild } from '@angular/core';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { MentoringControlsComponent } from '../controls/mentoring-controls.component';
import { SocialCardsComponent } from '../controls/social-cards.component';
import { MenteeLimitComponent } from './mentee-limit.component';
import { MentorshipOffersComponent } from './mentorship-offers.component';

/** How many mentees the member takes, and what the member offers and seeks. Each has a button of its own. */
@Component({
  selector: 'mentoring-settings',
  imports: [
    MenteeLimitComponent,
    MentoringControlsComponent,
    MentorshipOffersComponent,
    SocialCardsComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  template: `
    <div class="page-head">
      <h1>{{ 'mentoring' | translate }}</h1>
      <mentoring-controls />
    </div>
    <zn-two-col-layout>
      <mentee-limit section />
      <mentorship-offers section />
      <social-cards class="stack" side-bar />
    </zn-two-col-layout>
  `,
  host: { class: 'stack' },
})
export class MemberMentoringSettingsComponent {
  private readonly limit = viewChild.required(MenteeLimitComponent);
  private readonly offers = viewChild.required(MentorshipOffersComponent);

  constructor() {
    protectChanges(() => this.limit().hasChanges() || this.offers().hasChanges());
  }
}
