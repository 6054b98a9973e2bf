import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../../core/translations/language.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { FeedFile } from '../../model/feed-item';
import { describeFile, fileIcon } from './file-kind';

/** The documents of a post, to be downloaded. */
@Component({
  selector: 'posted-files',
  imports: [MatIcon, TranslatePipe],
  template: `
    @for (file of files(); track file.originalUrl) {
      <a class="file" [download]="file.name" [href]="file.originalUrl">
        <mat-icon class="i">{{ fileIcon(file.name) }}</mat-icon>
        <span class="about">
          <span class="strong cut" dir="auto">{{ file.name }}</span>
          <span class="small soft">{{ getFileDescription(file.name) }}</span>
        </span>
        <mat-icon class="i" [attr.aria-label]="'download' | translate">file_download</mat-icon>
      </a>
    }
  `,
  styles: `
    :host {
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
export class PostedFilesComponent {
  private readonly languageService = inject(LanguageService);

  readonly files = input<readonly FeedFile[]>([]);

  protected readonly fileIcon = fileIcon;

  protected getFileDescription(name: string): string {
    return describeFile(name, this.languageService.translate('Document'));
  }
}
