/*
 * A click on the button takes one of two ways, chosen by whether a file name is set: the report is
 * downloaded and saved at once, or a plain request asks for it by mail and a dialog confirms. Both
 * ways share the `processing` signal, which turns the icon into a spinner and holds off further
 * clicks until the answer is in. Only the mail request reads a status and reports errors itself.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { saveFile } from '../../core/files/file-saver';
import { ApiErrorCode, type ApiResponse } from '../../core/gateway/api-response';
import { RestApiService } from '../../core/gateway/rest-api.service';
import { DialogComponent } from '../dialogs/dialog.component';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Fetches a report as a file or, without a file name, has the server mail it. Not offered on a phone. */
@Component({
  selector: 'zn-csv-download',
  imports: [DialogComponent, MatIcon, TranslatePipe],
  template: `
    @if (!hidden() && !isMobile) {
      <button
        type="button"
        class="btn quiet"
        [attr.aria-label]="about() && ('downloadFile' | translate) + ': ' + about()"
        [title]="'downloadFile' | translate"
        (click)="handleDownloadClick()"
      >
        @if (processing()) {
          <span class="spin"></span>
        } @else {
          <mat-icon class="i">file_download</mat-icon>
        }
        <span [style]="labelStyle()">{{ label() }}</span>
      </button>
      <zn-dialog
        [shouldShow]="shouldShowDialog()"
        [title]="'FileWillBeSentByEmail' | translate"
        (dialogClose)="shouldShowDialog.set(false)"
      />
    }
  `,
  host: { class: 'zn-align-center' },
})
export class CsvDownloadComponent {
  private readonly restApiService = inject(RestApiService);
  private readonly errors = inject(ZnErrorsService);
  private readonly destroyRef = inject(DestroyRef);

  readonly label = input<string>();
  /** What the file is about, for screen readers, where no label says so. */
  readonly about = input<string>();
  readonly url = input.required<string>();
  readonly body = input<unknown>();
  readonly fileName = input<string | null>();
  readonly hidden = input(false);
  readonly labelStyle = input<Record<string, string>>({ 'font-weight': 'bold' });

  /**
   * Read once, when the component is created: a later switch of mode does not show or hide the
   * button.
   */
  protected readonly isMobile = inject(MobileService).isMobileModeOn();
  protected readonly processing = signal(false);
  protected readonly shouldShowDialog = signal(false);

  protected handleDownloadClick(): void {
    // The button is not disabled while a request runs, so this check is what keeps a second click
    // from sending another one.
    if (this.processing()) {
      return;
    }
    this.processing.set(true);
    const fileName = this.fileName();
    // Null, undefined and an empty name all lead to the mail request.
    if (fileName) {
      this.processDownload(fileName);
    } else {
      this.requestCsvByEmail();
    }
  }

  /**
   * The name is the one read at the click, even if the input changes before the file arrives.
   * `destroyRef` is passed on because `takeUntilDestroyed` can find it by itself only in an
   * injection context, which a click handler is not.
   */
  private processDownload(fileName: string): void {
    this.restApiService
      .download(this.url(), this.body())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((file) => {
        this.processing.set(false);
        if (file) {
          saveFile(file, fileName);
        }
      });
  }

  private requestCsvByEmail(): void {
    this.restApiService
      .get<Partial<ApiResponse<unknown>> | null>(this.url())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ statusCode, data, error }) => {
        // Success is assumed unless the content denies it: status 200 without any content counts
        // as on its way, status 200 with `isSuccess: false` does not.
        const isOnItsWay = statusCode === 200 && data?.content?.isSuccess !== false;
        this.processing.set(false);
        this.shouldShowDialog.set(isOnItsWay);
        if (!isOnItsWay) {
          // The plain error text is used for status 400 only, and only where the content brings no
          // list of its own. Otherwise the list is empty.
          const reason = statusCode === 400 && error ? [{ code: ApiErrorCode.GenericError, message: error }] : [];
          this.errors.notifyZnResponseError(data?.content?.errors ?? reason);
        }
      });
  }
}
