import { Directive, ElementRef, inject, input } from '@angular/core';

/** Disables a button with its first click. The screen's own binding of its disabled state enables it again. */
@Directive({ selector: '[znDisableMultipleClicks]', host: { '(click)': 'disable()' } })
export class DisableMultipleClicksDirective {
  private readonly button = inject<ElementRef<HTMLButtonElement>>(ElementRef).nativeElement;

  readonly canDisableMultipleClicks = input(true);

  protected disable(): void {
    if (!this.canDisableMultipleClicks()) {
      return;
    }
    if (this.button.type === 'submit' && this.button.form) {
      // A button that is disabled during its own click does not submit its form.
      setTimeout(() => (this.button.disabled = true));
    } else {
      this.button.disabled = true;
    }
  }
}
