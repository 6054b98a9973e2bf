import { Component, inject, Injector, signal } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize, firstValueFrom, type Observable } from 'rxjs';
import { openSnackBar } from '../../core/feedback/open-snack-bar';
import { saveFile } from '../../core/files/file-saver';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ProgressBarDialogComponent } from '../../shared/dialogs/progress-bar-dialog.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { DialogSmallComponent } from '../../shared/dialogs/ready-made/dialog-small.component';
import type { SmallDialogData } from '../../shared/dialogs/ready-made/small-dialog-data';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AdminBusinessDirectoryService } from './admin-business-directory.service';

/** Places of the answers in the question about a chosen file. */
enum Upload {
  Replace,
  Add,
}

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
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);
  private readonly dialog = inject(MatDialog);
  private readonly ask = injectAsk();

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
    const file = picker.files?.[0];
    // The same file can be chosen again.
    picker.value = '';
    if (!file) {
      return;
    }
    const answer = await this.askWhatToDo(file.name);
    const isReplacing = answer === Upload.Replace;
    if (isReplacing ? await this.confirmReplacing() : answer === Upload.Add) {
      this.upload(file, isReplacing);
    }
  }

  private askWhatToDo(fileName: string): Promise<number | true | undefined> {
    const data: SmallDialogData = {
      id: 'business-directory-categories',
      shouldHideHeadIcon: true,
      dialogTitle: fileName,
      dialogContent: 'ReplaceOrAddToList',
      buttons: [
        { translationKey: 'replaceUpperCase', isPrimaryColor: true, type: 'stroked' },
        { translationKey: 'addUpperCase', isPrimaryColor: true, type: 'basic' },
        { translationKey: 'cancelUpperCase', type: 'basic' },
      ],
    };
    return firstValueFrom(
      this.dialog
        .open<DialogSmallComponent, SmallDialogData, number | true>(DialogSmallComponent, { data })
        .afterClosed(),
    );
  }

  private confirmReplacing(): Promise<boolean | undefined> {
    return this.ask({
      dialogTitleKey: 'pleaseNote',
      dialogContentKey: 'business_CategoryUploadConfirm',
      approveButtonTextKey: 'ApproveCapitals',
      isWarning: true,
    });
  }

  private upload(file: File, isReplacing: boolean): void {
    this.isUploading.set(true);
    this.businessDirectoryService
      .uploadCategories(isReplacing, file)
      .pipe(finalize(() => this.isUploading.set(false)))
      .subscribe({
        next: () => {
          this.eventLogService.log('adminend', 'business_categories_upload_file', {
            status: isReplacing ? 'Replace' : 'Add',
          });
          this.tell('updateSuccessful');
        },
        error: () => this.tell('uploadError'),
      });
  }

  private download(file$: Observable<Blob>, name: string, event: string): void {
    this.tell('downloadStartShortly');
    file$.subscribe({
      next: (file) => {
        saveFile(file, `${name}-${new Date().toISOString().slice(0, 10)}.csv`);
        this.eventLogService.log('adminend', event);
      },
      error: () => this.tell('listDidNotArrive'),
    });
  }

  private tell(messageKey: string): void {
    void openSnackBar(this.injector, this.languageService.translate(messageKey));
  }
}
