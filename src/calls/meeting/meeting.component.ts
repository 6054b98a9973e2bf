import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, output, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { JitsiMeetApi, type MeetingClient, type MeetingEvents } from './jitsi-meet-api';

/** Addresses that issue the tokens for the meeting service. */
const tokenAddresses = {
  messaging: '/private-messages/video-chat/token',
  groups: '/groups/video-chat/token',
};

/** A meeting of the outside meeting service, entered as soon as it is on the page and left with it. */
@Component({
  selector: 'zn-meeting',
  imports: [TranslatePipe],
  template: `
    @if (hasFailed()) {
      <div class="empty" role="alert">
        <p>{{ 'videoChat_CouldNotOpen' | translate }}</p>
        <button class="btn" type="button" (click)="open()">{{ 'refresh' | translate }}</button>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      block-size: 100%;
    }
  `,
  host: { '(window:pagehide)': 'end()' },
})
export class MeetingComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly znApiService = inject(ZnApiService);
  private readonly jitsiMeetApi = inject(JitsiMeetApi);
  private readonly pwaService = inject(PwaService);
  private client?: MeetingClient;
  private isOver = false;
  private otherCount = 0;

  readonly roomId = input.required<string>();
  readonly kind = input.required<keyof typeof tokenAddresses>();
  /** This member is in. */
  readonly joined = output();
  readonly participantJoined = output();
  /** Everybody else has gone. */
  readonly leftAlone = output();
  readonly cameraChanged = output<boolean>();
  /** This member has hung up, or was thrown out. */
  readonly left = output();

  protected readonly hasFailed = signal(false);

  constructor() {
    afterNextRender(() => {
      void this.open();
      void this.pwaService.keepAwake();
    });
    const destroyRef = inject(DestroyRef);
    destroyRef.onDestroy(() => this.end());
    // A call ends with the page. One that could not be opened holds nobody.
    destroyRef.onDestroy(inject(UnsavedChangesService).watch(() => this.client !== undefined && !this.isOver));
  }

  protected async open(): Promise<void> {
    this.hasFailed.set(false);
    try {
      const access = await firstValueFrom(
        this.znApiService.get<{ appId: string; token: string }>(tokenAddresses[this.kind()]),
      );
      const client = await this.jitsiMeetApi.createApi(this.roomId(), this.element, access);
      if (this.isOver) {
        client.dispose();
        return;
      }
      this.client = client;
    } catch {
      this.hasFailed.set(true);
      return;
    }
    this.listen('videoConferenceJoined', () => this.joined.emit());
    this.listen('participantJoined', () => {
      this.otherCount++;
      this.participantJoined.emit();
    });
    this.listen('participantLeft', () => --this.otherCount === 0 && this.leftAlone.emit());
    this.listen('videoAvailabilityChanged', ({ available }) => this.cameraChanged.emit(available));
    // The event also comes, without a word, for a meeting that was never entered.
    this.listen('videoConferenceLeft', (data) => data && Object.keys(data).length && this.left.emit());
  }

  /** What the client says while it closes concerns nobody. */
  private listen<K extends keyof MeetingEvents>(name: K, handle: (data: MeetingEvents[K]) => void): void {
    this.client!.addEventListener(name, (data) => {
      if (!this.isOver) {
        handle(data);
      }
    });
  }

  protected end(): void {
    if (!this.isOver) {
      this.isOver = true;
      this.client?.executeCommand('hangup');
      this.client?.dispose();
      void this.pwaService.releaseWakeLock();
    }
  }
}
