import { inject, Service } from '@angular/core';
import { MobileService } from '../device/mobile.service';
import { ZnEnvironment } from '../environment/zn-environment';
import { failureIsTold } from '../feedback/failure-is-told';
import { ApiServerType } from '../gateway/api-server-type';
import { ZnApiService } from '../gateway/zn-api.service';
import { UsersService } from '../member/users.service';
import type { EventChannel, EventFields, PlatformEvent } from './platform-event';

/** Records what people do, for the platform's analytics. Never waits, never fails. */
@Service()
export class EventLogService {
  private readonly znApiService = inject(ZnApiService);
  private readonly environment = inject(ZnEnvironment);
  private readonly usersService = inject(UsersService);
  private readonly mobileService = inject(MobileService);
  private readonly enteredChannels = new Set<EventChannel>();

  log(channel: EventChannel, eventName: string, extraFields: EventFields = {}, isLanding = false): void {
    const event: PlatformEvent = {
      end: channel,
      event_name: eventName,
      extra_fields: {
        ...convertNames(extraFields),
        environment_name: this.environment.environmentName,
        device: this.mobileService.isMobileModeOn() ? 'mobile' : 'desktop',
      },
      platform_id: this.znApiService.hdrHorizontalId,
      user_id: this.usersService.currentUser()?.id ?? null,
    };
    const path = isLanding ? '/platform-event/landing' : '/platform-event';
    this.znApiService.post(path, event, undefined, ApiServerType.backgroundServerUrl, true, true).subscribe({
      error: failureIsTold,
    });
  }

  /** Entering the portal and entering the administration count once each, until the page reloads. */
  logUserEntry(channel: EventChannel, extraFields: EventFields = {}): void {
    if (!this.enteredChannels.has(channel)) {
      this.enteredChannels.add(channel);
      this.log(channel, 'enter_site', extraFields, true);
    }
  }
}

function convertNames({ target, type, status, ...others }: EventFields): EventFields {
  return {
    ...others,
    // Some pages know their group by its number.
    ...(others.group_id != null && { group_id: String(others.group_id) }),
    ...(target !== undefined && { target: typeof target === 'string' ? toSnakeCase(target) : target }),
    ...(type !== undefined && { type: typeof type === 'string' ? toSnakeCase(type) : type }),
    ...(status !== undefined && { status: status ? toSnakeCase(String(status)) : status }),
  };
}

function toSnakeCase(text: string): string {
  return text
    .replace(/(?!^)([A-Z])/g, ' $1')
    .toLowerCase()
    .replace(/\s+/g, '_');
}
