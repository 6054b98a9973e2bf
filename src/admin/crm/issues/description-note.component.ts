/*
 * Shows up to two paragraphs, each behind its own condition: the description when it is not empty,
 * and a labelled note when hadPleaseNote is set. Both texts appear as they come, so callers
 * translate them first.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** A line that explains, and one that asks for attention. */
@Component({
  selector: 'zn-description-note',
  imports: [TranslatePipe],
  template: `
    @if (description()) {
      <p>{{ description() }}</p>
    }
    @if (hadPleaseNote()) {
      <p class="note" [class.line]="isPleaseNoteSameRow()">
        <span class="label">* {{ 'PleaseNote' | translate }}</span>
        <span [class.below]="!isPleaseNoteSameRow()">{{ pleaseNoteDescription() }}</span>
      </p>
    }
  `,
  styles: `
    .note {
      font-style: italic;
    }

    .label {
      color: var(--primary-ink);
    }

    .below {
      display: block;
      padding-inline-start: var(--s-1);
    }
  `,
})
export class DescriptionNoteComponent {
  readonly description = input('');
  readonly hadPleaseNote = input(false);
  /**
   * Shown only while hadPleaseNote is true: a text alone brings up no note.
   */
  readonly pleaseNoteDescription = input('');
  /** The label stands before the text, not above it. */
  readonly isPleaseNoteSameRow = input(false);
}
