/*
 * Turns the text of a place field into a location for the form. A chosen place becomes the value,
 * while mere typing changes the shown text and leaves the value as it was. Validation compares the
 * two, so a text that does not match the value's address is an error until a place is chosen or
 * the field is cleared.
 */
import { Component, input, output, signal } from '@angular/core';
import {
  type AbstractControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import type { PlatformLocation } from '../../core/google/platform-location';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { type ChosenPlace, PlaceFieldComponent } from '../../shared/location/place-field.component';

/** Where a job is. A text that is no place makes the control invalid. */
@Component({
  selector: 'job-location',
  imports: [PlaceFieldComponent],
  template: `
    <zn-place-field
      [disabled]="isDisabled()"
      [forFilter]="forFilter()"
      [text]="text()"
      (cleared)="change(null)"
      (placeChosen)="choose($event)"
      (textChange)="type($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: JobLocationComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: JobLocationComponent, multi: true },
  ],
})
export class JobLocationComponent extends ValueAccessor<PlatformLocation | null> implements Validator {
  /** Accept cities, states and countries only. */
  readonly forFilter = input(false);
  /** A place was chosen, or the field was emptied; not when the form sets one. */
  readonly onLocationChanged = output<PlatformLocation | null>();

  protected readonly text = signal('');
  private location: PlatformLocation | null = null;
  private validateAgain = (): void => undefined;

  writeValue(location: PlatformLocation | null): void {
    this.location = location;
    this.text.set(location?.formattedAddress ?? '');
  }

  /**
   * With the value Bern, the text Bern passes and Ber gives unknownPlace. An empty text passes
   * when there is no value, so this check does not demand a place.
   */
  validate({ value }: AbstractControl<PlatformLocation | null>): ValidationErrors | null {
    return this.text().trim() === (value?.formattedAddress ?? '').trim() ? null : { unknownPlace: true };
  }

  registerOnValidatorChange(validateAgain: () => void): void {
    this.validateAgain = validateAgain;
  }

  protected type(text: string): void {
    this.text.set(text);
    // The value did not change, so the form would not validate by itself.
    this.validateAgain();
  }

  /**
   * A place without an id gets 0, and missing coordinates become 0 too.
   */
  protected choose({ lat = 0, lng = 0, ...place }: ChosenPlace): void {
    this.change({ id: 0, ...place, lat, lng });
  }

  protected change(location: PlatformLocation | null): void {
    // A field that was empty all along has not changed.
    if (location || this.location) {
      // The text is set before the report, so that a validation set off by it compares the new
      // text with the new value.
      this.writeValue(location);
      this.report(location);
      this.onLocationChanged.emit(location);
    }
  }
}
