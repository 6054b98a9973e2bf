/*
 * Sets up the shared help step for what a member seeks; the behaviour is that of the base class,
 * and only the definition differs from the step for offers.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { MentorshipItemType } from '../../../core/offers/mentorship-item-type';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../../shared/widgets/spinner.component';
import { HelpStep } from './help-step';

/** What a new member seeks from others, a mentor included. */
@Component({
  selector: 'seeking-help',
  imports: [LoadFailureComponent, NgTemplateOutlet, SendingDirective, SpinnerComponent, TranslatePipe],
  templateUrl: './help-step.html',
  styleUrl: '../registration-step.scss',
})
export class SeekingHelpComponent extends HelpStep {
  /**
   * `wishes` is a draft field of its own, so ticks made here never replace those under `offers`.
   * The element ids start differently as well, which keeps the two steps apart though they share a
   * template.
   */
  protected readonly definition = {
    answers: 'wishes' as const,
    titleKey: 'whatHelpDoYouNeed',
    mentoringKey: 'NeedAMentor',
    helpType: MentorshipItemType.SeekHelp,
    mentoringType: MentorshipItemType.SeekMentoring,
    id: 'seekingHelp',
    mentoringId: 'seekingHelpNeedAMentor',
  };
}
