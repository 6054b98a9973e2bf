/*
 * Downloading and uploading share one flag, which is set before either request and cleared by
 * finalize, whether the request succeeds or fails. The upload button only passes its click to a
 * hidden file input, and the change event of that input starts the sending. Failures of both go to
 * failureIsTold, while a success is announced for the upload alone.
 */
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { askBeforeClosing } from '../../../core/saving/ask-before-closing';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AdminSettingsService } from '../admins/admin-settings.service';
import { RegionSettingsService } from './region-settings.service';

/** All texts of the platform as one table, to download, change and give back. */
@Component({
  selector: 'translation-file',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="card-head">
      <h2>{{ 'translations' | translate }}</h2>
    </div>
    <p>{{ 'regionYouCanDownload' | translate }}</p>
    <ol>
      <li>{{ 'regionNotMakeAnyAdjustmentsToTheKey' | translate }}</li>
      <li>{{ 'regionNotMakeAnyChangesToTheHTML' | translate }}</li>
      <li>{{ 'regionCheckThatYouAreHappy' | translate }}</li>
    </ol>
    <p class="soft">{{ 'regionIfYouAreUnsure' | translate }}</p>
    <div class="line">
      <button class="btn" type="button" [disabled]="isLoading()" (click)="downloadPlatformTranslations()">
        <mat-icon class="i">file_download</mat-icon>{{ 'download' | translate }}
      </button>
      <button class="btn" type="button" [disabled]="isLoading()" (click)="chooser.click()">
        <mat-icon class="i">file_upload</mat-icon>{{ 'upload' | translate }}
      </button>
      <input #chooser hidden type="file" accept=".xls,.xlsx,.csv" (change)="onFileUploadChange(chooser)" />
    </div>
  `,
  styles: `
    ol {
      display: grid;
      gap: var(--s-1);
      padding-inline-start: var(--s-6);
      list-style: decimal;
    }
  `,
  host: { class: 'card stack' },
})
export class TranslationFileComponent {
  private readonly adminSettingsService = inject(AdminSettingsService);
  private readonly regionSettingsService = inject(RegionSettingsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  /**
   * Disables both buttons while true, so a download and an upload cannot be started from here side
   * by side.
   */
  protected readonly isLoading = signal(false);

  constructor() {
    // The signal itself is handed over, not its value, so the question depends on the state at the
    // moment of leaving.
    askBeforeClosing(this.isLoading);
  }

  protected downloadPlatformTranslations(): void {
    this.isLoading.set(true);
    // There is no next handler: whatever the service emits is not used here, and only the end or
    // the failure of the request matters.
    this.adminSettingsService
      .downloadPlatformTranslations()
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe({ error: failureIsTold });
  }

  protected onFileUploadChange(chooser: HTMLInputElement): void {
    // The file has to be taken out before the input is emptied below, because clearing the value
    // also clears the list of files. The File object itself stays usable afterwards.
    const file = chooser.files?.[0];
    // The same file can be chosen again once it is corrected.
    chooser.value = '';
    // An emptied choice leaves no first file; returning here keeps the buttons enabled and sends
    // and logs nothing.
    if (!file) {
      return;
    }
    this.isLoading.set(true);
    this.regionSettingsService
      .uploadTranslations(file)
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe({
        next: () => this.notices.tell('successfullyUploaded'),
        error: failureIsTold,
      });
    // Logged once the upload has been started, before its outcome is known.
    this.eventLogService.log('adminend', 'language_file_upload');
  }
}
