/*
 * Passes a title, a text and a progress bar on to `zn-dialog`, without its controls section. No
 * button or event is added here; `shouldShow` is bound both ways and carries the opening and
 * closing.
 */
import { Component, input, model } from '@angular/core';
import { MatProgressBar, type ProgressBarMode } from '@angular/material/progress-bar';
import { DialogComponent } from './dialog.component';

/** Tells that a long operation is running. */
@Component({
  selector: 'zn-progress-bar-dialog',
  imports: [DialogComponent, MatProgressBar],
  template: `
    <zn-dialog [title]="title()" [hasControlsSection]="false" [(shouldShow)]="shouldShow">
      <p>{{ text() }}</p>
      <mat-progress-bar [mode]="progressMode()" [attr.aria-label]="text() || title()" />
    </zn-dialog>
  `,
})
export class ProgressBarDialogComponent {
  readonly title = input<string>();
  readonly text = input<string>();
  /**
   * No value is handed to the bar, so a mode that measures progress would stand at zero.
   */
  readonly progressMode = input<ProgressBarMode>('query');
  readonly shouldShow = model(false);
}
