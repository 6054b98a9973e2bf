/*
 * Downloads the options of a profile field, or a template for them, as a CSV file, and uploads a
 * filled-in file to replace or extend them. An upload goes through several steps: upload()
 * remembers the field and opens the hidden file input, the input's change event calls choose(),
 * which asks whether to replace or add, and send() passes the file to the back end. The field has
 * to be remembered in between because the change event says nothing about it. Only an upload that
 * succeeds emits the output.
 */
import { Component, type ElementRef, inject, output, signal, viewChild } from '@angular/core';
import { finalize } from 'rxjs';
import type { CategoryField } from '../../../core/category-fields/category-field';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { ZnCategoryFieldsService } from '../../../core/category-fields/zn-category-fields.service';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { saveFile } from '../../../core/files/file-saver';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ProgressBarDialogComponent } from '../../../shared/dialogs/progress-bar-dialog.component';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { injectAskReplaceOrAdd } from '../../../shared/dialogs/ready-made/ask-replace-or-add';
import { takeFiles } from '../../../shared/files/take-files';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ProfileAttributesService } from './profile-attributes.service';

/** The options of a field as a file: to take, to fill in, and to hand back. The page's menus call it. */
@Component({
  selector: 'category-field-options',
  imports: [ProgressBarDialogComponent, TranslatePipe],
  template: `
    <input
      #picker
      hidden
      accept=".xls,.xlsx,.csv"
      type="file"
      [attr.aria-label]="'CategoryFieldsMenuItemUploadList' | translate"
      (change)="choose(picker)"
    />
    <zn-progress-bar-dialog [text]="'FileIsUploading' | translate" [(shouldShow)]="isUploading" />
  `,
})
export class CategoryFieldOptionsComponent {
  private readonly attributes = inject(ProfileAttributesService);
  private readonly categoryFieldsService = inject(ZnCategoryFieldsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly ask = injectAsk();
  private readonly askReplaceOrAdd = injectAskReplaceOrAdd();
  private readonly picker = viewChild.required<ElementRef<HTMLInputElement>>('picker');
  private field?: CategoryField;

  readonly uploaded = output();
  protected readonly isUploading = signal(false);

  download(field: CategoryField, isTemplate: boolean): void {
    const { id, eCategoryFieldType: type } = field;
    // The notice is not awaited: the download below starts while it is still open. Templates come
    // without it.
    if (!isTemplate && type === CategoryFieldType.CompanyField) {
      void this.ask({
        dialogContentKey: 'CategoryFieldsDialogTextDownloadCompanyFieldList',
        approveButtonTextKey: 'ok',
        cancelable: false,
      });
    }
    const file$ = isTemplate
      ? this.categoryFieldsService.downloadTemplateFile(id, type)
      : this.categoryFieldsService.downloadListFile(id, type);
    file$.subscribe({
      next: (file) => {
        // The list of a field named House is saved as "Profile attributes - House list.csv".
        saveFile(file, `Profile attributes - ${this.attributes.nameOf(field)} ${isTemplate ? 'template' : 'list'}.csv`);
        this.notices.tell(isTemplate ? 'DownloadingTemplate' : 'DownloadingList');
      },
      error: failureIsTold,
    });
  }

  upload(field: CategoryField): void {
    // Must be set before the click, as choose() reads it once a file has been picked.
    this.field = field;
    this.picker().nativeElement.click();
  }

  protected async choose(picker: HTMLInputElement): Promise<void> {
    const [file] = takeFiles(picker);
    // Taken before the question is awaited, so that another call of upload() in the meantime
    // cannot send this file to a different field.
    const { field } = this;
    if (!file || !field) {
      return;
    }
    const answer = await this.askReplaceOrAdd(file.name, 'CategoryFieldsDialogTextUploadText', {
      dialogContentKey: 'CategoryFieldsDialogTextUploadReplaceText',
    });
    // Any answer other than 'replace' adds to the options; no answer at all sends nothing and only
    // tells of the cancellation.
    if (answer) {
      this.send(field, file, answer === 'replace');
    } else {
      this.notices.tell('uploadSuccessfullyCancelled');
    }
  }

  private send({ id, eCategoryFieldType }: CategoryField, file: File, isReplacing: boolean): void {
    this.isUploading.set(true);
    // Logged before the outcome is known, so uploads that fail are counted too.
    this.eventLogService.log('adminend', 'profile_attributes_list_upload', {
      target: `id of the field: ${id}`,
      status: isReplacing ? 'Replace' : 'Add',
    });
    // finalize runs after success and failure alike, so the progress dialog closes in both cases.
    this.categoryFieldsService
      .uploadListFile(id, eCategoryFieldType, isReplacing, file)
      .pipe(finalize(() => this.isUploading.set(false)))
      .subscribe({
        next: () => {
          this.notices.tell('updateSuccessful');
          this.uploaded.emit();
        },
        error: failureIsTold,
      });
  }
}
