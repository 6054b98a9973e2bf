import { Component, DestroyRef, inject, input, output, signal, type OnInit } from '@angular/core';
import {
  type AbstractControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { ValueAccessor } from '../form-field/value-accessor';
import type { LocationRecord } from './location-record';
import { PlaceFieldComponent, type ChosenPlace } from './place-field.component';

/** Address field with suggestions; its value is the chosen place. */
@Component({
  selector: 'zn-location',
  imports: [PlaceFieldComponent],
  template: `
    <zn-place-field
      [placeholder]="placeholder()"
      [iconName]="iconName()"
      [forFilter]="forFilter()"
      [required]="required()"
      [disabled]="isDisabled()"
      [touched]="markAsTouched() || touched()"
      [text]="text()"
      (placeChosen)="choose($event)"
      (cleared)="initializeLocation()"
      (textChange)="type($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: LocationComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: LocationComponent, multi: true },
  ],
})
export class LocationComponent extends ValueAccessor<LocationRecord> implements OnInit, Validator {
  /** A translation key. */
  readonly placeholder = input('location');
  readonly iconName = input<string | null>('');
  /** Accept cities, states and countries only. */
  readonly forFilter = input(false);
  readonly required = input(false);
  readonly markAsTouched = input(false);
  readonly touched = input<boolean>();

  readonly onLocationChanged = output<LocationRecord>();

  protected readonly text = signal('');

  /** The text is not, or not yet, the place that the form has. */
  private isTyped = false;
  private control?: AbstractControl;

  static buildFormattedAddress({ country, state, city, street, streetNumber }: LocationRecord): string {
    const parts = [country, state, city, street].filter(Boolean).map((part) => `${part}, `);
    return parts.join('') + (streetNumber ?? '');
  }

  constructor() {
    super();
    // A form that outlives the field must not be held up by a text that nobody sees any more.
    inject(DestroyRef).onDestroy(() => this.control?.updateValueAndValidity({ emitEvent: false }));
  }

  /** A new field says that it holds no place. */
  ngOnInit(): void {
    this.onLocationChanged.emit({});
  }

  /** Empties the field. */
  initializeLocation(): void {
    this.text.set('');
    this.emit({});
  }

  writeValue(location: LocationRecord | string | null): void {
    if (location && typeof location === 'object') {
      this.isTyped = false;
      this.text.set(location.formattedAddress || LocationComponent.buildFormattedAddress(location));
    }
  }

  /** A text that is no place must not be taken for the place that was chosen before. */
  validate(control: AbstractControl): ValidationErrors | null {
    this.control = control;
    return this.isTyped ? { unknownPlace: true } : null;
  }

  protected type(text: string): void {
    this.text.set(text);
    this.isTyped = Boolean(text);
    this.control?.updateValueAndValidity({ emitEvent: false });
  }

  protected choose(place: ChosenPlace): void {
    this.emit(place);
  }

  private emit(location: LocationRecord): void {
    this.isTyped = false;
    this.report(location);
    this.onLocationChanged.emit(location);
  }
}
