import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MessageDraft } from './message-draft';
import type { MessageProblem } from './message-problems';

/** What is wrong with a field of a message. Stands right after the field. */
@Component({
  selector: 'message-problem',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (problem(); as problem) {
      <p class="error"><mat-icon class="i">warning</mat-icon>{{ problem.textKey | translate }}</p>
    }
  `,
  styles: `
    /* Without a problem there is no gap either. */
    :host {
      display: contents;
    }

    .error {
      margin-block-start: calc(-1 * var(--s-3));
    }
  `,
})
export class MessageProblemComponent {
  private readonly draft = inject(MessageDraft);

  readonly field = input.required<MessageProblem['field']>();

  protected readonly problem = computed(() => this.draft.problems().find(({ field }) => field === this.field()));
}
