/*
 * Lists the sent messages of the platform or of one group, and offers their download and preview.
 * The group id ties it together: the effect dispatches getMessages for it, the store collects the
 * pages under it, and the pages signal reads them from there. The component itself keeps no
 * messages.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Store } from '@ngrx/store';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { UsersService } from '../../core/member/users.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { AdminMailService } from '../compose/admin-mail.service';
import { EmailMessageType } from '../model/email-message-type';
import type { MailHistoryMessage } from '../model/mail-history-message';
import { EmailMessageDialogComponent } from './email-message-dialog.component';
import { MailHistoryActions } from './mail-history.actions';
import { mailHistoryFeature, messagesPaging } from './mail-history-state';

/** The e-mails that the platform has sent, or the group whose page this is, and how many people got them. */
@Component({
  selector: 'history-statistics',
  imports: [CsvDownloadComponent, FormattedDatePipe, MatIcon, PageHeadComponent, ScrollTriggerComponent, TranslatePipe],
  templateUrl: './history-statistics.component.html',
  host: { class: 'stack' },
})
export class HistoryStatisticsComponent {
  private readonly store = inject(Store);
  private readonly adminMailService = inject(AdminMailService);
  private readonly dialog = inject(MatDialog);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly group = injectGroupOfPage();
  /**
   * Without a group this is 0, the key of the platform in the store and in the requests.
   */
  private readonly groupId = computed(() => this.group()?.groupId ?? 0);
  private readonly histories = this.store.selectSignal(mailHistoryFeature.selectHistories);

  /**
   * A group has no entry before its first request, so the empty start of the paging is used until
   * then.
   */
  protected readonly pages = computed(() => this.histories()[this.groupId()] ?? messagesPaging.start);
  /**
   * Items are also empty while the first page is on its way, so the end has to be reached as well.
   */
  protected readonly isEmpty = computed(() => this.pages().hasEnded && this.pages().items.length === 0);
  /** The summary is about the whole platform: those who run no more than a group do not get it. */
  protected readonly hasSummary = computed(() => this.currentUser()?.isSchoolAdmin);

  constructor() {
    // Runs once at the start and again when the group id changes: going from group 5 to group 9
    // reads the messages of 9 even if the component stays.
    effect(() => this.store.dispatch(MailHistoryActions.getMessages({ groupId: this.groupId() })));
  }

  protected getMore(): void {
    this.store.dispatch(MailHistoryActions.getMoreMessages({ groupId: this.groupId() }));
  }

  /**
   * Looks up the enum's entry for the type and gives message for a type that the enum does not
   * have.
   */
  protected kindOf({ type }: MailHistoryMessage): string {
    return EmailMessageType[type] ?? 'message';
  }

  /**
   * The group id goes along with the message id, as 0 on the platform's page.
   */
  protected download({ id }: MailHistoryMessage): void {
    this.adminMailService.downloadUsersDetails(id, this.groupId());
  }

  protected preview(message: MailHistoryMessage): void {
    EmailMessageDialogComponent.open(this.dialog, message);
  }
}
