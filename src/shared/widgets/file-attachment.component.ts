/*
 * Shows one attachment as a row: a spinner until `prepared()` holds, then an icon by its type, and
 * beside it the name and a remove button. The component changes no list; it only emits the file's
 * name and leaves the removal to its parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { Attachment } from '../files/attachment';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A file that the member attached, with a way to take it off again. */
@Component({
  selector: 'zn-file-attachment',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (file().prepared()) {
      <mat-icon class="i">{{ icon() }}</mat-icon>
    } @else {
      <span class="spin"></span>
    }
    <span class="cut" dir="auto" [title]="file().name">{{ file().name }}</span>
    <button
      type="button"
      class="icon-btn"
      [attr.aria-label]="('remove' | translate) + ' ' + file().name"
      (click)="removeFileEmitter.emit(file().name)"
    >
      <mat-icon class="i">close</mat-icon>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s-2);
      inline-size: 215px;
      max-inline-size: 100%;
      padding-inline-start: var(--s-3);
      border-radius: var(--r-m);
      background: var(--sunken);
    }

    .cut {
      flex: 1;
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
      }
    }
  `,
})
export class FileAttachmentComponent {
  readonly file = input.required<Attachment>();
  readonly removeFileEmitter = output<string>();

  /**
   * Any type that contains "image" gets the picture icon: "image/png" gives `image`, while
   * "application/pdf" or an empty type gives `insert_drive_file`.
   */
  protected readonly icon = computed(() => (this.file().type.includes('image') ? 'image' : 'insert_drive_file'));
}
