import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { saveFile } from '../../../core/files/file-saver';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { LanguageService } from '../../../core/translations/language.service';
import { FileNamePipe } from '../../../shared/pipes/file-name.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { FeedFile } from '../../model/feed-item';
import { describeFile, fileIcon } from './file-kind';

/** The documents of a post, to be downloaded. */
@Component({
  selector: 'posted-files',
  imports: [FileNamePipe, MatIcon, TranslatePipe],
  template: `
    @for (file of files(); track file.originalUrl) {
      <button type="button" class="file" (click)="download(file)">
        <mat-icon class="i">{{ fileIcon(file.name) }}</mat-icon>
        <span class="about">
          <span class="strong cut" dir="auto">{{ file.name | fileName }}</span>
          <span class="small soft">{{ getFileDescription(file.name) }}</span>
        </span>
        <mat-icon class="i" [attr.aria-label]="'download' | translate">file_download</mat-icon>
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-2);
    }

    .file {
      text-align: start;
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
export class PostedFilesComponent {
  private readonly api = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  readonly files = input<readonly FeedFile[]>([]);

  protected readonly fileIcon = fileIcon;

  /** A link would open what a browser can show, such as a web page, in place of the client. */
  protected download({ name, originalUrl }: FeedFile): void {
    this.api.downloadContent(originalUrl).subscribe({ next: (file) => saveFile(file, name), error: failureIsTold });
  }

  protected getFileDescription(name: string): string {
    return describeFile(name, this.languageService.translate('Document'));
  }
}
