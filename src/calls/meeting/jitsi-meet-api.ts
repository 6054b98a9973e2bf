import { inject, Service } from '@angular/core';
import { ScriptLoader } from '../../core/browser/script-loader';
import { AppConstants } from '../../core/environment/app-constants';

export interface MeetingEvents {
  participantJoined: unknown;
  participantLeft: unknown;
  videoAvailabilityChanged: { available: boolean };
  videoConferenceJoined: unknown;
  /** Without data when the meeting could not be entered. */
  videoConferenceLeft: object | undefined;
}

/** The meeting service's client, in a frame of its own. */
export interface MeetingClient {
  addEventListener<K extends keyof MeetingEvents>(name: K, handle: (data: MeetingEvents[K]) => void): void;
  executeCommand(command: 'hangup'): void;
  dispose(): void;
}

interface MeetingOptions {
  roomName: string;
  /** Issued by the back end. */
  jwt: string;
  parentNode: HTMLElement;
  interfaceConfigOverwrite: { TOOLBAR_BUTTONS: readonly string[] };
  configOverwrite: { disableDeepLinking: boolean };
}

/** What the meeting service's script puts on the page. */
const vendor = globalThis as { openMeeting?: (domain: string, options: MeetingOptions) => MeetingClient };

const TOOLBAR_BUTTONS = [
  'microphone',
  'camera',
  'desktop',
  'fullscreen',
  'hangup',
  'recording',
  'videobackgroundblur',
  'settings',
];

/** Opens meetings of the outside meeting service. Its script loads with the first one. */
@Service()
export class JitsiMeetApi {
  private readonly scriptLoader = inject(ScriptLoader);

  async createApi(
    roomId: string,
    element: HTMLElement,
    { appId, token }: { appId: string; token: string },
  ): Promise<MeetingClient> {
    await this.scriptLoader.load(AppConstants.meetingScriptUrl);
    return vendor.openMeeting!(AppConstants.jitsiDomain, {
      roomName: `${appId}/${roomId}`,
      jwt: token,
      parentNode: element,
      interfaceConfigOverwrite: { TOOLBAR_BUTTONS },
      configOverwrite: { disableDeepLinking: true },
    });
  }
}
