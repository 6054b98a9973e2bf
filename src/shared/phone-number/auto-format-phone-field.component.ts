import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR, type ValidationErrors, type Validator } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import type { Iso2, Iti } from 'intl-tel-input';
import { catchError, firstValueFrom, of, skip } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A phone number with its country. The form gets it in international form, or an empty text. */
@Component({
  selector: 'zn-auto-format-phone-field',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './auto-format-phone-field.component.html',
  styleUrl: './auto-format-phone-field.component.scss',
  // The number widget draws its own elements.
  encapsulation: ViewEncapsulation.None,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: AutoFormatPhoneFieldComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: AutoFormatPhoneFieldComponent, multi: true },
  ],
})
export class AutoFormatPhoneFieldComponent extends ValueAccessor<string> implements Validator {
  private readonly destroyRef = inject(DestroyRef);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly znApiService = inject(ZnApiService);

  readonly isRequiredInput = input(false);
  readonly labelText = input('');
  /** Shows or hides the field's errors, whether or not the member has been there. */
  readonly touched = input<boolean>();

  protected readonly isTouched = linkedSignal(() => this.touched() ?? false);
  protected readonly error = signal<'isRequired' | 'isInvalid' | null>(null);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /** Absent on the server, and when it could not be loaded: the field then takes any text. */
  private widget?: Iti;
  private number = '';
  /** What the form came with. It may be older than the rules, and must not keep the rest from being saved. */
  private stored = '';
  private isShowing = false;
  /** The member was faster than the widget: the number lacks its country. */
  private isTypedEarly = false;
  private revalidate: () => void = () => undefined;

  constructor() {
    super();
    toObservable(this.isRequiredInput)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.revalidate());
    this.destroyRef.onDestroy(() => this.widget?.destroy());
    afterNextRender(() => {
      this.attachWidget().catch((error: unknown) => console.error('Phone numbers stay unformatted:', error));
    });
  }

  writeValue(number: string | null): void {
    this.stored = this.number = number ?? '';
    this.show();
  }

  registerOnValidatorChange(revalidate: () => void): void {
    this.revalidate = revalidate;
  }

  override setDisabledState(isDisabled: boolean): void {
    super.setDisabledState(isDisabled);
    this.widget?.setDisabled(isDisabled);
  }

  validate(): ValidationErrors | null {
    const isMissing = !this.number && this.isRequiredInput();
    const isWrong = this.number !== this.stored && this.number && this.widget?.isValidNumber() === false;
    this.error.set(isMissing ? 'isRequired' : isWrong ? 'isInvalid' : null);
    return isMissing ? { required: true } : isWrong ? { invalid: true } : null;
  }

  protected read(): void {
    // The widget announces what the form has set as well.
    if (this.isShowing) {
      return;
    }
    this.isTypedEarly = !this.widget;
    const { value } = this.field().nativeElement;
    const number = value && this.widget ? latinDigits(this.widget.getNumber()) : value;
    if (number !== this.number) {
      this.number = number;
      this.report(number);
    }
  }

  /** A pasted number that names its country takes the place of what was there, however it is written. */
  protected paste(event: ClipboardEvent): void {
    const [, number] = /^\s*(?:tel:)?(?:\+|00)(.+)/.exec(event.clipboardData?.getData('text') ?? '') ?? [];
    if (number && this.widget) {
      event.preventDefault();
      this.widget.setNumber(`+${number}`);
    }
  }

  protected leave(): void {
    this.isTouched.set(true);
    this.reportTouched();
  }

  private show(): void {
    if (this.widget) {
      this.isShowing = true;
      this.widget.setNumber(this.number);
      this.isShowing = false;
    } else {
      this.field().nativeElement.value = this.number;
    }
  }

  private async attachWidget(): Promise<void> {
    const settings = this.horizontalSettingsService.getGeneralSettings().pipe(catchError(() => of(null)));
    const [{ default: intlTelInput }, { default: utils }, country] = await Promise.all([
      import('intl-tel-input'),
      import('intl-tel-input/utils'),
      firstValueFrom(settings, { defaultValue: null }).then((found) => found?.locationISORegionName || 'us'),
    ]);
    if (this.destroyRef.destroyed) {
      return;
    }
    // Without its number formats the widget fails at every question.
    intlTelInput.utils = utils;
    const field = this.field().nativeElement;
    // The widget leaves its list of countries without a name.
    field.addEventListener('open:countryselector', () =>
      document.activeElement?.closest('.iti__country-selector')?.setAttribute('aria-label', this.labelText()),
    );
    this.takeDialCodes(field);
    this.widget = intlTelInput(field, {
      initialCountry: country.toLowerCase() as Iso2,
      countryOrder: ['us'],
      countryNameLocale: this.znApiService.hrdSharedLanguageCulture,
      separateDialCode: true,
      // An example looks like a number that is there already.
      placeholderNumberPolicy: 'OFF',
      // It would cut a number that is too long: better say that it is wrong.
      strictMode: false,
      // The list of a phone has to lie above the dialog that the field may stand in.
      fullscreenParent: field.closest<HTMLElement>('[popover]'),
      uiTranslations: {
        searchPlaceholder: this.languageService.translate('search'),
        searchEmptyState: this.languageService.translate('noResults'),
        searchSummaryAria: (count) => `${count} ${this.languageService.translate('results')}`,
        clearSearchAriaLabel: this.languageService.translate('clear'),
        closeCountrySelectorAriaLabel: this.languageService.translate('close'),
        countryListAriaLabel: this.languageService.translate('country'),
        selectedCountryAriaLabel: '${dialCode} ${countryName}',
      },
    });
    this.widget.setDisabled(this.isDisabled());
    this.show();
    if (this.isTypedEarly) {
      this.read();
      this.revalidate();
    }
  }

  /**
   * Listens ahead of the widget, which answers a typed "+" with its list of countries and does not know "00". Once the
   * code is complete the widget finds the country.
   */
  private takeDialCodes(field: HTMLInputElement): void {
    field.addEventListener('keydown', (event) => event.key === '+' && event.stopImmediatePropagation());
    field.addEventListener('input', (event) => {
      field.value = field.value.replace(/^\s*00/, '+');
      // Phones tell of the "+" only here.
      if (event.data === '+') {
        event.stopImmediatePropagation();
        this.read();
      }
    });
  }
}

/** Arabic and Persian digits as the ones that telephones dial. */
const latinDigits = (text: string) => text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16));
