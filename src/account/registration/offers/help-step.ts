/*
 * Carries the logic that the steps about help share, while a subclass supplies the template and a
 * `definition` with the item types and the draft field. The items come from the draft, or from the
 * back end within a time limit, and each tick is written back to the draft. Continuing sends the
 * ticked ids and goes on after a success or a bare `false`. Where loading failed, it goes on
 * without sending.
 */
import { computed, DestroyRef, Directive, inject, input, output, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, timeout } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { PATIENCE } from '../../../core/gateway/patience';
import { UsersService } from '../../../core/member/users.service';
import type { MentorshipItemType } from '../../../core/offers/mentorship-item-type';
import type { MentorshipItemForSelect } from '../../../core/offers/mentorship-items-for-select';
import { ZnMentorshipService } from '../../../core/offers/zn-mentorship.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { evenIfRefused } from '../even-if-refused';
import { RegistrationState } from '../registration-state';

/** What a step about help asks for, and what its elements are called. */
export interface HelpStepDefinition {
  /** Where the registration keeps the answers. */
  answers: 'offers' | 'wishes';
  titleKey: string;
  mentoringKey: string;
  helpType: MentorshipItemType;
  mentoringType: MentorshipItemType;
  /** Starts of the element ids. */
  id: string;
  mentoringId: string;
}

/** A step of ways to help and of subjects for mentoring, to be ticked. */
@Directive({ host: { class: 'stack' } })
export abstract class HelpStep implements OnInit {
  /**
   * The subclass sets this after the fields of this class are initialised. It may therefore be
   * read in `ngOnInit` and inside the computed signals, which run later, but not directly in a
   * field initialiser here.
   */
  protected abstract readonly definition: HelpStepDefinition;

  private readonly state = inject(RegistrationState);
  private readonly znMentorshipService = inject(ZnMentorshipService);
  private readonly eventLogService = inject(EventLogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly userId = inject(UsersService).currentUser()?.id ?? -1;

  readonly isLastStep = input(false);
  readonly notifyGoNextPage = output();

  protected readonly isLoading = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly hasFailed = signal(false);
  /**
   * `undefined` means that nothing has arrived, unlike an empty list, which is an answer.
   */
  private readonly items = signal<readonly MentorshipItemForSelect[] | undefined>(undefined);
  protected readonly help = computed(() => this.ofType(this.definition.helpType));
  protected readonly mentoring = computed(() => this.ofType(this.definition.mentoringType));
  protected readonly isAllMentoring = computed(() => this.mentoring().every(({ isSelected }) => isSelected));

  ngOnInit(): void {
    // An empty list in the draft also counts as saved, so only a missing one leads to a request.
    const saved = this.state.draft()[this.definition.answers];
    this.items.set(saved);
    if (!saved) {
      this.load();
    }
  }

  /**
   * Can be called again after a failure: `hasFailed` is taken back first, so that
   * `updateMentorship` sends again once the items are there.
   */
  protected load(): void {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.znMentorshipService
      .getMentorshipItemForSelectCollection(this.userId)
      .pipe(
        timeout(PATIENCE),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ({ orderedMentorshipItemsForSelect }) => this.items.set(orderedMentorshipItemsForSelect),
        // Running out of time ends here too, not only a refused request.
        error: () => this.hasFailed.set(true),
      });
  }

  protected columnsOf(items: readonly MentorshipItemForSelect[]): (readonly MentorshipItemForSelect[])[] {
    // The first column takes the odd item: seven items are split into four and three, a single one
    // into one and none.
    const middle = Math.ceil(items.length / 2);
    return [items.slice(0, middle), items.slice(middle)];
  }

  protected select(chosen: readonly MentorshipItemForSelect[], isSelected: boolean): void {
    // The objects in `chosen` must come from the current list, because they are matched by
    // identity and not by id.
    this.items.update((items) => items?.map((item) => (chosen.includes(item) ? { ...item, isSelected } : item)));
    // The computed key is `offers` or `wishes`; `update` merges, so the other step's answers stay
    // as they are.
    this.state.update({ [this.definition.answers]: this.items() });
  }

  protected updateMentorship(): void {
    if (this.isSaving()) {
      return;
    }
    this.eventLogService.log('userend', 'registration_button_click', {
      type: this.isLastStep() ? 'finish' : 'continue',
      target: 'willing_to_help',
    });
    // After a failed load both groups are empty, so the request below would carry an empty list of
    // ids.
    if (this.hasFailed()) {
      // What the member has on the profile stays.
      this.notifyGoNextPage.emit();
      return;
    }
    // Ways to help come first, then mentoring: with 4 and 7 ticked among the former and 9 among
    // the latter, the ids are 4, 7, 9.
    const ids = [...this.help(), ...this.mentoring()].filter(({ isSelected }) => isSelected).map(({ id }) => id);
    this.isSaving.set(true);
    this.znMentorshipService
      .updateMentorshipItems(this.userId, ids, false)
      .pipe(
        evenIfRefused(),
        finalize(() => this.isSaving.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: () => this.notifyGoNextPage.emit(), error: failureIsTold });
  }

  private ofType(type: MentorshipItemType): MentorshipItemForSelect[] {
    // Gives an empty list while nothing has arrived, so the computed groups need no check of their
    // own.
    return (this.items() ?? []).filter(({ mentorshipItemType }) => mentorshipItemType === type);
  }
}
