import { Component, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { type FormControl, type FormRecord, ReactiveFormsModule } from '@angular/forms';
import { LanguageService } from '../../../core/translations/language.service';
import { followForm } from '../../../shared/form-field/follow-form';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** The name of a badge in every language, one at a time. The platform's own language comes first and needs one. */
@Component({
  selector: 'badge-titles',
  imports: [ReactiveFormsModule, TranslatePipe],
  template: `
    @let title = titles().controls[languageId()]!;
    @let isTold = (title.touched || wantedToGoOn()) && title.invalid;
    <div class="field" [class.bad]="isTold">
      <label for="badge_form_title_input">{{ 'badges_BadgeName' | translate }}</label>
      <input
        #field
        autocomplete="off"
        class="input"
        dir="auto"
        id="badge_form_title_input"
        type="text"
        [attr.aria-describedby]="isTold ? 'badge-title-error' : null"
        [attr.aria-invalid]="isTold"
        [maxLength]="maxLength"
        [formControl]="title"
      />
      @if (isTold) {
        <p class="error" id="badge-title-error">{{ 'badges_BadgeName' | translate }} {{ 'isRequired' | translate }}</p>
      } @else {
        <p class="hint">
          <span></span><span dir="ltr">{{ title.value.length }} / {{ maxLength }}</span>
        </p>
      }
    </div>
    <div class="field">
      <label for="badge_form_language_select">{{ 'language' | translate }}</label>
      <select #choice class="input" id="badge_form_language_select" (change)="chooseLanguage(choice)">
        @for (language of languages(); track language.sharedLanguageId) {
          <option [selected]="language.sharedLanguageId === languageId()" [value]="language.sharedLanguageId">
            {{ language.title }}
          </option>
        }
      </select>
    </div>
  `,
  host: { class: 'fields' },
})
export class BadgeTitlesComponent {
  private readonly languageService = inject(LanguageService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** By shared language id. */
  readonly titles = input.required<FormRecord<FormControl<string>>>();

  protected readonly maxLength = 50;
  protected readonly languages = this.languageService.languages;
  protected readonly languageId = signal(this.languageService.defaultSharedLanguageId());
  protected readonly wantedToGoOn = signal(false);

  constructor() {
    followForm(() => this.titles());
  }

  /** For the next badge. */
  startAnew(): void {
    this.languageId.set(this.languageService.defaultSharedLanguageId());
    this.wantedToGoOn.set(false);
    this.field().nativeElement.focus();
  }

  /** Nobody goes on to another language before the first one has its title. */
  protected chooseLanguage(choice: HTMLSelectElement): void {
    if (this.titles().invalid) {
      choice.value = String(this.languageId());
      this.wantedToGoOn.set(true);
      this.field().nativeElement.focus();
    } else {
      this.languageId.set(Number(choice.value));
    }
  }
}
