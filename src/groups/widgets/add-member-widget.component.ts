/*
 * Lets a member pick people through a search and has invitations to the group sent to them. The
 * choice belongs to the current group id, which also goes into the search filters. invite() notes
 * the group and the people at the click and blocks the button while the request runs. After a
 * success it takes just those people out of the choice, so that whoever was picked in the meantime
 * stays.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { GroupsService } from '../../core/groups/groups.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';

/** Invites other members of the platform to the group, by e-mail. */
@Component({
  selector: 'add-member-widget',
  imports: [AutocompleteChipsExtendedComponent, FormsModule, TranslatePipe],
  template: `
    <section class="card stack">
      <h2>{{ 'InviteUsersGroup' | translate }}</h2>
      <zn-autocomplete-chips-extended
        #field="ngModel"
        [filters]="filters()"
        [label]="'InviteMembers' | translate: 'capitalize_first_letter'"
        [searchableAutoComplete]="searchableUsersService"
        [visible]="true"
        [(ngModel)]="members"
      />
      <button
        type="button"
        class="btn"
        [disabled]="isSending() || !members().length || field.invalid"
        (click)="field.valid && invite()"
      >
        {{ 'Invite' | translate }}
      </button>
    </section>
  `,
})
export class AddMemberWidgetComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  readonly groupId = input.required<number>();

  protected readonly searchableUsersService = inject(SearchableUsersService);
  /**
   * Computed, so that the search follows when the widget is given another group.
   */
  protected readonly filters = computed<AutoCompleteUserFilters>(() => ({
    autocompleteActionType: AutocompleteActionType.Groups,
    groupId: this.groupId(),
    groupTaggableUsersType: GroupTaggableUsersType.UsersForInvite,
  }));
  /** Chosen for one group; the next one starts without them. */
  protected readonly members = linkedSignal<number, readonly AutocompleteOption[]>({
    source: this.groupId,
    // Runs again when groupId changes and ignores the former choice. In between, the field and
    // forget() can write to the signal like to any other.
    computation: () => [],
  });
  /**
   * Keeps the button disabled during a request, so that a second click does not send the same
   * invitations again.
   */
  protected readonly isSending = signal(false);

  protected invite(): void {
    // Read once, as both the group and the choice can change before the answer comes. The answer
    // must be applied to what was sent.
    const groupId = this.groupId();
    // forget() has to convert ids in the same way, because includes() does not match the text '7'
    // with the number 7.
    const userIds = this.members().map(({ id }) => Number(id));
    this.isSending.set(true);
    // finalize runs after a success as well as after an error, so the button becomes usable again
    // in both cases.
    this.groupsService
      .sendEmailsInviteMembers(groupId, userIds)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        // A request that went through can still say no. The choice is then kept for another try,
        // and the notice says that nothing was sent.
        next: (isSent) => {
          if (isSent) {
            this.forget(groupId, userIds);
            this.eventLogService.log('userend', 'group_invite_member', {
              group_id: String(groupId),
              target: userIds.join(','),
            });
          }
          const notice = isSent ? 'InvitationSuccessfullySent' : 'GroupInvite_InvitationCouldNotBeSent';
          this.notices.tell(notice);
        },
        error: failureIsTold,
      });
  }

  /** Who was chosen since then, also for another group, still waits for an invitation. */
  private forget(groupId: number, userIds: readonly number[]): void {
    // If the group has changed, its choice was already emptied by the linked signal. What is in
    // members now was picked for the other group and must stay, even if the same person was just
    // invited to the first one.
    if (groupId === this.groupId()) {
      // If 3 and 5 were invited and 8 was added during the request, 8 is left.
      this.members.update((members) => members.filter(({ id }) => !userIds.includes(Number(id))));
    }
  }
}
