/*
 * Puts the limit on mentees and the form for offers on one page, with controls in the head and
 * social cards at the side. The two parts save independently of each other. This component only
 * joins their answers to the question whether something is unsaved and hands the result to
 * protectChanges.
 */
import { Component, viewChild } from '@angular/core';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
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
    PageHeadComponent,
    SocialCardsComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  template: `
    <zn-page-head [heading]="'mentoring' | translate">
      <mentoring-controls />
    </zn-page-head>
    <zn-two-col-layout>
      <mentee-limit section />
      <mentorship-offers section />
      <social-cards class="stack" side-bar />
    </zn-two-col-layout>
  `,
  host: { class: 'stack' },
})
export class MemberMentoringSettingsComponent {
  /**
   * Reading a required query before the view exists throws. Both children stand in the template
   * without a condition, so they are there once it has been created.
   */
  private readonly limit = viewChild.required(MenteeLimitComponent);
  private readonly offers = viewChild.required(MentorshipOffersComponent);

  constructor() {
    // Passed as a function, because the children do not exist yet while the constructor runs and
    // their answers change with later edits and saves.
    protectChanges(() => this.limit().hasChanges() || this.offers().hasChanges());
  }
}
