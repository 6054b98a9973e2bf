/*
 * Asks for the channel's videos whenever its address changes and puts the first one into a frame,
 * with a link to the channel below. A placeholder stands there while the request runs. An empty
 * answer and a failed request both end in the text for no content.
 */
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { SafeResourceUrlPipe } from '../../../shared/pipes/safe-resource-url.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { YoutubeService } from './youtube.service';

/** The newest video of a channel in YouTube. */
@Component({
  selector: 'youtube',
  imports: [SafeResourceUrlPipe, TranslatePipe],
  template: `
    @if (channelVideoUrl(); as address) {
      <iframe
        allow="autoplay; encrypted-media"
        allowfullscreen
        loading="lazy"
        title="YouTube"
        [src]="address | znSafeResourceUrl"
      ></iframe>
      <a class="btn quiet wide" rel="noopener" target="_blank" [href]="channelUrl()">{{ 'showMore' | translate }}</a>
    } @else if (answer.isLoading()) {
      <span class="bone"></span>
    } @else {
      <p class="soft center">{{ 'noContent' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    iframe,
    .bone {
      display: block;
      inline-size: 100%;
      block-size: auto;
      aspect-ratio: 16 / 9;
      border: 0;
      border-radius: var(--r-m);
    }
  `,
})
export class YoutubeComponent {
  private readonly youtubeService = inject(YoutubeService);

  readonly channelUrl = input.required<string>();

  protected readonly answer = rxResource({
    params: () => this.channelUrl(),
    stream: ({ params: channelUrl }) => this.youtubeService.getYouTubeWidget(channelUrl, 1),
  });
  /**
   * The check comes first because reading the value of a failed resource throws. A null answer or
   * an empty list gives undefined, which skips the frame just as false does.
   */
  protected readonly channelVideoUrl = computed(() => this.answer.hasValue() && this.answer.value()?.videoUrls[0]);
}
