/*
 * Serves two steps of the registration, offering help and seeking it; the `step` input picks texts
 * and item types from a table. The items come from the answers saved in the registration state, or
 * else from the back end. Both groups on display are computed from that one list, and a tick
 * replaces the item there and saves the list at once. Continuing sends the ids of the ticked items
 * and emits `notifyGoNextPage` only once the request has succeeded.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal, type OnInit } from '@angular/core';
import { finalize } from 'rxjs';
import { MentorshipItemType } from '../../../core/member/mentorship-item-type';
import { UsersService } from '../../../core/member/users.service';
import type { MentorshipItemForSelect } from '../../../core/offers/mentorship-items-for-select';
import { ZnMentorshipService } from '../../../core/offers/zn-mentorship.service';
import { RegistrationState } from '../../../core/registration/registration-state';
import { RegistrationStep } from '../../../core/registration/registration-step';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/**
 * Two item types, because one list from the back end is split by them into ways to help and
 * subjects for mentoring.
 */
interface HelpStep {
  titleKey: string;
  mentoringKey: string;
  helpType: MentorshipItemType;
  mentoringType: MentorshipItemType;
  /** Starts of the element ids. */
  id: string;
  mentoringId: string;
}

/**
 * Partial, since other steps have no entry. `texts` can still assert that there is one, because
 * the `step` input admits just these two.
 */
const helpSteps: Partial<Record<RegistrationStep, HelpStep>> = {
  [RegistrationStep.WillingToHelp]: {
    titleKey: 'howAreYouWillingToHelp',
    mentoringKey: 'WillingToBeMentor',
    helpType: MentorshipItemType.OfferHelp,
    mentoringType: MentorshipItemType.OfferMentoring,
    id: 'willingToHelp',
    mentoringId: 'willingToHelpBeMentor',
  },
  [RegistrationStep.SeekingHelp]: {
    titleKey: 'whatHelpDoYouNeed',
    mentoringKey: 'NeedAMentor',
    helpType: MentorshipItemType.SeekHelp,
    mentoringType: MentorshipItemType.SeekMentoring,
    id: 'seekingHelp',
    mentoringId: 'seekingHelpNeedAMentor',
  },
};

/** What a new member offers others, or seeks from them, mentoring included. */
@Component({
  selector: 'willing-to-help, seeking-help',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './help-step.component.html',
  styles: `
    .columns {
      row-gap: 0;
    }
  `,
  host: { class: 'stack' },
})
export class HelpStepComponent implements OnInit {
  private readonly state = inject(RegistrationState);
  private readonly usersService = inject(UsersService);
  private readonly znMentorshipService = inject(ZnMentorshipService);
  private readonly eventLogService = inject(EventLogService);
  /**
   * Read once, when the component is created; -1 stands in where there is no current user.
   */
  private readonly userId = this.usersService.currentUser()?.id ?? -1;

  readonly step = input.required<RegistrationStep.WillingToHelp | RegistrationStep.SeekingHelp>();
  readonly isLastStep = input(false);
  readonly notifyGoNextPage = output<void>();

  private readonly items = signal<readonly MentorshipItemForSelect[]>([]);
  protected readonly isSaving = signal(false);
  protected readonly texts = computed(() => helpSteps[this.step()]!);
  protected readonly help = computed(() => this.ofType(this.texts().helpType));
  protected readonly mentoring = computed(() => this.ofType(this.texts().mentoringType));
  /**
   * `every` is true of an empty list, so this also holds before the items have arrived.
   */
  protected readonly isAllMentoring = computed(() => this.mentoring().every(({ isSelected }) => isSelected));

  ngOnInit(): void {
    // Read here and not in the constructor, where a required input has no value yet. An empty
    // saved list counts as saved and prevents the request.
    const saved = this.state.registrationLastData[this.step()] as MentorshipItemForSelect[] | undefined;
    if (saved) {
      this.items.set(saved);
      return;
    }
    this.znMentorshipService.getMentorshipItemForSelectCollection(this.userId).subscribe({
      next: ({ orderedMentorshipItemsForSelect }) => this.items.set(orderedMentorshipItemsForSelect),
      // Without a handler RxJS would report the failure as an uncaught error. The list stays
      // empty.
      error: () => undefined,
    });
  }

  protected columnsOf(items: readonly MentorshipItemForSelect[]): (readonly MentorshipItemForSelect[])[] {
    // Rounding up gives the odd item to the first column: five items make columns of three and
    // two.
    const middle = Math.ceil(items.length / 2);
    return [items.slice(0, middle), items.slice(middle)];
  }

  protected select(chosen: readonly MentorshipItemForSelect[], isSelected: boolean): void {
    // `includes` compares by identity, so `chosen` must hold objects of the current list, as
    // `help` and `mentoring` give them out. A changed item is a new object, and its predecessor no
    // longer matches.
    this.items.update((items) => items.map((item) => (chosen.includes(item) ? { ...item, isSelected } : item)));
    this.state.saveRegistrationLastData(this.step(), this.items());
  }

  protected updateMentorship(): void {
    if (this.isSaving()) {
      return;
    }
    this.eventLogService.log('userend', 'registration_button_click', {
      type: this.isLastStep() ? 'finish' : 'continue',
      target: 'willing_to_help',
    });
    // Items of types that belong to neither group of this step are left out.
    const ids = [...this.help(), ...this.mentoring()].filter(({ isSelected }) => isSelected).map(({ id }) => id);
    // `finalize` lowers the flag after success and failure alike, so a failed attempt can be
    // repeated.
    this.isSaving.set(true);
    this.znMentorshipService
      .updateMentorshipItems(this.userId, ids, false)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({ next: () => this.notifyGoNextPage.emit(), error: () => undefined });
  }

  private ofType(type: MentorshipItemType): MentorshipItemForSelect[] {
    return this.items().filter(({ mentorshipItemType }) => mentorshipItemType === type);
  }
}
