/*
 * Shows a button for each outside channel a member has entered, and logs each click on one.
 * `linkOf` finds the entered text by type for all of them; Skype and Messenger pass through
 * `messagingLinkOf` as well, which can switch them off. Those two open a menu first, whereas the
 * networks in the table are plain links in a fixed order. The computed signals follow the inputs,
 * so the bar changes with the member on show.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { UrlHelper } from '../../core/helpers/url-helper';
import { SocialMediaType, SocialMediaTypeNames } from '../../core/member/social-media-type';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { UserProfileSocialLink } from '../model/user-profile';

/** In the order of the bar, with the names under which clicks are counted. */
const networks: readonly [type: SocialMediaType, icon: string, eventType: string][] = [
  [SocialMediaType.Linkedin, 'linkedin', 'Linkedin'],
  [SocialMediaType.Twitter, 'twitter', 'Twitter'],
  [SocialMediaType.Instagram, 'instagram', 'instagram'],
  [SocialMediaType.Flickr, 'flickr', 'flickr'],
  [SocialMediaType.Youtube, 'youtube', 'youtube'],
  [SocialMediaType.GooglePlus, 'google-plus', 'google plus'],
  [SocialMediaType.Facebook, 'facebook', 'facebook'],
  [SocialMediaType.CalendarApp, 'calendar', 'calendar app'],
];

/**
 * A name is appended directly, so the slash at the end is needed.
 */
const MESSENGER = 'https://m.me/';

/** The ways to reach a member outside the platform. */
@Component({
  selector: 'zn-social-media-links-bar',
  imports: [MatIcon, MatMenuModule, TranslatePipe],
  template: `
    @if (messengerAddress(); as address) {
      <button
        type="button"
        class="icon-btn"
        aria-label="Messenger"
        [matMenuTriggerFor]="messenger"
        (click)="onClickSocialMedia('facebook messenger')"
      >
        <mat-icon class="i" fontIcon="mdi-facebook-messenger" fontSet="mdi" />
      </button>
      <mat-menu #messenger="matMenu">
        <a mat-menu-item rel="noopener" target="_blank" [href]="address">{{ 'messageMe' | translate }}</a>
      </mat-menu>
    }
    @if (skypeName(); as name) {
      <button
        type="button"
        class="icon-btn"
        aria-label="Skype"
        [matMenuTriggerFor]="skype"
        (click)="onClickSocialMedia('skype')"
      >
        <mat-icon class="i" fontIcon="mdi-skype" fontSet="mdi" />
      </button>
      <mat-menu #skype="matMenu">
        <button mat-menu-item type="button" (click)="openSkype(name, 'call')">{{ 'call' | translate }}</button>
        <button mat-menu-item type="button" (click)="openSkype(name, 'chat')">{{ 'chat' | translate }}</button>
      </mat-menu>
    }
    @for (link of links(); track link.type) {
      <a
        class="icon-btn"
        rel="noopener"
        target="_blank"
        [attr.aria-label]="link.name | translate"
        [href]="link.address"
        [title]="link.name | translate"
        (click)="onClickSocialMedia(link.eventType)"
      >
        @if (link.type === Type.CalendarApp) {
          <mat-icon class="i">event</mat-icon>
        } @else {
          <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + link.icon" />
        }
      </a>
    }
  `,
  styles: `
    :host {
      gap: 0;
    }
  `,
  host: { class: 'line', role: 'group' },
})
export class SocialMediaLinksBarComponent {
  private readonly eventLogService = inject(EventLogService);

  /**
   * Null is accepted and treated like an empty list: the bar then shows nothing.
   */
  readonly socialLinks = input<readonly UserProfileSocialLink[] | null>([]);
  readonly targetedUserId = input(0);
  /**
   * The name of the event under which each click is logged; which channel was clicked goes along
   * as `type`.
   */
  readonly eventLogName = input('');
  /** Off for people who do not expect to be written to or called from here. */
  readonly canDisplayMessagingLinks = input(true);

  /**
   * Templates see only members of the class, so the enum needs a field for the comparison with
   * `CalendarApp`.
   */
  protected readonly Type = SocialMediaType;
  protected readonly skypeName = computed(() => this.messagingLinkOf(SocialMediaType.Skype));
  /** Members enter their name there, or the address of their page. */
  protected readonly messengerAddress = computed(() => {
    const link = this.messagingLinkOf(SocialMediaType.FacebookMessenger);
    return link && MESSENGER + encodeURI(link.replace(/^.*?facebook\.com\//, ''));
  });
  protected readonly links = computed(() =>
    networks.flatMap(([type, icon, eventType]) => {
      // Networks without a link, or with an empty one, give an empty array, which `flatMap` drops.
      // The order is therefore that of `networks`, whatever the order of the input.
      // `canDisplayMessagingLinks` has no say here.
      const link = this.linkOf(type);
      const name = SocialMediaTypeNames[type];
      return link ? { type, icon, eventType, name, address: UrlHelper.getFormattedUrl(link, true) } : [];
    }),
  );

  /**
   * Runs beside the link or menu, whose own action goes on. The id is logged as text, "0" if no
   * member was given.
   */
  protected onClickSocialMedia(type: string): void {
    this.eventLogService.log('userend', this.eventLogName(), { type, target: String(this.targetedUserId()) });
  }

  /** Only the name comes from the member. */
  protected openSkype(name: string, action: 'call' | 'chat'): void {
    // `encodeURIComponent` also escapes "?", so the name "ann?x" becomes "ann%3Fx" and the only
    // query is the action added here.
    globalThis.location.assign(`skype:${encodeURIComponent(name)}?${action}`);
  }

  /**
   * Undefined when messaging is off, just as when the member entered nothing, so the template
   * needs a single check for both.
   */
  private messagingLinkOf(type: SocialMediaType): string | undefined {
    return this.canDisplayMessagingLinks() ? this.linkOf(type) : undefined;
  }

  /**
   * Should a type occur twice, the first entry wins. Undefined if there is none.
   */
  private linkOf(type: SocialMediaType): string | undefined {
    return this.socialLinks()?.find(({ socialMediaCategoryType }) => socialMediaCategoryType === type)?.urlLink;
  }
}
