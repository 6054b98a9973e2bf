import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { finalize, repeat, takeWhile } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { DateRange } from '../../../shared/date-range/date-range';
import { UserDateRangePickerComponent } from '../../../shared/date-range/user-date-range-picker.component';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { DownloadPrepopUsersDialogComponent } from '../../../shared/widgets/download-prepop-users-dialog.component';
import { type ImportEnd, PeopleImport } from './people-import';
import { PeopleImportComponent } from './people-import.component';
import { csvFiles } from './table-files';
import { UserDataManagementService } from './user-data-management.service';

/** How often the page asks whether an upload that was begun elsewhere is done, in milliseconds. */
const PATIENCE = 5000;

const outcomes: Readonly<Record<ImportEnd, { event?: string; textKey?: string }>> = {
  done: { event: 'succeeded', textKey: 'membersAreUpdated' },
  cancelled: { textKey: 'uploadSuccessfullyCancelled' },
  // The gateway has told why.
  failed: { event: 'failed' },
};

const allTime = (): DateRange => ({ startDate: null, endDate: null });

/** Takes the details of many members out as a file and brings them back corrected. */
@Component({
  selector: 'user-data-management',
  imports: [
    DownloadPrepopUsersDialogComponent,
    MatIcon,
    PeopleImportComponent,
    SafeHtmlPipe,
    TranslatePipe,
    UserDateRangePickerComponent,
  ],
  templateUrl: './user-data-management.component.html',
  styleUrl: '../../../shared/page-layout/guide.scss',
  styles: `
    ol.guide {
      --step: var(--s-6);
    }
  `,
  host: { class: 'stack narrow' },
})
export class UserDataManagementComponent {
  private readonly userDataManagementService = inject(UserDataManagementService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly csvFiles = csvFiles;
  /** The pickers write into these. */
  protected readonly registrationDateRange = allTime();
  protected readonly updateDateRange = allTime();
  protected readonly loginDateRange = allTime();
  protected readonly isAskingForFile = signal(false);
  protected readonly isFileOnItsWay = signal(false);
  protected readonly import = new PeopleImport(() => this.userDataManagementService.cancelUpload());

  constructor() {
    this.followOther();
  }

  protected download(): void {
    this.notices.tell('DownloadStartShortly');
    this.eventLogService.log('adminend', 'user_data_management_download');
    this.isAskingForFile.set(true);
    this.userDataManagementService
      .getActiveUsersListForDataManagement(this.registrationDateRange, this.updateDateRange, this.loginDateRange)
      .pipe(finalize(() => this.isAskingForFile.set(false)))
      .subscribe({ next: () => this.isFileOnItsWay.set(true), error: failureIsTold });
  }

  protected async upload(file: File): Promise<void> {
    const target = `Filename: ${file.name}, size: ${file.size}`;
    const log = (event: string) =>
      this.eventLogService.log('adminend', `user_data_management_upload_${event}`, { target });
    log('begun');
    const { event, textKey } = outcomes[await this.import.run(file, this.userDataManagementService.uploadUsers(file))];
    if (this.import.isRunning()) {
      this.followOther();
    }
    if (event) {
      log(event);
    }
    if (textKey) {
      this.notices.tell(textKey);
    }
  }

  /** Until an upload that was begun elsewhere is done. */
  private followOther(): void {
    const show = (isRunning: boolean) => this.import.isRunning.set(isRunning || this.import.fileName() !== '');
    this.userDataManagementService
      .getUploadUsersStatus()
      .pipe(
        repeat({ delay: PATIENCE }),
        // An upload of this page tells its end by itself.
        takeWhile((isRunning) => isRunning && !this.import.fileName(), true),
        takeUntilDestroyed(this.destroyRef),
      )
      // Whoever tries without an answer hears whether it still runs.
      .subscribe({ next: show, error: () => show(false) });
  }
}
