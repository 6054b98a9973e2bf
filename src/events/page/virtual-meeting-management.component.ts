import { Component, computed, inject, input, linkedSignal, model, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import { SearchableZoomUsersService } from '../../shared/user-picker/searchable-zoom-users.service';
import { CopyToClipboardComponent } from '../../shared/widgets/copy-to-clipboard.component';
import type { ZoomMeeting } from '../model/zoom-meeting';
import { ZoomMeetingsService } from '../services/zoom-meetings.service';

/** The video meeting of an event: administrators of the platform set it up and host it, everybody else joins. */
@Component({
  selector: 'virtual-meeting-management',
  imports: [AutocompleteChipsExtendedComponent, CopyToClipboardComponent, MatIcon, ReactiveFormsModule, TranslatePipe],
  templateUrl: './virtual-meeting-management.component.html',
  styles: `
    :host:empty {
      display: none;
    }

    /* The link that it copies is out of sight. */
    zn-copy-to-clipboard {
      gap: 0;
    }
  `,
  host: { class: 'stack' },
})
export class VirtualMeetingManagementComponent {
  private readonly meetingsService = inject(ZoomMeetingsService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly isMobile = inject(MobileService).isMobileModeOn;
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly ask = injectAsk();

  /** The event's id. */
  readonly entityId = input.required<number>();
  readonly virtualMeeting = model.required<ZoomMeeting | null>();

  protected readonly zoomUsers = inject(SearchableZoomUsersService);
  protected readonly startMeetingUrl = computed(() => this.virtualMeeting()?.startUrl);
  protected readonly joinMeetingUrl = computed(() => this.virtualMeeting()?.joinUrl);
  private readonly isAdmin = computed(() => !!this.currentUser()?.isSchoolAdmin);
  private readonly integration = rxResource({
    params: () => (this.isAdmin() && !this.startMeetingUrl() ? true : undefined),
    stream: () => this.meetingsService.hasVideoIntegration(),
  });
  protected readonly canSetupZoomMeeting = computed(
    () => this.isAdmin() && (!!this.startMeetingUrl() || (this.integration.hasValue() && this.integration.value())),
  );
  protected readonly canJoinZoomMeeting = computed(() => !this.isAdmin() && !!this.joinMeetingUrl());

  /** Begins anew with each event, and with each meeting that comes or goes. */
  protected readonly setUpZoom = linkedSignal({
    source: () => ({ id: this.entityId(), hasMeeting: !!this.virtualMeeting() }),
    computation: ({ hasMeeting }) => hasMeeting,
  });
  protected readonly host = new FormControl<AutocompleteOption[]>([], { nonNullable: true });
  private readonly hosts = toSignal(this.host.valueChanges, { initialValue: [] });
  protected readonly zoomUserId = computed(() => this.hosts()[0]?.id);
  protected readonly isWaiting = signal(false);

  protected onCreateZoom(): void {
    const zoomUserId = String(this.zoomUserId());
    this.isWaiting.set(true);
    this.meetingsService
      .createZoomMeeting(this.entityId(), zoomUserId)
      .pipe(finalize(() => this.isWaiting.set(false)))
      .subscribe({
        next: (meeting) => {
          this.notices.tell('success');
          this.virtualMeeting.set(meeting);
          this.host.reset();
        },
        error: failureIsTold,
      });
  }

  /** With a meeting the switch stays on until the meeting is gone. */
  protected async onSetUpZoomChange(box: HTMLInputElement): Promise<void> {
    if (!this.virtualMeeting()) {
      this.setUpZoom.set(box.checked);
      return;
    }
    box.checked = true;
    const isSure = await this.ask({
      dialogTitleKey: 'areYouSureDeleteZoomTitle',
      dialogContentKey: 'areYouSureDeleteZoomContent',
      approveButtonTextKey: 'yesTurnOffCapitals',
      cancelButtonTextKey: 'noKeepEventCapitals',
      isWarning: true,
    });
    if (isSure) {
      this.delete();
    }
  }

  protected log(eventName: 'zoom_click_go_live' | 'zoom_click_join_event_view'): void {
    this.eventLogService.log('userend', eventName, {
      type: this.isMobile() ? 'mobile' : 'desktop',
      target: String(this.entityId()),
    });
  }

  private delete(): void {
    this.meetingsService.deleteZoomMeeting(this.entityId()).subscribe({
      next: () => {
        this.notices.tell('deleted');
        this.virtualMeeting.set(null);
      },
      error: failureIsTold,
    });
  }
}
