/*
 * Tracks focus and blur in a signal, from which the placeholder attribute is computed.
 */
import { Directive, computed, input, signal } from '@angular/core';

/** Hides a field's placeholder while the member types in it. */
@Directive({
  selector: '[dynamicPlaceholder]',
  host: {
    '[attr.placeholder]': 'placeholder()',
    '(focus)': 'hasFocus.set(true)',
    '(blur)': 'hasFocus.set(false)',
  },
})
export class DynamicPlaceholderDirective {
  readonly dynamicPlaceholder = input<string | null>();

  protected readonly hasFocus = signal(false);
  /**
   * Null makes Angular remove the attribute; on blur the current text comes back.
   */
  protected readonly placeholder = computed(() => (this.hasFocus() ? null : this.dynamicPlaceholder()));
}
