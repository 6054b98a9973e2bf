/*
 * Shows what the member can offer and seek as checkboxes and stores the ticked ones. The options
 * and the member's profile are loaded together, and from them come the ids as loaded, as last
 * known to be stored, and as ticked now. All of these are kept in the order of the options, so
 * that two lists can be compared as text. Saving reads the profile again, works the member's
 * changes into it, sends the result and then brings the stored and the ticked ids up to date.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { finalize, forkJoin, map, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { ZnMentorshipService } from '../../core/offers/zn-mentorship.service';
import { listOver } from '../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import type { UserProfile } from '../../profile/model/user-profile';
import { UserProfileService } from '../../profile/user-profile.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';

/** Which help and which mentoring the member offers and seeks, of what the platform lists. */
@Component({
  selector: 'mentorship-offers',
  imports: [AwaitedComponent, TranslatePipe],
  template: `
    <section class="card stack">
      <h2>{{ 'mentoringSettings' | translate }}</h2>
      @if (answer.hasValue()) {
        <form
          class="stack"
          id="mentoringSettingsSubmitMentoringForm"
          (submit)="$event.preventDefault(); submitMentoringForm()"
        >
          <div class="fields">
            @for (list of lists(); track list.titleKey) {
              <fieldset>
                <legend class="strong">{{ list.titleKey | translate }}</legend>
                @for (item of list.items; track item.id) {
                  <label class="check">
                    <input
                      type="checkbox"
                      [checked]="chosenIds().includes(item.id)"
                      [id]="list.id + '_' + item.mentorshipItemType + '_' + $index"
                      (change)="toggle(item.id)"
                    />
                    <span dir="auto">{{ item.title }}</span>
                  </label>
                }
              </fieldset>
            }
          </div>
          <button
            type="submit"
            class="btn primary"
            id="mentoringSettingsUpdateMentorshipSettingsButton"
            [disabled]="isSaving() || !lists().length"
          >
            {{ 'updateMentorshipSettings' | translate }}
          </button>
        </form>
      } @else {
        <zn-awaited [isCompact]="true" [of]="answer" />
      }
    </section>
  `,
  styles: `
    legend {
      padding: 0;
    }

    .btn {
      justify-self: end;
    }
  `,
})
export class MentorshipOffersComponent {
  private readonly znMentorshipService = inject(ZnMentorshipService);
  private readonly userProfileService = inject(UserProfileService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly currentUser = inject(UsersService).currentUser;

  protected readonly answer = rxResource({
    // Undefined while there is no user. The resource then stays idle and asks for nothing.
    params: () => this.currentUser()?.id,
    // Emits once both requests have completed, so options and profile arrive together. If one
    // fails, the whole answer fails.
    stream: ({ params: id }) =>
      forkJoin({
        options: this.znMentorshipService.getMentorshipItemForSelectCollection(id),
        profile: this.userProfileService.getUserProfile(id),
      }),
  });
  protected readonly lists = computed(() => {
    const options = this.answer.hasValue() ? this.answer.value().options : null;
    // Two lists share an id, so titleKey is what tells them apart in the template. Lists without
    // items are dropped, and if none is left the submit button is disabled.
    return [
      { titleKey: 'offerHelp', id: 'mentoringSettingsFirstCheckBox', items: options?.offerHelpItems ?? [] },
      { titleKey: 'seekHelp', id: 'mentoringSettingsFirstCheckBox', items: options?.seekHelpItems ?? [] },
      { titleKey: 'offerMentoring', id: 'mentoringSettingsSecondCheckBox', items: options?.offerMentoringItems ?? [] },
      { titleKey: 'seekMentoring', id: 'mentoringSettingsSecondCheckBox', items: options?.seekMentoringItems ?? [] },
    ].filter(({ items }) => items.length);
  });
  /**
   * Sets both the order and the range of the ids: one that is not among the options is filtered
   * out by inOrder and neither shown as ticked nor sent.
   */
  private readonly optionIds = computed(() => this.lists().flatMap(({ items }) => items.map(({ id }) => id)));
  private readonly answeredIds = computed(() =>
    this.answeredIn(this.answer.hasValue() ? this.answer.value().profile : null),
  );
  /**
   * This and chosenIds both start from the answer and start over when it changes. Ticking a box
   * writes only chosenIds, a successful save writes both.
   */
  private readonly savedIds = linkedSignal(() => this.answeredIds());
  protected readonly chosenIds = linkedSignal(() => this.answeredIds());
  protected readonly isSaving = signal(false);

  hasChanges(): boolean {
    // Comparing the joined text works only because both lists follow the order of the options.
    // Ticking 7 and unticking it again leads from "3,9" back to "3,9", not to another order.
    return this.chosenIds().join() !== this.savedIds().join();
  }

  protected toggle(changedId: number): void {
    // The comparison flips the changed id and leaves the others as they are. With the options 3, 7
    // and 9, of which 3 and 9 are chosen, toggle(7) gives 3, 7, 9 and toggle(9) gives 3. Filtering
    // the options, not the chosen ids, puts a new one in its proper place.
    this.chosenIds.update((chosen) => this.optionIds().filter((id) => chosen.includes(id) !== (id === changedId)));
  }

  /** The member may have chosen elsewhere too: only what was changed here is put into what is stored by now. */
  protected submitMentoringForm(): void {
    // Fixed at the moment of submitting, because the boxes can still be ticked while the request
    // is under way. The difference between known and sent is what the member changed. A user is
    // there, since the form appears only after an answer that needed the id.
    const [userId, known, sent] = [this.currentUser()!.id, this.savedIds(), this.chosenIds()];
    this.isSaving.set(true);
    // The stored choice is read before the new one is sent, because the update carries a whole
    // list. If 3 and 9 were known, 3 and 7 are sent and 3, 9 and 12 are stored by now, then 7 is
    // added, 9 removed and 12 kept.
    this.readBeforeSaving(this.userProfileService.getUserProfile(userId))
      .pipe(
        map((profile) => this.inOrder(listOver(this.answeredIn(profile), known, sent))),
        switchMap((ids) => this.znMentorshipService.updateMentorshipItems(userId, ids).pipe(map(() => ids))),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: (ids) => {
          // Takes the ids that were stored, not those that were ticked, since they may include
          // choices made elsewhere. These would otherwise count as unsaved changes.
          this.savedIds.set(ids);
          // What was ticked since then stays.
          this.chosenIds.update((chosen) => this.inOrder(listOver(ids, sent, chosen)));
          this.notices.tell('UpdateSuccessful');
        },
        error: failureIsTold,
      });
  }

  private answeredIn(profile: UserProfile | null): number[] {
    // The items are grouped under keys that do not matter here, so the groups are run together
    // into one list. Without a profile or without items the result is empty.
    const items = Object.values(profile?.mentorshipItemsForUser ?? {}).flat();
    return this.inOrder(items.map(({ mentorshipItemId }) => mentorshipItemId));
  }

  /** In the order of the options. */
  private inOrder(ids: readonly number[]): number[] {
    // Going through the options sorts the ids and also drops repeated and unknown ones: with the
    // options 3, 7 and 9, the ids 9, 3, 3, 12 become 3, 9.
    return this.optionIds().filter((id) => ids.includes(id));
  }
}
