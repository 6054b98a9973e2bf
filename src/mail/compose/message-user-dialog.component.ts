import { Component, inject, viewChild } from '@angular/core';
import { type MatDialog, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { SurveyInvitation } from './message-draft';
import { MessageUserComponent } from './message-user.component';

/** Invites to a survey by e-mail. It stays open until the invitation has been sent. */
@Component({
  selector: 'zn-message-user-dialog',
  imports: [MatDialogModule, MatIcon, MessageUserComponent, SendingDirective, TranslatePipe],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title>{{ 'surveys_SendSurveyViaEmail' | translate }}</h2>
      <button class="icon-btn" type="button" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body">
      <message-user #form [znSending]="form.isBusy()" (sent)="dialogRef.close()" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr);
      inline-size: 950px;
      max-inline-size: 100%;
      max-block-size: 90dvh;
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
        block-size: 100dvh;
        max-block-size: none;
      }
    }
  `,
})
export class MessageUserDialogComponent {
  private readonly message = viewChild.required(MessageUserComponent);

  protected readonly dialogRef = inject<MatDialogRef<MessageUserDialogComponent>>(MatDialogRef);
  protected readonly close = injectClosing(() => this.message().hasChanges());

  static open(dialog: MatDialog, invitation: SurveyInvitation): void {
    dialog.open(MessageUserDialogComponent, { data: invitation, maxWidth: '100vw', panelClass: 'whole-screen' });
  }
}
