/*
 * Shows one list and turns its buttons into events or downloads. Editing and deleting are handed
 * to the parent through outputs, so the row sends no request for them, while both downloads go
 * straight to the services. Deleting and downloading pass through `log` first, which means the log
 * records what was asked for and not whether it worked. The group id given by the parent goes
 * along with each download.
 */
import { Component, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { UnfoldButtonComponent } from '../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../shared/page-layout/unfold-row.directive';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AdminMailService } from '../compose/admin-mail.service';
import type { DistributionList, MailingHistoryItem } from '../model/distribution-list';
import { EmailMessageType } from '../model/email-message-type';
import { DistributionListsService } from './distribution-lists.service';

/** A mailing list with what can be done with it. It opens to the messages that went to it. */
@Component({
  selector: 'distribution-list-item',
  imports: [FormattedDatePipe, MatIcon, TranslatePipe, UnfoldButtonComponent],
  templateUrl: './distribution-list-item.component.html',
  styles: `
    :host {
      display: block;
    }

    .row > .cell {
      flex: 1;
    }

    .row > .line {
      flex: none;
    }

    /* On phones the buttons stand below the name. */
    @media (max-width: 600px) {
      .row > .line {
        flex: 1 0 100%;
      }

      .line > :last-child {
        margin-inline-start: auto;
      }
    }
  `,
  hostDirectives: [UnfoldRowDirective],
})
export class DistributionListItemComponent {
  private readonly distributionListsService = inject(DistributionListsService);
  private readonly adminMailService = inject(AdminMailService);
  private readonly eventLogService = inject(EventLogService);
  private readonly ask = injectAsk();

  readonly distributionList = input.required<DistributionList>();
  /** 0 for a list of the platform. */
  readonly groupId = input.required<number>();
  /**
   * Carries no value, like `delete`: the parent knows which list it gave to this row.
   */
  readonly edit = output();
  readonly delete = output();

  /**
   * The directive that `hostDirectives` puts on this same element, held here so that the template
   * can reach it.
   */
  protected readonly row = inject(UnfoldRowDirective);

  /**
   * Gives a key for the kind of message. Newsletters have a key of their own, other known types
   * use their enum name, and a number that the enum does not have falls back to "message".
   */
  protected kindOf({ type }: MailingHistoryItem): string {
    return type === EmailMessageType.Newsletter ? 'emailDigest' : (EmailMessageType[type] ?? 'message');
  }

  protected async askToDelete(): Promise<void> {
    const isSure = await this.ask({
      dialogTitleKey: 'deleteConfirmation',
      dialogContent: this.distributionList().name,
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    // Without a clear yes, nothing is logged or emitted. After it the parent has to do the
    // deleting.
    if (isSure) {
      this.log();
      this.delete.emit();
    }
  }

  protected downloadRecipients(): void {
    this.log();
    this.distributionListsService.downloadListRecipients(this.distributionList(), this.groupId());
  }

  /**
   * Concerns one message that went to the list, so the log gets the message id besides that of the
   * list.
   */
  protected downloadFigures({ id }: MailingHistoryItem): void {
    this.log(id);
    this.adminMailService.downloadUsersDetails(id, this.groupId());
  }

  /** The platform's analytics know deletions and downloads under one name. */
  private log(messageId?: number): void {
    const listId = String(this.distributionList().id);
    this.eventLogService.log(
      'adminend',
      'mailing_lists_deleted_emailing_list',
      messageId === undefined ? { target: listId } : { target: String(messageId), type: listId },
    );
  }
}
