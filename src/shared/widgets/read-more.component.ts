import { DOCUMENT } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { parseMarkup } from '../pipes/parse-markup';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';
import { TranslatePipe } from '../pipes/translate.pipe';

/** So far beyond the limit a word may end. */
const LOOK_AHEAD = 20;

/** A text that begins short. The rest unfolds below, or stands at an address. */
@Component({
  selector: 'zn-read-more',
  imports: [RouterLink, SafeHtmlPipe, TranslatePipe],
  template: `
    @if (isHtml()) {
      <div dir="auto" [innerHTML]="textToShow() | safeHtml"></div>
    } @else {
      <span dir="auto">{{ textToShow() }}</span>
    }
    @if (isReadMore()) {
      {{ isTextExpanded() ? '' : '…' }}
      @if (url(); as url) {
        <a class="more" [routerLink]="url">{{ readMoreButtonTextKey() | translate }}</a>
      } @else {
        <button class="more" type="button" [attr.aria-expanded]="isTextExpanded()" (click)="onReadMore()">
          {{ (isTextExpanded() ? 'showLess' : readMoreButtonTextKey()) | translate }}
        </button>
      }
    }
  `,
  host: { class: 'written' },
})
export class ReadMoreComponent {
  private readonly page = inject(DOCUMENT);

  readonly text = input<string | null>('');
  readonly maxLength = input(100);
  /** Where the whole text stands. */
  readonly url = input<string>();
  readonly readMoreButtonTextKey = input('readMore');
  /** The text is markup, and is shown as such. */
  readonly isHtml = input(false);
  /** It was typed into a plain field: "<" is a letter as any other. */
  readonly isPlain = input(false);

  protected readonly isTextExpanded = signal(false);
  private readonly content = computed(() => {
    const text = this.text() ?? '';
    return this.isHtml() || this.isPlain() ? text : parseMarkup(this.page, text).textContent;
  });
  protected readonly isReadMore = computed(() => Boolean(this.url()) || this.content().length > this.maxLength());
  protected readonly textToShow = computed(() =>
    this.isTextExpanded() ? this.content() : cut(this.content(), this.maxLength()),
  );

  protected onReadMore(): void {
    this.isTextExpanded.update((isExpanded) => !isExpanded);
  }
}

/** At the end of a word, if one ends soon after the limit. In markup it may end with a tag. */
function cut(text: string, length: number): string {
  if (text.length <= length) {
    return text;
  }
  const end = text.slice(length, length + LOOK_AHEAD).search(/[\s,.<]/);
  return text.slice(0, length + Math.max(end, 0));
}
