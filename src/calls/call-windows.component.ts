import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectGroupVideoChatRoomId } from '../core/app-state/app-state';
import { JitsiMeetDialogComponent } from './call-dialog/jitsi-meet-dialog.component';
import { GroupVideoChatDialogComponent } from './group-video-chat-dialog.component';

/** The windows of calls. They lie over every page, and stay while the member moves through the client. */
@Component({
  selector: 'zn-call-windows',
  imports: [GroupVideoChatDialogComponent, JitsiMeetDialogComponent],
  template: `
    <jitsi-meet-dialog />
    @if (groupRoomId(); as roomId) {
      <group-video-chat-dialog [roomId]="roomId" />
    }
  `,
})
export class CallWindowsComponent {
  protected readonly groupRoomId = inject(Store).selectSignal(selectGroupVideoChatRoomId);
}
