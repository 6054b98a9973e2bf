/*
 * Shows the settings for automatic approval and match fields, and below them one editor for each
 * automatic mail. The stored messages of all mails are loaded once here and handed to every
 * editor, which reads them again by itself when it saves. Until they have arrived, a waiting card
 * stands in place of the editors.
 */
import { Component, inject, viewChildren } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { AutomaticApprovalComponent } from './automatic-approval.component';
import { AutomaticMailComponent } from './automatic-mail.component';
import { automaticMails } from './automatic-mail';
import { AutomaticMailsService } from './automatic-mails.service';
import { ManageMatchFieldsComponent } from './manage-match-fields.component';

/** Who is let in without being asked, and what people are told about their registration. */
@Component({
  selector: 'zn-settings',
  imports: [
    AutomaticApprovalComponent,
    AutomaticMailComponent,
    AwaitedComponent,
    ManageMatchFieldsComponent,
    TranslatePipe,
  ],
  template: `
    <automatic-approval />
    <manage-match-fields />
    <h2>{{ 'automaticMessages' | translate }}</h2>
    @if (messages.hasValue()) {
      @for (mail of mails; track mail.bodyType) {
        <automatic-mail [mail]="mail" [messages]="messages.value()" />
      }
    } @else {
      <zn-awaited class="card" [of]="messages" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class ApprovalSettingsComponent {
  private readonly automaticMailsService = inject(AutomaticMailsService);
  /**
   * Filled only once the messages are there, since the template creates the editors then.
   */
  private readonly editors = viewChildren(AutomaticMailComponent);

  protected readonly mails = automaticMails;
  protected readonly messages = rxResource({ stream: () => this.automaticMailsService.getMessages() });

  constructor() {
    // The editors are looked up whenever the question is asked, so those created later count too.
    // Without editors the answer is false.
    protectChanges(() => this.editors().some((editor) => editor.hasChanges()));
  }
}
