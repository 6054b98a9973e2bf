import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ZnMentoringMatchMemberTypeEnum as Roles } from '../../mentoring/model/match-member-type';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { DistributionListDialogComponent } from '../lists/distribution-list-dialog.component';
import { DistributionListDialogSource } from '../model/distribution-list';
import { MessageDraft } from './message-draft';
import { MessageProblemComponent } from './message-problem.component';

/** Who gets the message: a mailing list, everybody in a group, or the mentors and mentees of a program. */
@Component({
  selector: 'message-recipients',
  imports: [MatIcon, MessageProblemComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @let controls = draft.form.controls;
    @if (draft.invitation?.programId) {
      <div id="mentoring-select-recipient-type">
        <label class="check">
          <input #mentors type="checkbox" [checked]="includes(roles.Mentor)" (change)="choose(mentors, mentees)" />
          {{ 'surveys_AllMentors' | translate }}
        </label>
        <label class="check">
          <input #mentees type="checkbox" [checked]="includes(roles.Mentee)" (change)="choose(mentors, mentees)" />
          {{ 'surveys_AllMentees' | translate }}
        </label>
      </div>
      <message-problem field="roles" />
    } @else {
      @if (draft.groupId) {
        <div role="radiogroup" [attr.aria-label]="'recipients' | translate">
          <label class="check">
            <input name="isToAll" type="radio" [formControl]="controls.isSendToAllGroupMembers" [value]="true" />
            {{ 'allGroupMembers' | translate }}
          </label>
          <label class="check">
            <input name="isToAll" type="radio" [formControl]="controls.isSendToAllGroupMembers" [value]="false" />
            {{ 'mailingLists' | translate }}
          </label>
        </div>
      }
      @if (!draft.groupId || !draft.values().isSendToAllGroupMembers) {
        <div class="field-line">
          <div class="list">
            <div class="field">
              <label for="messageUserChooseList">{{ 'chooseList' | translate }}</label>
              <select class="input" id="messageUserChooseList" [formControl]="controls.listId" (change)="logChoice()">
                <option disabled [ngValue]="null"></option>
                @for (list of draft.lists(); track list.id) {
                  <option [ngValue]="list.id">{{ list.name }}</option>
                }
              </select>
            </div>
            <message-problem field="list" />
          </div>
          <button class="btn" id="messageUserCreateList" type="button" (click)="createList()">
            <mat-icon class="i">add</mat-icon>{{ 'createList' | translate }}
          </button>
        </div>
      }
    }
  `,
  styles: `
    .list {
      display: grid;
      flex: 1 1 260px;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-4);
    }
  `,
  host: { class: 'stack' },
})
export class MessageRecipientsComponent {
  private readonly dialog = inject(MatDialog);

  protected readonly draft = inject(MessageDraft);
  protected readonly roles = Roles;

  protected includes(role: Roles): boolean {
    const chosen = this.draft.values().mentoringRecipients;
    return chosen === role || chosen === Roles.Both;
  }

  protected choose({ checked: isToMentors }: HTMLInputElement, { checked: isToMentees }: HTMLInputElement): void {
    const roles = isToMentors ? (isToMentees ? Roles.Both : Roles.Mentor) : isToMentees ? Roles.Mentee : null;
    this.draft.form.controls.mentoringRecipients.setValue(roles);
  }

  protected createList(): void {
    const data = { groupId: this.draft.groupId, source: DistributionListDialogSource.MessageUsers };
    DistributionListDialogComponent.open(this.dialog, data).subscribe((list) => {
      if (list) {
        this.draft.log('message_users_create_distribution_list');
        this.draft.lists.update((lists) => [...lists, list]);
        this.draft.form.controls.listId.setValue(list.id);
      }
    });
  }

  protected logChoice(): void {
    this.draft.log('message_users_distribution_list_click', { target: String(this.draft.values().listId) });
  }
}
