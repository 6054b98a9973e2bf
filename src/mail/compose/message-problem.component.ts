import { addAriaReferencedId } from '@angular/cdk/a11y';
import { afterRenderEffect, Component, computed, ElementRef, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MessageDraft } from './message-draft';
import type { MessageProblem } from './message-problems';

/** What is wrong with a field of a message. Stands right after the field, which screen readers then call wrong, too. */
@Component({
  selector: 'message-problem',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (problem(); as problem) {
      <p class="error" [id]="id()"><mat-icon class="i">warning</mat-icon>{{ problem.textKey | translate }}</p>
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
  protected readonly id = computed(() => `message-problem-${this.field()}`);

  constructor() {
    const place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      const field = place.previousElementSibling?.querySelector('input, select');
      if (field) {
        addAriaReferencedId(field, 'aria-describedby', this.id());
        field.setAttribute('aria-invalid', String(this.problem() !== undefined));
      }
    });
  }
}
