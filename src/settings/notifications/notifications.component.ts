/*
 * Hands the data of the route on to the switches, so the route has to supply both userId and
 * model: the casts check nothing at run time.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NotificationsSettingsComponent } from './notifications-settings.component';
import type { UserNotificationSettingsSection } from './user-notification-settings';

/** The notifications tab of the settings. */
@Component({
  selector: 'notifications',
  imports: [NotificationsSettingsComponent],
  template: `<zn-notifications-settings [sections]="sections()" [userId]="userId()" />`,
})
export class NotificationsComponent {
  /**
   * The route emits its data on subscription, as requireSync demands, so the signal has no
   * undefined start.
   */
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });

  protected readonly userId = computed(() => this.routeData()['userId'] as number);
  protected readonly sections = computed(() => this.routeData()['model'] as UserNotificationSettingsSection[]);
}
