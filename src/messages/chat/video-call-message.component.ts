/*
 * Shows a call as an entry in the conversation, with a button that fits its state. The status and
 * the direction of the call decide the text, the name in it and the label of the button. The
 * component starts nothing by itself: it emits joined for a running call and called for one that
 * is over, and leaves the rest to its parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { VideoCall } from '../../calls/model/video-call';
import { VideoCallStatus } from '../../calls/model/video-call-status';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A video call in the conversation, with the way into it or to the next one. */
@Component({
  selector: 'video-call-message',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">videocam</mat-icon>
    <span>
      <span class="strong">{{ textKey() | translate: '' : [{ replace: '#FirstName#', with: name() }] }}</span>
      <time class="small soft">{{ shownTime() }}</time>
    </span>
    @if (callEnabled()) {
      @if (isRunning()) {
        <button class="btn" type="button" (click)="joined.emit()">{{ 'joinVideoChat' | translate }}</button>
      } @else {
        <button class="btn" type="button" (click)="called.emit()">
          {{ (isMissed() && isIncoming() ? 'callBack' : 'callAgain') | translate }}
        </button>
      }
    }
  `,
  styleUrl: './video-call-message.component.scss',
  host: { '[class.missed]': 'isMissed() && isIncoming()' },
})
export class VideoCallMessageComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly call = input.required<VideoCall>();
  readonly time = input.required<string>();
  /** First names. */
  readonly otherName = input.required<string>();
  readonly myName = input.required<string>();
  readonly isIncoming = input(false);
  /**
   * While this is false, neither button is rendered, not even for a running call.
   */
  readonly callEnabled = input(false);
  readonly joined = output();
  readonly called = output();

  protected readonly shownTime = computed(() => this.dateTimeService.displayByPlatformTimeFormat(this.time()));
  /**
   * Started and Active are treated alike, so both lead to the button for joining.
   */
  protected readonly isRunning = computed(() =>
    [VideoCallStatus.Started, VideoCallStatus.Active].includes(this.call().status),
  );
  protected readonly isMissed = computed(() => this.call().status === VideoCallStatus.DidNotAnswer);
  /**
   * A running call is worded by who started it: my name if it is outgoing, the other one's if it
   * is incoming. Once it is over, the text is about the other party in either direction, so an
   * unanswered outgoing call names them and not me.
   */
  protected readonly name = computed(() => (this.isRunning() && !this.isIncoming() ? this.myName() : this.otherName()));
  protected readonly textKey = computed(() => {
    if (this.isRunning()) {
      return 'hasStartedVideoChat';
    }
    if (this.isMissed()) {
      return this.isIncoming() ? 'youMissedAVideoChat' : 'userCouldNotAnswerYourCall';
    }
    // Whatever is neither running nor unanswered ends up here, so a status added later would read
    // as an ended call until it gets a case of its own.
    return 'callHasEnded';
  });
}
