import { Component, computed, inject, input } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { UrlHelper } from '../../core/helpers/url-helper';
import type { NewsWidget } from '../../news/news-widget';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { SetLinkTargetPipe } from '../../shared/pipes/set-link-target.pipe';
import { SetStyleDirectionPipe } from '../../shared/pipes/set-style-direction.pipe';

/** A piece of news of the community or group, with a picture and a way to read on. */
@Component({
  selector: 'news',
  imports: [SafeHtmlPipe, SetLinkTargetPipe, SetStyleDirectionPipe],
  template: `
    @let news = newsWidget();
    @if (!news.isVideoChat) {
      <section class="card flush">
        @if (image(); as address) {
          <img alt="" [src]="address" />
        }
        <div class="stack pad" dir="auto">
          <h2>{{ news.title }}</h2>
          <div
            class="text written"
            [innerHTML]="news.description | znSetStyleDirection | znSetLinkTarget | safeHtml"
          ></div>
          @if (news.linkText) {
            <a class="btn" rel="noopener" target="_blank" [href]="address()">{{ news.linkText }}</a>
          }
        </div>
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    img {
      inline-size: 100%;
    }

    .text {
      overflow-wrap: anywhere;
    }
  `,
})
export class FeedNewsComponent {
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly newsWidget = input.required<NewsWidget>();

  protected readonly image = computed(() => {
    const { thumbUrl, originalUrl } = this.newsWidget().image ?? {};
    return this.isMobileModeOn() ? originalUrl || thumbUrl : thumbUrl || originalUrl;
  });
  protected readonly address = computed(() => UrlHelper.getFormattedUrl(this.newsWidget().linkUrl, true));
}
