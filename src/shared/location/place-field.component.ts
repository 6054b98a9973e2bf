import { Component, computed, effect, inject, input, model, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ControlContainer, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { catchError, debounceTime, Subject, switchMap } from 'rxjs';
import { PATIENCE } from '../../core/gateway/patience';
import type { AddressParts } from '../../core/google/address-parts';
import { LocationService } from '../../core/google/location.service';
import { hold } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { DialogComponent } from '../dialogs/dialog.component';
import { FORM_FIELD } from '../form-field/form-field';
import { TranslatePipe } from '../pipes/translate.pipe';
import { ADDRESSES, type Place, PlacesService, type PlaceSuggestion, REGIONS } from './places.service';

/** A chosen place: the text in the field, the parts of its address, and where it is. Nothing but the text is known without maps. */
export interface ChosenPlace extends AddressParts {
  formattedAddress: string;
  lat?: number;
  lng?: number;
}

/** Text field that suggests places; the controls for locations are built on it. */
@Component({
  selector: 'zn-place-field',
  imports: [DialogComponent, FORM_FIELD, MatAutocompleteModule, MatIcon, MatInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './place-field.component.html',
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class PlaceFieldComponent {
  private readonly places = inject(PlacesService);
  private readonly languageService = inject(LanguageService);
  private readonly formAround = inject(ControlContainer, { optional: true });

  readonly text = model('');
  /** A translation key. */
  readonly placeholder = input('location');
  /** What the field is called where its place says so, as in a table. The placeholder then stands inside it. */
  readonly name = input<string>();
  /** What an empty field says beside its label, a translation key. */
  readonly hint = input<string>();
  readonly iconName = input<string | null>();
  readonly maxLength = input<number>();
  /** Accept cities, states and countries only. */
  readonly forFilter = input(false);
  /** Suggest streets and houses only. */
  readonly forAddress = input(false);
  /** A text that is no place counts as well. */
  readonly takesAnyText = input(false);
  readonly required = input(false);
  readonly readonly = input(false);
  readonly disabled = input(false);
  readonly touched = input<boolean>();

  /** The field was left with a text that is no place. */
  protected readonly isUnknown = signal(false);
  readonly placeChosen = output<ChosenPlace>();
  /** The field was emptied, by the member or because the place was refused. */
  readonly cleared = output();

  private readonly kinds = computed(() => (this.forFilter() ? REGIONS : this.forAddress() ? ADDRESSES : undefined));
  protected readonly field = new FormControl('', { nonNullable: true });
  protected readonly suggestions = signal<PlaceSuggestion[]>([]);
  protected readonly refusal = signal('');
  private readonly hasFailed = signal(false);
  protected readonly canChoose = computed(() => this.places.isReady() && !this.hasFailed());
  /** The text was typed, not chosen from the list. */
  private isTyped = false;
  private readonly typed = new Subject<string>();
  /** Of the place that is being looked up. */
  private letGo?: () => void;

  constructor() {
    this.typed
      .pipe(
        debounceTime(300),
        switchMap((text) => this.places.suggest(text, this.kinds())),
        catchError((error: unknown, typing) => {
          console.error('No places:', error);
          this.hasFailed.set(true);
          return typing;
        }),
        takeUntilDestroyed(),
      )
      .subscribe((suggestions) => {
        this.hasFailed.set(false);
        this.suggestions.set(suggestions);
      });

    effect(() => {
      if (this.field.value !== this.text()) {
        this.field.setValue(this.text());
        this.isTyped = false;
        this.isUnknown.set(false);
      }
    });
    effect(() => {
      const isUnknown = this.isUnknown() && !this.takesAnyText();
      this.field.setValidators([
        ...(this.required() ? [Validators.required] : []),
        () => (isUnknown ? { unknown: true } : null),
      ]);
      this.field.updateValueAndValidity();
    });
    effect(() => (this.disabled() ? this.field.disable() : this.field.enable()));
    effect(() => this.touched() && this.field.markAsTouched());
  }

  protected readonly textOf = (value: PlaceSuggestion | string): string =>
    typeof value === 'string' ? value : value.text;

  protected type(text: string): void {
    this.letGo?.();
    this.isTyped = true;
    this.isUnknown.set(false);
    this.text.set(text);
    this.typed.next(text);
    if (!text) {
      this.clear();
    }
  }

  protected async choose(suggestion: PlaceSuggestion): Promise<void> {
    this.letGo?.();
    const letGo = (this.letGo = hold(this.formAround?.control ?? this.field));
    this.isTyped = false;
    this.text.set(suggestion.text);
    const place = await Promise.race([
      this.places.find(suggestion).catch((error: unknown) => console.error('No place:', error)),
      new Promise<void>((giveUp) => setTimeout(giveUp, PATIENCE)),
    ]);
    if (this.text() === suggestion.text) {
      this.take(suggestion.text, place);
    }
    letGo();
  }

  private take(formattedAddress: string, place: Place | null | void): void {
    if (!place) {
      this.isTyped = true;
      this.isUnknown.set(true);
      return;
    }
    const parts = LocationService.splitAddressComponents(place.addressComponents, this.forFilter());
    if (typeof parts === 'string') {
      this.refusal.set(this.languageService.translate('invalidLocation').replace('#location#', parts));
    } else {
      this.placeChosen.emit({ formattedAddress, ...parts, lat: place.lat, lng: place.lng });
    }
  }

  /** Where places cannot be looked up, the member's own words count; a filter would find nothing with them. */
  protected acceptText(text: string): void {
    if (this.isTyped && text.trim() && !this.canChoose() && !this.forFilter()) {
      this.isTyped = false;
      this.placeChosen.emit({ formattedAddress: text.trim() });
    }
  }

  /** Also when a form that was sent too early leads back here. */
  protected check(): void {
    this.isUnknown.set(this.isTyped && Boolean(this.text()));
  }

  protected clear(): void {
    this.refusal.set('');
    this.suggestions.set([]);
    this.text.set('');
    this.cleared.emit();
  }
}
