import { Directive, signal } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';

/** How the kit's own controls talk to the form around them. `T` is what the form gets. */
@Directive()
export abstract class ValueAccessor<T> implements ControlValueAccessor {
  /** The form has switched the control off. */
  protected readonly isDisabled = signal(false);
  protected report: (value: T) => void = () => undefined;
  protected reportTouched: () => void = () => undefined;

  abstract writeValue(value: unknown): void;

  registerOnChange(report: (value: T) => void): void {
    this.report = report;
  }

  registerOnTouched(report: () => void): void {
    this.reportTouched = report;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }
}
