import { afterNextRender, Component, inject, Injector, input, output, signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';
import { focusFirstError } from './focus-first-error';

/**
 * Saves a long page from the lower edge of the window. While something is wrong it says what, leads to the first wrong
 * field, and lets the page save nothing. Stands last in the form; further buttons go inside.
 */
@Component({
  selector: 'zn-save-bar',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (errors().length && form().invalid) {
      <p class="error" role="alert"><mat-icon class="i small">error_outline</mat-icon>{{ errors().join(', ') }}</p>
    } @else {
      <span></span>
    }
    <ng-content />
    <button type="button" class="btn primary" [disabled]="isSaving()" (click)="submit($event)">
      {{ textKey() | translate }}
    </button>
  `,
  host: { class: 'save-bar' },
})
export class SaveBarComponent {
  private readonly injector = inject(Injector);

  readonly form = input.required<AbstractControl>();
  readonly isSaving = input(false);
  readonly textKey = input('save');
  readonly save = output();

  protected readonly errors = signal<readonly string[]>([]);

  protected submit({ target }: Event): void {
    if (this.form().valid) {
      this.save.emit();
      return;
    }
    this.form().markAllAsTouched();
    const page = (target as HTMLElement).closest('form')!;
    afterNextRender(
      () => {
        const told = [...page.querySelectorAll<HTMLElement>('mat-error, .error')].filter(
          (error) => error.getClientRects().length,
        );
        this.errors.set([...new Set(told.map(wordsOf).filter(Boolean))]);
        focusFirstError(page);
      },
      { injector: this.injector },
    );
  }
}

/** Without the name of its icon. */
function wordsOf(error: HTMLElement): string {
  const copy = error.cloneNode(true) as HTMLElement;
  copy.querySelector('mat-icon')?.remove();
  return copy.textContent.trim();
}
