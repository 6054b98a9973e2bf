import { Component, computed, ElementRef, inject, input, linkedSignal } from '@angular/core';
import { Router } from '@angular/router';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { FeedEntityType } from '../../model/feed-enums';
import { postMarkup } from './post-markup';

const DEFAULT_LENGTH = 200;

/** What a member wrote; a long text is cut until somebody wants to read it all. */
@Component({
  selector: 'feed-read-more',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    @let markup = shown();
    <div class="written">
      <div class="start" [innerHTML]="markup.start | safeHtml"></div>
      @if (markup.isCut) {
        <p>
          <span [innerHTML]="markup.lastLine | safeHtml"></span>&ngsp;
          <button type="button" class="more" (click)="onReadMore()">
            {{ readMoreText() || ('ReadMore' | translate) }}
          </button>
        </p>
      }
    </div>
  `,
  styleUrl: './feed-read-more.component.scss',
  host: { dir: 'auto', tabindex: '-1', '[class.plain]': '!textHasPTag()', '(click)': 'openLink($event)' },
})
export class FeedReadMoreComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly router = inject(Router);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly type = input.required<FeedEntityType>();
  readonly id = input.required<number>();
  readonly text = input('', { transform: (text: string | null | undefined) => text?.trim() ?? '' });
  readonly maxLength = input(DEFAULT_LENGTH, {
    transform: (length: number | null | undefined) => (length && length > 0 ? length : DEFAULT_LENGTH),
  });
  readonly shouldLinkify = input(true);
  readonly readMoreText = input<string>();

  /** The editor puts line breaks between blocks, which say nothing. In other texts they do. */
  protected readonly textHasPTag = computed(() => /<(p|div|[ou]l|h\d|table)\b/i.test(this.text()));
  protected readonly shown = linkedSignal(() => postMarkup(this.text(), this.maxLength(), this.shouldLinkify()));

  protected onReadMore(): void {
    this.shown.set(postMarkup(this.text(), Infinity, this.shouldLinkify()));
    // The button that was pressed goes.
    this.host.focus({ preventScroll: true });
    this.eventLogService.log('userend', 'read_more_click', {
      target: String(this.id()),
      type: FeedEntityType[this.type()],
    });
  }

  /** Pages of this client open without loading it anew. */
  protected openLink(event: MouseEvent): void {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a[href][target="_self"]');
    if (link && !event.ctrlKey && !event.metaKey && !event.shiftKey) {
      event.preventDefault();
      void this.router.navigateByUrl(link.pathname + link.search + link.hash);
    }
  }
}
