import { Component, computed, inject, input, model } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { FeedFile } from '../model/feed-item';
import { describeFile, fileIcon } from '../post/files/file-kind';
import { FeedService } from '../services/feed.service';
import { takeFiles } from '../../shared/files/take-files';
import { injectTellAdded } from '../../shared/files/tell-added';

/** A document in the composer: either an edited post has it already, or there is a new file. */
export interface DocumentAttachment {
  name: string;
  existing?: FeedFile;
  file?: File;
}

/** The documents of a post that is being written. */
@Component({
  selector: 'file-attachments',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './file-attachments.component.html',
  styles: `
    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-2);
    }

    .about {
      flex: 1;
      min-inline-size: 0;
    }

    .cut {
      display: block;
    }
  `,
})
export class FileAttachmentsComponent {
  private readonly feedService = inject(FeedService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly tellAdded = injectTellAdded();

  readonly attachments = model<readonly DocumentAttachment[]>([]);
  readonly isPostSubmitted = input(false);

  readonly acceptedFileExtensions = this.feedService.supportedFileExtensions.map((name) => `.${name}`).join();
  protected readonly shouldShowAddBtn = computed(
    () => this.attachments().length < this.feedService.uploadedFileAmountLimit,
  );
  protected readonly fileIcon = fileIcon;

  handleUploadedFiles(files: readonly File[]): void {
    const { uploadedFileMaxSizeInBytes, uploadedFileAmountLimit } = this.feedService;
    if (files.some(({ size }) => size > uploadedFileMaxSizeInBytes)) {
      const megabytes = uploadedFileMaxSizeInBytes / AppConstants.dividerMb;
      this.refuse('ErrorMessageUploadedFileSize', '#MaxFileSize#', megabytes);
    } else if (this.attachments().length + files.length > uploadedFileAmountLimit) {
      this.refuse('ErrorMessageUploadedFileAmountLimit', '#UploadAmountLimit#', uploadedFileAmountLimit);
    } else {
      this.attachments.update((attachments) => [...attachments, ...files.map((file) => ({ name: file.name, file }))]);
      this.tellAdded(files);
    }
  }

  choose(input: HTMLInputElement): void {
    this.handleUploadedFiles(takeFiles(input));
  }

  protected getFileDescription(name: string): string {
    return describeFile(name, this.languageService.translate('Document'));
  }

  protected removeItem(attachment: DocumentAttachment): void {
    this.attachments.update((attachments) => attachments.filter((other) => other !== attachment));
  }

  private refuse(key: string, placeholder: string, limit: number): void {
    this.znErrorsService.notifyGenericError(this.languageService.translate(key).replace(placeholder, String(limit)));
  }
}
