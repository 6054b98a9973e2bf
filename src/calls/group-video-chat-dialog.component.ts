import { Component, inject, input, linkedSignal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Store } from '@ngrx/store';
import { AppActions } from '../core/app-state/app.actions';
import { FloatingDialogComponent } from '../shared/dialogs/floating-dialog.component';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { MeetingComponent } from './meeting/meeting.component';

/** A group's call. It goes on while the member moves through the client. */
@Component({
  selector: 'group-video-chat-dialog',
  imports: [FloatingDialogComponent, MatIcon, MeetingComponent, TranslatePipe],
  template: `
    <!-- Another group's call may follow at once, and is a meeting of its own. -->
    @for (id of [roomId()]; track id) {
      <zn-floating-dialog>
        @if (!hasJoined()) {
          <button
            class="icon-btn"
            id="groupVideoChatCloseButton"
            type="button"
            [attr.aria-label]="'close' | translate"
            (click)="leave()"
          >
            <mat-icon class="i">close</mat-icon>
          </button>
        }
        <zn-meeting kind="groups" [roomId]="id" (joined)="hasJoined.set(true)" (left)="leave()" />
      </zn-floating-dialog>
    }
  `,
  styles: `
    .icon-btn {
      position: absolute;
      z-index: 2;
      inset-block-start: var(--s-2);
      inset-inline-end: var(--s-2);
      background: var(--surface);
    }
  `,
  host: { '(window:pagehide)': 'leave()' },
})
export class GroupVideoChatDialogComponent {
  private readonly store = inject(Store);

  readonly roomId = input.required<string>();
  /** From then on only the meeting's own button ends the call. */
  protected readonly hasJoined = linkedSignal({ source: this.roomId, computation: () => false });

  protected leave(): void {
    this.store.dispatch(AppActions.groupVideoChatLeave({ roomId: this.roomId() }));
  }
}
