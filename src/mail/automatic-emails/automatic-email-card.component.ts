import { Component, inject, input, output, signal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { DialogSmallComponent } from '../../shared/dialogs/ready-made/dialog-small.component';
import type { SmallDialogData } from '../../shared/dialogs/ready-made/small-dialog-data';
import { injectPreviewEmail } from '../../shared/mail-preview/preview-email';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { type SendToType, sendToOptions } from '../model/send-to-type';
import type { AutomaticEmail } from './automatic-email';
import { AutomaticEmailsService } from './automatic-emails.service';

/** One of the automatic e-mails: whether it goes out, to whom, and how it looks. */
@Component({
  selector: 'automatic-email-card',
  imports: [MatIcon, SwitchComponent, TranslatePipe],
  template: `
    @let kind = email();
    <div>
      <div class="line nowrap">
        <mat-icon class="i" fontSet="mdi" [fontIcon]="kind.icon" />
        <zn-switch
          labelPosition="before"
          [id]="kind.id + 'SlideToggle'"
          [isChecked]="sendToType() !== null"
          (onChanged)="switch($event)"
        >
          <h2 [id]="kind.id + 'Title'">{{ kind.titleKey | translate }}</h2>
        </zn-switch>
      </div>
      <p class="soft">{{ kind.titleKey + 'Description' | translate }}</p>
    </div>
    @if (sendToType() !== null && !kind.hasFixedRecipients) {
      <div class="field">
        <label [for]="kind.id + 'SelectBox'">{{ 'recipientType' | translate }}</label>
        <select #select class="input" [id]="kind.id + 'SelectBox'" (change)="sendToTypeChanged.emit(+select.value)">
          @for (option of sendToOptions; track option.value) {
            <option [selected]="option.value === sendToType()" [value]="option.value">
              {{ option.titleKey | translate }}
            </option>
          }
        </select>
      </div>
    }
    <div class="line">
      <button
        class="btn quiet"
        type="button"
        [disabled]="isLoadingPreview()"
        [id]="kind.id + 'PreviewEmail'"
        (click)="preview()"
      >
        @if (isLoadingPreview()) {
          <span class="spin"></span>
        } @else {
          <mat-icon class="i">visibility</mat-icon>
        }
        {{ 'previewEmail' | translate }}
      </button>
      @if (sendToType() !== null && kind.canBeSentNow) {
        <button
          class="btn"
          type="button"
          [disabled]="isSaving() || wasSent()"
          [id]="kind.id + 'SendEmailNow'"
          (click)="askToSend()"
        >
          <mat-icon class="i">send</mat-icon>{{ 'automaticEmails_SendManualEmailCapitals' | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    zn-switch {
      flex: 1;
    }

    .field {
      max-inline-size: 400px;
    }
  `,
  host: { class: 'card stack' },
})
export class AutomaticEmailCardComponent {
  private readonly automaticEmailsService = inject(AutomaticEmailsService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);
  private readonly previewEmail = injectPreviewEmail();

  readonly email = input.required<AutomaticEmail>();
  /** Null while the e-mail is off. */
  readonly sendToType = input.required<SendToType | null>();
  /** It goes out as it is stored. */
  readonly isSaving = input.required<boolean>();
  readonly sendToTypeChanged = output<SendToType | null>();

  protected readonly sendToOptions = sendToOptions;
  protected readonly isLoadingPreview = signal(false);
  protected readonly wasSent = signal(false);
  /** Who got it before it was switched off. */
  private previousSendToType: SendToType | null = null;

  protected switch(isOn: boolean): void {
    if (!isOn) {
      this.previousSendToType = this.sendToType();
    }
    this.sendToTypeChanged.emit(isOn ? (this.previousSendToType ?? this.email().usualSendToType) : null);
  }

  protected preview(): void {
    this.isLoadingPreview.set(true);
    this.automaticEmailsService
      .getAutomaticEmailPreview(this.email().type)
      .pipe(finalize(() => this.isLoadingPreview.set(false)))
      .subscribe({
        next: (mail) => {
          if (mail) {
            void this.previewEmail({ dialogTitle: mail.subject, dialogContent: mail.content });
          }
        },
        error: failureIsTold,
      });
  }

  protected askToSend(): void {
    const data: SmallDialogData = {
      dialogTitle: 'pleaseNote',
      dialogContent: 'automaticEmails_SendManualEmailApproveDialogDescription',
      confirmBtnTitle: 'sendCapitals',
    };
    this.dialog
      .open<DialogSmallComponent, SmallDialogData, true | number>(DialogSmallComponent, { data })
      .afterClosed()
      .subscribe((isApproved) => isApproved && this.send());
  }

  /** Nobody should get it twice. */
  private send(): void {
    this.wasSent.set(true);
    this.loadingService.start();
    this.automaticEmailsService.sendAutomaticEmail(this.email().type).subscribe({
      next: (isSent) => {
        this.loadingService.stop();
        this.notices.tell(isSent ? 'messageSuccessfullySent' : 'failed');
        this.wasSent.set(Boolean(isSent));
      },
      error: () => {
        this.loadingService.stop();
        this.wasSent.set(false);
      },
    });
  }
}
