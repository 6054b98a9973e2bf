/*
 * A small dialog around one fixed message, with a drawing of a letter above it on request. It asks
 * for no file itself: the parent opens it through `shouldShow` and hears of its closing through
 * `dialogClose`.
 */
import { Component, input, model, output } from '@angular/core';
import { DialogComponent } from '../dialogs/dialog.component';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Tells that a file that was asked for will come by e-mail. */
@Component({
  selector: 'zn-download-prepop-users-dialog',
  imports: [DialogComponent, TranslatePipe],
  template: `
    <zn-dialog closeBtnTitle="ok" [smallSize]="true" [(shouldShow)]="shouldShow" (dialogClose)="dialogClose.emit()">
      @if (showIcon()) {
        <svg aria-hidden="true" id="Illustration_Mail-Sent_100px" viewBox="0 0 100 100">
          <circle class="disc" cx="50" cy="50" r="50" />
          <path class="line" d="M12 42h12M8 51h14M14 60h10" />
          <rect class="paper" height="34" rx="3" width="48" x="30" y="34" />
          <path class="line" d="m31 36 23 19 23-19" />
          <circle class="badge" cx="78" cy="31" r="12" />
          <path class="tick" d="m72 31 4 4 8-8" />
        </svg>
      }
      <p>{{ 'FileWillBeSentByEmail' | translate }}</p>
    </zn-dialog>
  `,
  styles: `
    svg {
      display: block;
      inline-size: 100px;
      margin: 0 auto var(--s-4);
      fill: none;
      stroke-width: 2.5;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    .disc {
      fill: var(--sunken);
    }

    .line {
      stroke: var(--text-soft);
    }

    .paper {
      fill: var(--surface);
      stroke: var(--text-soft);
    }

    .badge {
      fill: var(--ok);
    }

    .tick {
      stroke: var(--surface);
    }
  `,
})
export class DownloadPrepopUsersDialogComponent {
  /**
   * Bound both ways to the inner dialog, so a close in there sets this back to false and reaches a
   * parent that binds it both ways.
   */
  readonly shouldShow = model(false);
  readonly showIcon = input(false);
  /**
   * Passes on the inner dialog's own event, for a parent that has something to do after the
   * closing.
   */
  readonly dialogClose = output();
}
