/*
 * Shows the settings by kind and by channel, and saves each switch by itself when it is turned.
 * The sections come from the parent and are flattened into one record of booleans, held by
 * choices. isOn() reads from it, unless the kind is fixed for that channel; change() hands it the
 * new value together with the request. Both find their place through keyOf(), so a switch is known
 * by its kind and channel, not by its section.
 */
import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnUserNotificationSettingType } from '../../core/notifications/zn-user-notification-setting-type';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { SavedChoices } from '../saved-choices';
import { NotificationsService } from './notifications.service';
import { ZnUserNotificationChannel } from './user-notification-channel';
import {
  PlatformDisabledNotificationSettingTypes,
  PushDisabledNotificationSettingTypes,
  UserNotificationSectionType,
  type UserNotificationSettingsEntry,
  type UserNotificationSettingsSection,
} from './user-notification-settings';

/**
 * Ties a channel, as the back end is told of it, to the field of an entry that holds its state.
 * The two names may differ: Mobile reads isPush.
 */
interface Column {
  channel: ZnUserNotificationChannel;
  /** Also the key of its caption, and its name in usage events. */
  name: keyof typeof ZnUserNotificationChannel;
  icon: string;
  flag: 'isEmail' | 'isPush' | 'isPlatform';
  /** Kinds that the member cannot switch here. */
  fixed: ReadonlySet<ZnUserNotificationSettingType>;
}

/**
 * With an empty set no kind is fixed for e-mail, so each of its switches follows the saved
 * choices.
 */
const email: Column = {
  channel: ZnUserNotificationChannel.Email,
  name: 'Email',
  icon: 'mail_outline',
  flag: 'isEmail',
  fixed: new Set(),
};
const mobile: Column = {
  channel: ZnUserNotificationChannel.Mobile,
  name: 'Mobile',
  icon: 'smartphone',
  flag: 'isPush',
  fixed: PushDisabledNotificationSettingTypes,
};
const platform: Column = {
  channel: ZnUserNotificationChannel.Platform,
  name: 'Platform',
  icon: 'public',
  flag: 'isPlatform',
  fixed: PlatformDisabledNotificationSettingTypes,
};

/** A switch for each kind of notification and each way to the member. */
@Component({
  selector: 'zn-notifications-settings',
  imports: [MatIcon, SwitchComponent, TranslatePipe],
  templateUrl: './notifications-settings.component.html',
  styleUrl: './notifications-settings.component.scss',
  host: { class: 'stack' },
})
export class NotificationsSettingsComponent {
  private readonly notificationsService = inject(NotificationsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly znApiService = inject(ZnApiService);

  readonly userId = input.required<number>();
  readonly sections = input.required<readonly UserNotificationSettingsSection[]>();

  /**
   * Templates reach only members of the class, so the enums are held here as well.
   */
  protected readonly Section = UserNotificationSectionType;
  protected readonly Type = ZnUserNotificationSettingType;
  /**
   * Decided once, when the component is created. Without the mobile column its states do not enter
   * choices either.
   */
  protected readonly columns =
    this.znApiService.hasNativeApp || this.znApiService.isProgressiveWebAppEnabled
      ? [email, mobile, platform]
      : [email, platform];

  /**
   * Given as a function because sections is a required input, which cannot be read yet while the
   * fields are set up. Two entries of different kinds and three columns make six keys; if a kind
   * came twice, the later entry would win.
   */
  private readonly choices = new SavedChoices<boolean>(() =>
    Object.fromEntries(
      this.sections()
        .flatMap(({ entries }) => entries)
        .flatMap((entry) => this.columns.map((column) => [keyOf(entry, column), entry[column.flag]])),
    ),
  );

  /** Of what cannot be switched only the bell for private messages is on, whatever the back end holds. */
  protected isOn(entry: UserNotificationSettingsEntry, column: Column): boolean {
    // A fixed kind never looks at choices. A private message is on where it is fixed, but for
    // e-mail, where nothing is fixed, it follows the member's choice. A key without a value counts
    // as off.
    return column.fixed.has(entry.type)
      ? entry.type === ZnUserNotificationSettingType.SentYouMessage
      : Boolean(this.choices.valueOf(keyOf(entry, column)));
  }

  protected change(isOn: boolean, entry: UserNotificationSettingsEntry, column: Column): void {
    // Not subscribed to here: choices receives the request along with the value that it is to
    // save.
    const request$ = this.notificationsService.updateEntry(isOn, entry.type, this.userId(), column.channel);
    this.choices.change(keyOf(entry, column), isOn, request$);
    // The enum turns the value back into its name, so Email and SentYouMessage give
    // EmailSentYouMessage.
    const type = `${column.name}${ZnUserNotificationSettingType[entry.type]}`;
    this.eventLogService.log('userend', 'settings_edit', { type });
  }
}

/**
 * The dash keeps kind 1 on channel 12 apart from kind 11 on channel 2: 1-12 and 11-2. Being a
 * constant below the class, it may be called only once the module has loaded, as the methods do.
 */
const keyOf = ({ type }: UserNotificationSettingsEntry, { channel }: Column): string => `${type}-${channel}`;
