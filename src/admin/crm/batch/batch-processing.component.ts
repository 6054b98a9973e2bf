/*
 * Lets an administrator tick pending changes and sync or delete them, or request the connection
 * log. `BatchBoard` supplies rows and search text, `Selection` keeps the ticks over those same
 * signals, and `run` joins the two: the ticked ids go to a command, and after its success they are
 * forgotten and the board loads again. `CrmCommandsService` carries out the requests and receives
 * the text keys for their outcome. Deleting asks for consent first.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { Observable } from 'rxjs';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { MobileService } from '../../../core/device/mobile.service';
import { fullName } from '../../../core/member/full-name';
import { LanguageService } from '../../../core/translations/language.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../../shared/lists/search.component';
import { BulkActionsComponent } from '../../../shared/tables/bulk-actions.component';
import { ChoosePageComponent } from '../../../shared/tables/choose-page.component';
import { ChooseRowComponent } from '../../../shared/tables/choose-row.component';
import { Selection } from '../../../shared/tables/selection';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { DownloadPrepopUsersDialogComponent } from '../../../shared/widgets/download-prepop-users-dialog.component';
import { CrmService } from '../crm.service';
import type { CrmColumn } from '../list-controls/crm-column';
import { CrmCommandsService } from '../crm-commands.service';
import { CrmMemberComponent } from '../list-controls/crm-member.component';
import { CrmTextsService } from '../list-controls/crm-texts.service';
import { CrmUpdateCardComponent } from '../list-controls/crm-update-card.component';
import type { CrmBatchEntry } from '../model/crm-log';
import { BatchBoard } from './batch-board';

/** The changes that wait until an administrator sends them to the CRM: page by page, on a phone as an endless list. */
@Component({
  selector: 'batch-processing',
  imports: [
    AwaitedComponent,
    BulkActionsComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    CrmMemberComponent,
    CrmUpdateCardComponent,
    DownloadPrepopUsersDialogComponent,
    MatIcon,
    NgTemplateOutlet,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './batch-processing.component.html',
  styles: `
    zn-search {
      flex: 0 1 320px;
    }

    crm-member {
      display: block;
      min-inline-size: 220px;
    }

    .cut2 {
      white-space: pre-line;
    }

    td:last-child {
      white-space: nowrap;
    }

    @media (max-width: 600px) {
      zn-search {
        flex: 1 1 100%;
      }
    }
  `,
  host: { class: 'stack' },
})
export class BatchProcessingComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmCommands = inject(CrmCommandsService);
  private readonly crmTexts = inject(CrmTextsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly languageService = inject(LanguageService);
  private readonly ask = injectAsk();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly isFileOnItsWay = signal(false);
  /**
   * Made in a field initialiser, where `inject` works. It has to stand above `selection`, which
   * takes its signals while the fields are being set up.
   */
  protected readonly board = new BatchBoard();
  /**
   * The rows are one page at a time on a wide screen, yet ticks on pages already left still count:
   * 20 on page 1 and one on page 3 give 21 ids.
   */
  protected readonly selection = new Selection({
    rows: this.board.rows,
    idOf: ({ id }: CrmBatchEntry) => id,
    query: this.board.searchText,
    isEndless: this.isMobileModeOn,
  });
  protected readonly columns: readonly CrmColumn<CrmBatchEntry>[] = [
    { titleKey: 'newValue', text: (entry) => this.crmTexts.newValue(entry) },
    { titleKey: 'categoryFieldsFormLabelFieldName', text: (entry) => this.crmTexts.fieldName(entry) },
    { titleKey: 'crmField', text: (entry) => this.placeOf(entry) },
    { titleKey: 'updateDate', text: ({ updateDate }) => this.dateTimeService.getFormattedDate(updateDate) },
  ];
  /** The table has the number below the name. */
  protected readonly cardColumns = [
    ...this.columns,
    { titleKey: 'uniqueId', text: ({ uniqueId }: CrmBatchEntry) => uniqueId },
  ];

  /**
   * The field name alone would not tell two rows apart when several members have changed the same
   * field.
   */
  protected nameOf(entry: CrmBatchEntry): string {
    return `${this.crmTexts.fieldName(entry)}, ${fullName(entry.user)}`;
  }

  /**
   * When the back end answers `false`, the callback in `run` is not called, so the ticks and the
   * page stay for another try.
   */
  protected sync(): void {
    this.run((ids) => this.crmService.syncWithBatchCrm(ids), {
      done: 'DataHasBeenSynced',
      refused: 'SyncUnsuccessfulCheckYourSyncSettings',
    });
  }

  protected async delete(): Promise<void> {
    // The ticked ids are read only after this answer, inside `run`. Without a yes nothing is sent
    // and the selection stays as it is.
    const isSure = await this.ask({
      dialogTitleKey: 'AreYouSureYouWantToDeleteThisItem',
      dialogContentKey: 'AllDataRelatedToThisFieldWillBeLost',
      approveButtonTextKey: 'YesDelete',
      cancelButtonTextKey: 'NoCancel',
      isWarning: true,
    });
    if (isSure) {
      this.run((ids) => this.crmService.deleteBatches(ids), { done: 'UpdatesRemovedFromBatch' });
    }
  }

  protected download(): void {
    // Goes past `run` because no ticked rows are involved: there is nothing to forget and the
    // board has no reason to load again. The flag is raised in the callback, not at the click, so
    // a failed request does not announce a file.
    this.crmCommands.run(this.crmService.sendConnectionLog(), { done: 'DownloadStartShortly' }, () =>
      this.isFileOnItsWay.set(true),
    );
  }

  /** Does something with the ticked changes, which leave the board. */
  private run(
    command: (ids: readonly number[]) => Observable<boolean>,
    textKeys: { done: string; refused?: string },
  ): void {
    // Read once, before the command starts. The ids that are sent are also the ones forgotten
    // later, so a row ticked while the request is on its way keeps its tick.
    const ids = this.selection.ids();
    this.crmCommands.run(command(ids), textKeys, () => {
      // The ids have left the board by now. If they stayed in the selection, the next command
      // would send them again, with no row left on which to untick them.
      this.selection.forget(ids);
      this.board.reload();
    });
  }

  private placeOf({ fieldMapping }: CrmBatchEntry): string {
    // A change may come without a mapped CRM field; the column then shows the translated `na`
    // instead of staying empty.
    return fieldMapping ? this.crmTexts.readableLines(fieldMapping) : this.languageService.translate('na');
  }
}
