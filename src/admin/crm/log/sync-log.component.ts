/*
 * Shows the CRM log page by page and starts the actions on it. Search text and status form the
 * query of a PagedList, whose items feed the entries on show, and answers to requests without a
 * search text also renew the counts on the status buttons. Retrying what failed and asking for the
 * list go through CrmCommandsService, and a successful retry reloads the log.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { map, tap } from 'rxjs';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { MobileService } from '../../../core/device/mobile.service';
import { keepChoice } from '../../../core/navigation/keep-choice';
import { LanguageService } from '../../../core/translations/language.service';
import { PagedList } from '../../../shared/lists/paged-list';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { DownloadPrepopUsersDialogComponent } from '../../../shared/widgets/download-prepop-users-dialog.component';
import { CrmService } from '../crm.service';
import type { CrmColumn } from '../list-controls/crm-column';
import { CrmCommandsService } from '../crm-commands.service';
import { CrmTextsService } from '../list-controls/crm-texts.service';
import { CrmUpdateCardComponent } from '../list-controls/crm-update-card.component';
import { IssuesLogsActionsComponent } from '../list-controls/issues-logs-actions.component';
import { CrmDateType, CrmOrderType, CrmSyncFilter, CrmSyncStatusCode, type CrmSyncLogEntry } from '../model/crm-log';
import { DataTableComponent } from './data-table.component';
import { SyncStatusComponent } from './sync-status.component';

/**
 * Tells PagedList the page size and asks the server for the same one, so the two cannot drift
 * apart.
 */
const PER_PAGE = 30;

/** What was sent to the CRM for each member and field, what came of it, and a new try for what failed. */
@Component({
  selector: 'sync-log',
  imports: [
    CrmUpdateCardComponent,
    DataTableComponent,
    DownloadPrepopUsersDialogComponent,
    IssuesLogsActionsComponent,
    MatIcon,
    ScrollTriggerComponent,
    SyncStatusComponent,
    TranslatePipe,
  ],
  templateUrl: './sync-log.component.html',
  host: { class: 'stack' },
})
export class SyncLogComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmCommands = inject(CrmCommandsService);
  private readonly crmTexts = inject(CrmTextsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly languageService = inject(LanguageService);
  private readonly isInBatchMode = inject(ZnCrmService).isInBatchMode;

  protected readonly CrmSyncFilter = CrmSyncFilter;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly searchText = keepChoice('searchText', signal(''));
  protected readonly status = keepChoice('status', signal(CrmSyncFilter.All));
  /** Of the whole log, whomever it is searched for: the answer to a search does not tell them. */
  protected readonly counts = keepChoice('counts', signal<Partial<Record<CrmSyncFilter, number>>>({}));
  /**
   * Turns true once the server has agreed to send the list, and with it the dialog that says so
   * appears.
   */
  protected readonly isFileOnItsWay = signal(false);
  /**
   * The query reads both signals, so choosing a status or typing a name starts again at page 1.
   * The search text is trimmed, and an empty one is sent as null.
   */
  protected readonly log = new PagedList({
    query: () => ({ searchText: this.searchText().trim() || null, crmSyncFilter: this.status() }),
    perPage: PER_PAGE,
    // Entries have no id, and a field can change twice in a moment.
    idOf: (entry: CrmSyncLogEntry) => JSON.stringify({ ...entry, user: entry.user?.id }),
    // Months count from zero, so the range starts on 1 January 2016. The query is spread last and
    // adds searchText and crmSyncFilter to the request.
    getPage: (pageNumber, query) =>
      this.crmService
        .getSyncLog({
          dateType: CrmDateType.SyncDate,
          fromDate: new Date(2016, 0, 1),
          orderType: CrmOrderType.Desc,
          pageNumber,
          perPage: PER_PAGE,
          ...query,
        })
        .pipe(
          tap(({ totalSucceeded, totalFailed }) => {
            // Looks at the query this answer belongs to, not at the search box, which may have
            // changed while the request was under way. The new object has no entry for All, so
            // that button shows no number.
            if (!query.searchText) {
              this.counts.set({ [CrmSyncFilter.Success]: totalSucceeded, [CrmSyncFilter.Failed]: totalFailed });
            }
          }),
          map(({ syncData, totalCount }) => ({ items: syncData, totalCount })),
        ),
  });
  /** Members who have been deleted leave their entries behind. */
  protected readonly entries = computed(() => this.log.items().filter(({ user }) => user));
  /**
   * Waits for the last page. If the first 30 of 31 entries belong to deleted members, entries is
   * empty although one more may still come.
   */
  protected readonly isEmpty = computed(() => this.log.pages().hasEnded && this.entries().length === 0);
  /**
   * An empty text means there is nothing to show: the table draws a dash for it and the card
   * leaves the line out.
   */
  protected readonly columns: readonly CrmColumn<CrmSyncLogEntry>[] = [
    { titleKey: 'uniqueId', text: ({ uniqueId }) => uniqueId },
    { titleKey: 'categoryFieldsFormLabelFieldName', text: (entry) => this.crmTexts.fieldName(entry) },
    { titleKey: 'Error', text: (entry) => this.errorIn(entry) },
    { titleKey: 'newValue', text: (entry) => this.crmTexts.newValue(entry) },
    { titleKey: 'oldValue', text: ({ oldData }) => oldData },
    { titleKey: 'fieldMapping', text: ({ fieldMapping }) => this.crmTexts.readableLines(fieldMapping) },
    { titleKey: 'updateDate', text: ({ updateDate }) => this.dateTimeService.getFormattedDate(updateDate) },
    {
      titleKey: 'syncDate',
      text: ({ syncDate }) => (syncDate ? this.dateTimeService.getFormattedDate(syncDate) : ''),
      // Table and card ask for the hint only where the text is not empty, so a null syncDate does
      // not get this far.
      hint: ({ syncDate }) => this.dateTimeService.getFormattedDateTime(syncDate),
    },
  ];

  protected showAll(): void {
    this.searchText.set('');
    this.status.set(CrmSyncFilter.All);
  }

  /** Sends what failed to the CRM once more, or to the batch board where changes wait there. */
  protected resync(): void {
    // The mode is read at the click and picks the request together with its two texts, so a batch
    // reset cannot be reported in the words of a resync.
    const [command$, done, refused] = this.isInBatchMode()
      ? [this.crmService.resetBatch(), 'fieldsHaveBeenSentToBatch', 'itemsCouldNotBeSentToBatch']
      : [this.crmService.resyncAllFailed(), 'DataHasBeenResynced', 'SyncUnsuccessfulCheckYourSyncSettings'];
    // Runs after a success only. Without it the list would go on showing the old results.
    this.crmCommands.run(command$, { done, refused }, () => this.log.reload());
  }

  protected download(): void {
    // No texts are passed, because the dialog that this flag opens tells of the success.
    this.crmCommands.run(this.crmService.sendSyncLog(), {}, () => this.isFileOnItsWay.set(true));
  }

  private errorIn({ syncStatusCode }: CrmSyncLogEntry): string {
    // A numeric enum also maps a value back to its name, and that name is the text key, such as
    // MissingUniqueId. A code that the enum does not know gives undefined and, like OK, ends as an
    // empty text.
    const name = CrmSyncStatusCode[syncStatusCode];
    return name && syncStatusCode !== CrmSyncStatusCode.OK ? this.languageService.translate(name) : '';
  }
}
