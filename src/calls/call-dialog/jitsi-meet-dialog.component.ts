import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { UsersService } from '../../core/member/users.service';
import { RunningCalls } from '../../core/sign-in/running-calls.service';
import { FloatingDialogComponent } from '../../shared/dialogs/floating-dialog.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MeetingComponent } from '../meeting/meeting.component';
import { CameraStatus } from '../model/camera-status';
import { RINGING_TIME, VideoCallStatus } from '../model/video-call-status';
import { type CallView, videoCallsFeature } from '../video-calls-state';
import { VideoCallsActions } from '../video-calls.actions';

/** There is one such call at a time, and it may begin before its room is known. */
const ONE_TO_ONE = 'one-to-one';

/** The window of a call with another member, from the question whether to start it to its end. */
@Component({
  selector: 'jitsi-meet-dialog',
  imports: [AvatarComponent, FloatingDialogComponent, MatIcon, MeetingComponent, TranslatePipe],
  templateUrl: './jitsi-meet-dialog.component.html',
  styleUrl: './jitsi-meet-dialog.component.scss',
})
export class JitsiMeetDialogComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly currentUser = inject(UsersService).currentUser;

  private readonly window = viewChild<ElementRef<HTMLElement>>('window');
  private readonly view = this.store.selectSignal(videoCallsFeature.selectView);
  private readonly isAnswerAwaited = this.store.selectSignal(videoCallsFeature.selectIsAnswerAwaited);
  protected readonly state = this.store.selectSignal(videoCallsFeature.selectVideoCallsState);
  /** How a call can end. */
  protected readonly endings: Partial<Record<CallView, string>> = {
    ended: 'callHasEnded',
    left: 'hasLeftTheCall',
    notAnswered: 'userCouldNotAnswerYourCall',
  };
  /** From then on only the meeting's own button ends the call. */
  protected readonly hasJoined = signal(false);
  protected readonly firstName = computed(() => [{ replace: '#FirstName#', with: this.state().otherUser!.firstName }]);
  private cameraStatus = CameraStatus.On;

  constructor() {
    effect((onCleanup) => {
      if (this.isAnswerAwaited()) {
        const timer = setTimeout(() => this.updateStatus(VideoCallStatus.DidNotAnswer), RINGING_TIME);
        onCleanup(() => clearTimeout(timer));
      }
    });
    const runningCalls = inject(RunningCalls);
    effect(() => {
      if (this.view() === 'meeting') {
        runningCalls.add(ONE_TO_ONE, () => of(this.leave()));
      } else {
        this.hasJoined.set(false);
        this.cameraStatus = CameraStatus.On;
      }
    });
    afterRenderEffect({
      // After the window has come up. An end that comes by itself takes the focus from nobody.
      read: () => {
        const view = this.view();
        if (view && !this.endings[view]) {
          this.window()?.nativeElement.focus();
        }
      },
    });
  }

  protected start(): void {
    const { otherUser, scheduledMeetingId } = this.state();
    const ids = [otherUser!.id, this.currentUser()!.id, ObjectHelper.generateUniqueId()];
    this.store.dispatch(VideoCallsActions.startCall({ roomId: scheduledMeetingId ?? ids.join('-') }));
  }

  protected join(): void {
    this.store.dispatch(VideoCallsActions.joinMeeting());
  }

  /** The address of the meeting that is over would offer its room again. */
  protected startAnew(): void {
    const otherUser = this.state().otherUser!;
    void this.router.navigate(['/messages', otherUser.id]);
    this.store.dispatch(VideoCallsActions.offerCall({ otherUser }));
  }

  protected goToMessages(): void {
    void this.router.navigate(['/messages', this.state().otherUser!.id]);
    this.close();
  }

  protected markActive(): void {
    this.updateStatus(VideoCallStatus.Active);
  }

  protected markEnded(): void {
    this.updateStatus(VideoCallStatus.Ended);
  }

  /** The other one's browser may have gone without a word to the back end. */
  protected markLeftAlone(): void {
    this.markEnded();
    this.store.dispatch(VideoCallsActions.callEnded({ status: VideoCallStatus.Ended }));
  }

  /** Whichever way the member goes, the other one learns of it. */
  protected leave(): void {
    if (this.view() === 'meeting') {
      this.markEnded();
    }
  }

  /** A camera that stays on is not worth a word; one that was off for a while is told once. */
  protected watchCamera(isOn: boolean): void {
    const hasStayedOn = isOn && this.cameraStatus === CameraStatus.On;
    if (!hasStayedOn && this.cameraStatus !== CameraStatus.LimitedTimeOnly) {
      this.cameraStatus = isOn ? CameraStatus.LimitedTimeOnly : CameraStatus.Off;
      this.store.dispatch(VideoCallsActions.updateCameraStatus({ status: this.cameraStatus }));
    }
  }

  protected close(): void {
    this.leave();
    this.store.dispatch(VideoCallsActions.closeCall());
  }

  private updateStatus(status: VideoCallStatus): void {
    this.store.dispatch(VideoCallsActions.updateCallStatus({ status }));
  }
}
