import { Clipboard } from '@angular/cdk/clipboard';
import { Component, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { NoticesService } from '../../core/feedback/notices.service';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Copies the text that the page puts inside it, marked with `zn-copy-to-clipboard-insert-before`. */
@Component({
  selector: 'zn-copy-to-clipboard',
  imports: [MatIcon, TranslatePipe],
  template: `
    <span #text><ng-content select="[zn-copy-to-clipboard-insert-before]" /></span>
    <button
      type="button"
      class="btn quiet"
      [title]="'CopyToClipboard' | translate"
      (click)="copyToClipboard(text.innerText)"
    >
      <mat-icon class="i">content_copy</mat-icon>{{ copyTextKey() | translate }}
    </button>
  `,
  host: { class: 'line' },
})
export class CopyToClipboardComponent {
  private readonly clipboard = inject(Clipboard);
  private readonly notices = inject(NoticesService);

  readonly copyTextKey = input('CopyToClipboard');
  readonly clickLink = output();

  protected copyToClipboard(text: string): void {
    this.clickLink.emit();
    const selection = getSelection();
    const selected = selection?.rangeCount ? selection.getRangeAt(0) : null;
    if (this.clipboard.copy(text)) {
      this.notices.tell('copied');
    }
    if (selected) {
      selection?.removeAllRanges();
      selection?.addRange(selected);
    }
  }
}
