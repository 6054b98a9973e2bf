/*
 * Sets up the shared help step for what a member offers. Loading, ticking and sending happen in
 * the base class, which reads the definition given here.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { MentorshipItemType } from '../../../core/offers/mentorship-item-type';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../../shared/widgets/spinner.component';
import { HelpStep } from './help-step';

/** What a new member offers others, mentoring included. */
@Component({
  selector: 'willing-to-help',
  imports: [LoadFailureComponent, NgTemplateOutlet, SendingDirective, SpinnerComponent, TranslatePipe],
  templateUrl: './help-step.html',
  styleUrl: '../registration-step.scss',
})
export class RegistrationWillingToHelpComponent extends HelpStep {
  /**
   * `as const` keeps the literal type of `answers`; widened to `string`, it would not fit the base
   * class, which uses it as a key of the draft. Both item types must be those of offering, since
   * they decide which items are shown and sent.
   */
  protected readonly definition = {
    answers: 'offers' as const,
    titleKey: 'howAreYouWillingToHelp',
    mentoringKey: 'WillingToBeMentor',
    helpType: MentorshipItemType.OfferHelp,
    mentoringType: MentorshipItemType.OfferMentoring,
    id: 'willingToHelp',
    mentoringId: 'willingToHelpBeMentor',
  };
}
