import { Component, computed, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { LanguageService } from '../../../core/translations/language.service';
import { ValueAccessor } from '../../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** Titles by shared language id. */
export type Titles = Readonly<Record<number, string>>;

/** The name of a badge in every language, one at a time. The platform's own language comes first and needs one. */
@Component({
  selector: 'badge-titles',
  imports: [TranslatePipe],
  template: `
    <div class="field" [class.bad]="isTold()">
      <label for="badge-title">{{ 'badges_BadgeName' | translate }}</label>
      <input
        #field
        autocomplete="off"
        class="input"
        dir="auto"
        id="badge-title"
        type="text"
        [attr.aria-describedby]="isTold() ? 'badge-title-error' : null"
        [attr.aria-invalid]="isTold()"
        [maxLength]="maxLength"
        [value]="title()"
        (blur)="reportTouched()"
        (input)="write(field.value)"
      />
      @if (isTold()) {
        <p class="error" id="badge-title-error">{{ 'badges_BadgeName' | translate }} {{ 'isRequired' | translate }}</p>
      } @else {
        <p class="hint">
          <span></span><span>{{ title().length }} / {{ maxLength }}</span>
        </p>
      }
    </div>
    <div class="field">
      <label for="badge-language">{{ 'language' | translate }}</label>
      <select #choice class="input" id="badge-language" (change)="chooseLanguage(choice)">
        @for (language of languages(); track language.sharedLanguageId) {
          <option [selected]="language.sharedLanguageId === languageId()" [value]="language.sharedLanguageId">
            {{ language.title }}
          </option>
        }
      </select>
    </div>
  `,
  host: { class: 'fields' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: BadgeTitlesComponent, multi: true }],
})
export class BadgeTitlesComponent extends ValueAccessor<Titles> {
  private readonly languageService = inject(LanguageService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly touched = input(false);

  protected readonly maxLength = 50;
  protected readonly languages = this.languageService.languages;
  protected readonly languageId = signal(this.languageService.defaultSharedLanguageId());
  protected readonly title = computed(() => this.titles()[this.languageId()] ?? '');
  protected readonly isTold = computed(() => (this.touched() || this.wantedToGoOn()) && this.isMissing());

  private readonly titles = signal<Titles>({});
  private readonly wantedToGoOn = signal(false);
  private readonly isMissing = computed(() => !this.titles()[this.languageService.defaultSharedLanguageId()]?.trim());

  writeValue(titles: Titles | null): void {
    this.titles.set(titles ?? {});
    this.languageId.set(this.languageService.defaultSharedLanguageId());
    this.wantedToGoOn.set(false);
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected write(title: string): void {
    const titles = { ...this.titles(), [this.languageId()]: title };
    this.titles.set(Object.fromEntries(Object.entries(titles).filter(([, text]) => text)));
    this.report(this.titles());
  }

  /** Nobody goes on to another language before the first one has its title. */
  protected chooseLanguage(choice: HTMLSelectElement): void {
    if (this.isMissing()) {
      choice.value = String(this.languageId());
      this.wantedToGoOn.set(true);
      this.focus();
    } else {
      this.languageId.set(Number(choice.value));
    }
  }
}
