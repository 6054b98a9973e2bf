/*
 * Moves the category list between the browser and the server as a file. Both downloads share one
 * path that announces the file, fetches it, saves it and then logs the event. An upload starts at
 * the hidden file input, asks whether to replace the list or add to it, and is sent only after an
 * answer. While it runs, isUploading keeps the progress dialog open through a two-way binding. A
 * request that fails goes to failureIsTold and logs no event.
 */
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { saveFile } from '../../core/files/file-saver';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ProgressBarDialogComponent } from '../../shared/dialogs/progress-bar-dialog.component';
import { injectAskReplaceOrAdd } from '../../shared/dialogs/ready-made/ask-replace-or-add';
import { takeFiles } from '../../shared/files/take-files';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AdminBusinessDirectoryService } from './admin-business-directory.service';

/** The categories of the business directory as a file: to take, to fill in, and to hand back. */
@Component({
  selector: 'business-categories',
  imports: [MatIcon, ProgressBarDialogComponent, TranslatePipe],
  template: `
    <button class="btn" id="businessCategoryDownloadTemplate" type="button" (click)="downloadTemplate()">
      <mat-icon class="i">download</mat-icon>{{ 'downloadTemplateCapitals' | translate }}
    </button>
    <button class="btn quiet" id="businessCategoryDownloadCategories" type="button" (click)="downloadCategories()">
      <mat-icon class="i">download</mat-icon>{{ 'DownloadListCapitals' | translate }}
    </button>
    <button class="btn quiet" id="businessCategoryUploadFile" type="button" (click)="picker.click()">
      <mat-icon class="i">upload</mat-icon>{{ 'UploadListCapitals' | translate }}
    </button>
    <input #picker accept=".xls,.xlsx,.csv" hidden type="file" (change)="choose(picker)" />
    <zn-progress-bar-dialog [text]="'FileIsUploading' | translate" [(shouldShow)]="isUploading" />
  `,
  host: { class: 'line' },
})
export class BusinessCategoriesComponent {
  private readonly businessDirectoryService = inject(AdminBusinessDirectoryService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  /**
   * Prepared as a field because injection works only while the component is being created; choose
   * calls the resulting function much later, after a click.
   */
  private readonly askReplaceOrAdd = injectAskReplaceOrAdd('business-directory-categories');

  protected readonly isUploading = signal(false);

  protected downloadTemplate(): void {
    const file$ = this.businessDirectoryService.downloadTemplate();
    this.download(file$, 'business-categories-template', 'business_categories_download_template');
  }

  protected downloadCategories(): void {
    const file$ = this.businessDirectoryService.downloadCategories();
    this.download(file$, 'business-categories', 'business_categories_download_file');
  }

  protected async choose(picker: HTMLInputElement): Promise<void> {
    // Only the first file is used. When there is none, file is undefined and the method ends
    // before anything is asked.
    const [file] = takeFiles(picker);
    if (!file) {
      return;
    }
    const answer = await this.askReplaceOrAdd(file.name, 'ReplaceOrAddToList', {
      dialogContentKey: 'business_CategoryUploadConfirm',
      approveButtonTextKey: 'ApproveCapitals',
    });
    // An empty answer means that nothing was decided, and then nothing is sent.
    if (answer) {
      // Only the answer 'replace' gives true; whatever else was answered adds to the list.
      this.upload(file, answer === 'replace');
    }
  }

  private upload(file: File, isReplacing: boolean): void {
    // Set before the request is subscribed to, so that finalize has the last word even when the
    // request ends at once. It runs after success and failure alike, so the progress dialog does
    // not stay behind.
    this.isUploading.set(true);
    this.businessDirectoryService
      .uploadCategories(isReplacing, file)
      .pipe(finalize(() => this.isUploading.set(false)))
      .subscribe({
        next: () => {
          this.eventLogService.log('adminend', 'business_categories_upload_file', {
            status: isReplacing ? 'Replace' : 'Add',
          });
          this.notices.tell('updateSuccessful');
        },
        error: failureIsTold,
      });
  }

  private download(file$: Observable<Blob>, name: string, event: string): void {
    // Told before the request starts, since the file may take a while; it therefore also appears
    // ahead of a download that fails.
    this.notices.tell('downloadStartShortly');
    file$.subscribe({
      next: (file) => {
        // The first ten characters of the ISO form are year, month and day in UTC. Shortly after
        // midnight, east of Greenwich, the name can still carry the day before.
        saveFile(file, `${name}-${new Date().toISOString().slice(0, 10)}.csv`);
        this.eventLogService.log('adminend', event);
      },
      error: failureIsTold,
    });
  }
}
