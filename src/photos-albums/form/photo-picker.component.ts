import { Component, type ElementRef, inject, input, output, viewChild } from '@angular/core';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { FileHelper, type FileValidationRequest } from '../../core/files/file-helper';
import { fileRefusal } from '../../core/files/file-refusal';
import { FileValidationResult } from '../../core/files/file-validation-result';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { takeFiles } from '../../shared/files/take-files';
import { photoSize } from './photo-size';

/** The file chooser of the library. A choice is taken as a whole or, with one message, not at all. */
@Component({
  selector: 'photo-picker',
  template: `<input
    #box
    hidden
    multiple
    id="uploadCaptureInputFile"
    type="file"
    [accept]="types"
    (change)="choose()"
  />`,
  styles: ':host { display: none; }',
})
export class PhotoPickerComponent {
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  /** What the page holds already: the limits hold for all together. */
  readonly held = input<readonly File[]>([]);
  /** The usage event of a choice. */
  readonly eventName = input<string>();
  /** Large pictures are made as small as a screen needs them. */
  readonly isCompressing = input(false);
  readonly picked = output<readonly File[]>();

  protected readonly types = AppConstants.supportedImageTypes;

  open(): void {
    this.box().nativeElement.click();
  }

  async take(files: readonly File[]): Promise<void> {
    const eventName = this.eventName();
    if (eventName) {
      this.eventLogService.log('userend', eventName);
    }
    if (files.length === 0 || !(await this.isAccepted(files))) {
      return;
    }
    this.picked.emit(this.isCompressing() ? await compress(files) : files);
  }

  protected choose(): void {
    void this.take(takeFiles(this.box().nativeElement));
  }

  private async isAccepted(files: readonly File[]): Promise<boolean> {
    const request: FileValidationRequest = {
      ...photoSize,
      files,
      types: AppConstants.supportedImageTypesSet,
      currentNumOfFiles: this.held().length,
      maxNumOfFiles: AppConstants.maximumNumberOfPhotos,
      currentTotalSizeOfFiles: this.held().reduce((sum, { size }) => sum + size, 0),
      totalLegalSizeOfFiles: AppConstants.maximumPhotosSize,
      fileMaxSize: AppConstants.maximumPhotosSize,
    };
    const [result, detail] = await FileHelper.validateFiles(request);
    if (result === FileValidationResult.Valid) {
      return true;
    }
    this.znErrorsService.notifyGenericError(fileRefusal(this.languageService, request, result, detail));
    return false;
  }
}

/** One at a time: large pictures take much memory while they are open. */
async function compress(files: readonly File[]): Promise<File[]> {
  const compressed: File[] = [];
  for (const file of files) {
    compressed.push(await FileHelper.compressImage(file, true).catch(() => file));
  }
  return compressed;
}
