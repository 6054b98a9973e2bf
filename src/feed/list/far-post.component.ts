import { Component, computed, input } from '@angular/core';
import { toPlainText } from '../../core/helpers/strip-html';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { fullName } from '../../core/member/full-name';

/** Keeps the place of a post that is far from the window, and its words for searches in the page and screen readers. */
@Component({
  selector: 'far-post',
  template: `<p dir="auto">{{ words() }}</p>`,
  styles: `
    :host {
      display: block;
      block-size: 420px;
      color: var(--text-soft);
      white-space: pre-line;
    }
  `,
  host: { class: 'card post', role: 'article' },
})
export class FarPostComponent {
  readonly feedItem = input.required<FeedItem>();

  protected readonly words = computed(() => [this.feedItem(), ...this.feedItem().children].map(wordsOf).join('\n'));
}

const wordsOf = ({ user, text }: FeedItem | FeedComment): string => `${fullName(user)}: ${toPlainText(text)}`;
