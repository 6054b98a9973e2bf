import { OverlayContainer } from '@angular/cdk/overlay';
import { afterRenderEffect, Component, effect, type ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectGroupVideoChatRoomId } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MessagesEvent } from '../model/video-call';
import { RINGING_TIME, VideoCallStatus } from '../model/video-call-status';
import { videoCallsFeature } from '../video-calls-state';
import { VideoCallsActions } from '../video-calls.actions';
import { leadToNotice } from './lead-to-notice';

/** Somebody calls: the notice under the header, on every page. */
@Component({
  selector: 'jitsi-notification',
  imports: [AvatarComponent, MatIcon, TranslatePipe],
  template: `
    @if (notification(); as call) {
      <section
        #notice
        class="ringing"
        popover="manual"
        role="alertdialog"
        [attr.aria-label]="'videoChat_IncomingCall' | translate"
      >
        <zn-avatar class="l" alt="" [imgSrc]="call.senderPhotoUrl" />
        <p role="alert">
          <span class="small soft">{{ 'videoChat_IncomingCall' | translate }}</span>
          <b class="strong"
            ><bdi>{{ call.senderName }}</bdi> {{ 'videoChat_IsCallingYou' | translate }}</b
          >
        </p>
        <button class="icon-btn" type="button" [attr.aria-label]="'close' | translate" (click)="handleClose()">
          <mat-icon class="i">close</mat-icon>
        </button>
        <div class="line">
          <button class="btn danger" type="button" (click)="handleReject(call)">{{ 'decline' | translate }}</button>
          <button class="btn primary" type="button" (click)="handleAccept(call)">
            <mat-icon class="i">call</mat-icon>{{ (isInCall() ? 'hangUpAndAccept' : 'accept') | translate }}
          </button>
        </div>
      </section>
    }
  `,
  styleUrl: './jitsi-notification.component.scss',
})
export class JitsiNotificationComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  private readonly notice = viewChild<ElementRef<HTMLElement>>('notice');
  protected readonly notification = this.store.selectSignal(videoCallsFeature.selectMessageNotification);
  protected readonly isInCall = this.store.selectSignal(videoCallsFeature.selectIsInCall);
  private readonly groupRoomId = this.store.selectSignal(selectGroupVideoChatRoomId);

  constructor() {
    // The caller may have gone without a word.
    effect((onCleanup) => {
      const call = this.notification();
      if (call) {
        const timer = setTimeout(() => this.handleReject(call), RINGING_TIME);
        onCleanup(() => clearTimeout(timer));
      }
    });
    const layer = inject(OverlayContainer);
    const lastDialog = toSignal(inject(MatDialog).afterOpened);
    afterRenderEffect((onCleanup) => {
      // What comes last lies on top: above the window of a running call, and above each dialog.
      lastDialog();
      const notice = this.notice()?.nativeElement;
      if (notice) {
        // An open dialog hides from screen readers what is not in its layer.
        layer.getContainerElement().append(notice);
        notice.showPopover?.();
        const end = leadToNotice(notice);
        onCleanup(() => {
          end();
          notice.remove();
        });
      }
    });
  }

  protected handleClose(): void {
    this.store.dispatch(VideoCallsActions.ignoreCall());
  }

  protected async handleAccept(call: MessagesEvent): Promise<void> {
    const { senderId, callId } = call;
    const isThere = await this.router.navigate(['/messages', senderId], { queryParams: { cid: callId } });
    // Whoever has something unsaved may stay where they are: then it rings on.
    if (isThere === false || this.notification() !== call) {
      return;
    }
    const groupRoomId = this.groupRoomId();
    if (groupRoomId) {
      this.store.dispatch(AppActions.groupVideoChatLeave({ roomId: groupRoomId }));
    } else if (this.isInCall()) {
      this.store.dispatch(VideoCallsActions.updateCallStatus({ status: VideoCallStatus.Ended }));
    }
    this.store.dispatch(VideoCallsActions.acceptCall({ callId: callId! }));
  }

  protected handleReject(notification: MessagesEvent): void {
    this.store.dispatch(VideoCallsActions.declineCall({ notification }));
  }
}
