import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnDateTimeService } from '../../../core/dates/zn-date-time.service';
import { NotificationActionType, type PlatformNotification } from '../../../core/notifications/platform-notification';
import { ZnUserNotificationSettingType as Kind } from '../../../core/notifications/zn-user-notification-setting-type';
import { UserAvatarComponent } from '../../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

const icons: Partial<Record<Kind, string>> = {
  [Kind.SomeoneAssignedABusinessToYou]: 'storefront',
  [Kind.BusinessDirectoryUpdates]: 'check_circle',
  [Kind.PendingBusinessPosts]: 'check_circle',
  [Kind.TaggedInPost]: 'sell',
  [Kind.WhatsNew]: 'redeem',
  [Kind.NewBadges]: 'emoji_events',
};

/** A row of the notifications menu: who or what, since when, and whether it is new. */
@Component({
  selector: 'zn-platform-notification',
  imports: [MatIcon, TranslatePipe, UserAvatarComponent],
  template: `
    @let row = notification();
    @if (row.textPlaceholders?.['#FullName#']) {
      <zn-user-avatar aria-hidden="true" [height]="44" [photo]="row.photoUrls[0]" />
    } @else {
      <span class="avatar"
        ><mat-icon class="i">{{ icon() }}</mat-icon></span
      >
    }
    <span>
      <span class="text" [class.strong]="!row.isRead">
        {{ row.translationKey | translate: '' : replacements() }}
      </span>
      <span class="small soft">{{ age() }}</span>
    </span>
    @if (!row.isRead) {
      <i class="dot" role="img" [attr.aria-label]="'unread' | translate"></i>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr) auto;
      gap: var(--s-3);
      align-items: center;
      padding-block: var(--s-2);
    }

    .avatar .i {
      margin: 0; /* menus keep their icons away from the text */
      color: var(--primary-ink);
    }

    .text {
      display: block;
      white-space: pre-line;
    }

    .dot {
      inline-size: 12px;
      aspect-ratio: 1;
      border-radius: 50%;
      background: var(--primary);
    }
  `,
})
export class PlatformNotificationComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly notification = input.required<PlatformNotification>();

  protected readonly icon = computed(() => {
    const { notificationsSettingType, actionType } = this.notification();
    const isDeclined =
      notificationsSettingType === Kind.BusinessDirectoryUpdates &&
      actionType === NotificationActionType.DeclinedBusiness;
    return isDeclined ? 'cancel' : icons[notificationsSettingType];
  });
  protected readonly replacements = computed(() =>
    Object.entries(this.notification().textPlaceholders ?? {}).map(([replace, value]) => ({ replace, with: value })),
  );
  protected readonly age = computed(() => this.dateTimeService.getAge(this.notification().date));
}
