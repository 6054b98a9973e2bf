import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** Marks a post that stays on top of its feed. */
@Component({
  selector: 'pinned-post',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (isPinned()) {
      <mat-icon class="i small">push_pin</mat-icon>{{ 'pinnedPost' | translate }}
    }
  `,
  styles: ':host { display: contents; }',
})
export class PinnedPostComponent {
  readonly isPinned = input<boolean | null>(false);
}
