import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MessagesEvent } from '../model/video-call';
import { videoCallsFeature } from '../video-calls-state';
import { VideoCallsActions } from '../video-calls.actions';

/** Somebody calls: the notice under the header, on every page. */
@Component({
  selector: 'jitsi-notification',
  imports: [AvatarComponent, MatIcon, TranslatePipe],
  template: `
    @if (notification(); as call) {
      <section class="ringing" role="alertdialog" [attr.aria-label]="'videoChat_IncomingCall' | translate">
        <zn-avatar class="l" alt="" [imgSrc]="call.senderPhotoUrl" />
        <p>
          <span class="small soft">{{ 'videoChat_IncomingCall' | translate }}</span>
          <b class="strong" dir="auto">{{ call.senderName }} {{ 'videoChat_IsCallingYou' | translate }}</b>
        </p>
        <button class="icon-btn" type="button" [attr.aria-label]="'close' | translate" (click)="handleClose()">
          <mat-icon class="i">close</mat-icon>
        </button>
        <div class="line">
          <button class="btn danger" type="button" (click)="handleReject(call)">{{ 'decline' | translate }}</button>
          <button class="btn primary" type="button" (click)="handleAccept(call)">
            <mat-icon class="i">call</mat-icon>{{ 'accept' | translate }}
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

  protected readonly notification = this.store.selectSignal(videoCallsFeature.selectMessageNotification);

  protected handleClose(): void {
    this.store.dispatch(VideoCallsActions.setMessageNotification({ notification: null }));
  }

  protected handleAccept({ senderId, callId }: MessagesEvent): void {
    this.handleClose();
    void this.router.navigate(['/messages', senderId], { queryParams: { cid: callId } });
  }

  protected handleReject(notification: MessagesEvent): void {
    this.store.dispatch(VideoCallsActions.declineCall({ notification }));
  }
}
