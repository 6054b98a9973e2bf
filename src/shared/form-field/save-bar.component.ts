import {
  afterEveryRender,
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { isHeld } from '../../core/saving/hold';
import { TranslatePipe } from '../pipes/translate.pipe';
import { focusFirstError } from './focus-first-error';

/**
 * Saves a long page from the lower edge of the window. Asked to save what is wrong it saves nothing, leads to the first
 * wrong field, and says what is still to be mended. Stands last in the form; further buttons go inside.
 */
@Component({
  selector: 'zn-save-bar',
  imports: [MatIcon, TranslatePipe],
  template: `
    @if (errors()) {
      <p class="error" role="alert">
        <mat-icon class="i small">error_outline</mat-icon><span class="cut2">{{ errors() }}</span>
      </p>
    } @else {
      <span></span>
    }
    <ng-content />
    <button
      type="button"
      class="btn primary"
      [attr.id]="buttonId()"
      [disabled]="isBusy()"
      [title]="isWrong() ? ('completeMandatoryFieldsTooltip' | translate) : ''"
      (click)="submit()"
    >
      @if (isSaving()) {
        <span class="spin"></span>
      }
      {{ textKey() | translate }}
    </button>
  `,
  host: { class: 'save-bar' },
})
export class SaveBarComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly currentNavigation = inject(Router).currentNavigation;

  readonly form = input.required<AbstractControl>();
  readonly isSaving = input(false);
  readonly textKey = input('save');
  readonly buttonId = input<string>();
  readonly save = output();

  /** What was saved may lead to another page, which takes a moment to come. */
  protected readonly isBusy = computed(
    () => this.isSaving() || isHeld(this.form()) || this.currentNavigation() !== null,
  );
  protected readonly isWrong = signal(false);
  protected readonly errors = signal('');
  private isRefused = false;
  /** The page says that it saves, but the button does not show it yet. */
  private isSent = false;

  constructor() {
    afterEveryRender(() => {
      this.isSent = false;
      this.isWrong.set(this.form().invalid);
      if (this.isRefused) {
        this.errors.set(this.isWrong() ? this.toldErrors() : '');
      }
    });
  }

  protected submit(): void {
    // A press that leaves a field may begin what the form waits for, before the button shows it.
    if (isHeld(this.form())) {
      return;
    }
    if (this.form().valid) {
      if (!this.isSent) {
        this.isSent = true;
        this.save.emit();
      }
      return;
    }
    // A form of which something was touched before would not tell that now all of it is.
    this.form().markAsUntouched();
    this.form().markAllAsTouched();
    this.isRefused = true;
    afterNextRender(() => focusFirstError(this.host.closest('form')!), { injector: this.injector });
  }

  /** What the fields say for themselves. */
  private toldErrors(): string {
    const errors = [...this.host.closest('form')!.querySelectorAll<HTMLElement>('mat-error, .error')]
      .filter((error) => !this.host.contains(error) && error.getClientRects().length)
      .map(wordsOf);
    return [...new Set(errors.filter(Boolean))].join(', ');
  }
}

/** Without the name of its icon. */
function wordsOf(error: HTMLElement): string {
  const copy = error.cloneNode(true) as HTMLElement;
  copy.querySelector('mat-icon')?.remove();
  return copy.textContent.trim();
}
