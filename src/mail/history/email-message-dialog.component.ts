/*
 * Shows one message of the mail history in a dialog, with logo, picture, title, body and footer.
 * The static open passes the message as dialog data, and the component reads it from there.
 * Subject, title and body go through fill first, and the body then through safeHtml into
 * innerHTML. Without a bodyTitle the subject is the title, and without an imageUrl there is no
 * picture.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { injectFillPlaceholders } from '../../shared/mail-preview/fill-placeholders';
import { LogoComponent } from '../../shared/people/logo.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { EmailMessageType } from '../model/email-message-type';
import type { MailHistoryMessage } from '../model/mail-history-message';
import { EmailFooterComponent } from './email-footer.component';

/** Shows a sent e-mail as its recipients got it. */
@Component({
  selector: 'email-message-dialog',
  imports: [
    EmailFooterComponent,
    FormattedDatePipe,
    LogoComponent,
    MatDialogModule,
    MatIcon,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  template: `
    <div class="dialog-head">
      <div>
        <h2 mat-dialog-title>{{ 'PreviewMenuItem' | translate }}: {{ fill(message.subject) }}</h2>
        <p class="soft">{{ 'sentOn' | translate }} {{ message.sentDate | formattedDate }}</p>
      </div>
      <button class="icon-btn" mat-dialog-close type="button" [aria-label]="'close' | translate">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body">
      <article class="stack">
        <zn-logo />
        @if (message.imageUrl) {
          <img [alt]="'picture' | translate" [src]="message.imageUrl" />
        }
        <h3 class="line nowrap">
          @if (message.type !== adminMessage) {
            <mat-icon class="i">drafts</mat-icon>
          }
          <span dir="auto">{{ fill(message.bodyTitle || message.subject) }}</span>
        </h3>
        <hr />
        <div class="body written" dir="auto" [innerHTML]="fill(message.messageBody) | safeHtml"></div>
        <email-footer
          [schoolDomain]="message.supportEmail"
          [schoolLocation]="message.address"
          [schoolMailAddress]="message.email"
          [schoolPhone]="message.phone"
        />
      </article>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr);
      inline-size: 690px;
      max-inline-size: 100%;
      max-block-size: 90dvh;
    }

    article {
      padding: var(--s-5);
      border: 1px solid var(--line);
      border-radius: var(--r-m);
    }

    article > img {
      inline-size: 100%;
      aspect-ratio: 618 / 182;
      object-fit: cover;
      border-radius: var(--r-m);
    }

    hr {
      inline-size: 100%;
    }

    .body {
      font: var(--t-read);
      overflow-wrap: anywhere;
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
export class EmailMessageDialogComponent {
  /**
   * Comes from the opener, so the component has to be opened with a message, as open does. Without
   * data it would be null, and the template would fail at message.subject.
   */
  protected readonly message = inject<MailHistoryMessage>(MAT_DIALOG_DATA);
  /**
   * A template cannot reach an imported enum, so the value is held in a field. Messages of another
   * type get the drafts icon.
   */
  protected readonly adminMessage = EmailMessageType.AdminMessage;
  /**
   * Called in a field initializer, where injecting is allowed; the template calls the function it
   * returns.
   */
  protected readonly fill = injectFillPlaceholders();

  /**
   * Takes the caller's MatDialog, since a static method has no instance that could hold one. The
   * maxWidth leaves the size to the styles above: 690px on a wide screen, the full width up to
   * 1024px.
   */
  static open(dialog: MatDialog, message: MailHistoryMessage): void {
    dialog.open(EmailMessageDialogComponent, { data: message, maxWidth: '100vw', panelClass: 'whole-screen' });
  }
}
