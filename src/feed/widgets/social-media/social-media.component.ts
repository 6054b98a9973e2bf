import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { SocialMediaType, SocialMediaTypeNames } from '../../../core/member/social-media-type';
import type { SocialMediaLink } from '../model/social-media-link';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { FacebookComponent } from './facebook.component';
import { TwitterComponent } from './twitter.component';
import { YoutubeComponent } from './youtube.component';

const icons: Partial<Record<SocialMediaType, string>> = {
  [SocialMediaType.Facebook]: 'facebook',
  [SocialMediaType.Instagram]: 'instagram',
  [SocialMediaType.Flickr]: 'flickr',
  [SocialMediaType.Twitter]: 'twitter',
  [SocialMediaType.Youtube]: 'youtube',
  [SocialMediaType.Linkedin]: 'linkedin',
  [SocialMediaType.GooglePlus]: 'google-plus',
  [SocialMediaType.Skype]: 'skype',
  [SocialMediaType.FacebookMessenger]: 'facebook-messenger',
};

/** What the community or group shares in a social network. */
@Component({
  selector: 'social-media',
  imports: [FacebookComponent, MatIcon, TranslatePipe, TwitterComponent, YoutubeComponent],
  template: `
    @let widget = socialMediaWidget();
    @if (widget.link) {
      <section class="card" [attr.aria-label]="('socialFeed' | translate) + ': ' + name()">
        <div class="card-head">
          <h2 class="line">
            @if (icon(); as icon) {
              <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + icon" />
            }
            {{ name() }}
          </h2>
        </div>
        @switch (widget.type) {
          @case (Type.Facebook) {
            <facebook [pageUrl]="widget.link" />
          }
          @case (Type.Twitter) {
            <twitter [pageUrl]="widget.link" />
          }
          @case (Type.Youtube) {
            <youtube [channelUrl]="widget.link" />
          }
          @default {
            <a dir="ltr" rel="noopener" target="_blank" [href]="widget.link">{{ widget.link }}</a>
          }
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    a {
      overflow-wrap: anywhere;
    }
  `,
})
export class SocialMediaComponent {
  readonly socialMediaWidget = input.required<SocialMediaLink>();

  protected readonly Type = SocialMediaType;
  protected readonly icon = computed(() => icons[this.socialMediaWidget().type]);
  protected readonly name = computed(() => SocialMediaTypeNames[this.socialMediaWidget().type]);
}
