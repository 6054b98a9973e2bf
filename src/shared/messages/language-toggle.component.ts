/*
 * Draws one button per language and writes the pressed one into a two-way bound id, from which the
 * host can tell which texts to show. The form itself is only read: its values decide which buttons
 * get a check mark. Those values are no signals, so the form is also handed to followForm.
 */
import { Component, inject, input, model } from '@angular/core';
import type { AbstractControl, FormRecord } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../core/translations/language.service';
import { followForm } from '../form-field/follow-form';
import { TranslatePipe } from '../pipes/translate.pipe';

/**
 * Chooses the language in which a form shows its texts, and marks those that have some. The form keeps a group of text
 * fields for each language, by shared language id.
 */
@Component({
  selector: 'zn-language-toggle',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="toggle" role="group" [attr.aria-label]="'language' | translate">
      @for (language of languages(); track language.sharedLanguageId) {
        @let isOn = languageId() === language.sharedLanguageId;
        <button
          type="button"
          [attr.aria-pressed]="isOn"
          [class.on]="isOn"
          (click)="languageId.set(language.sharedLanguageId)"
        >
          {{ language.title }}
          @if (hasText(language.sharedLanguageId)) {
            <mat-icon class="i small">check</mat-icon><span class="hidden">{{ 'languageHasText' | translate }}</span>
          }
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      overflow-x: auto;
      scrollbar-width: none;
    }
  `,
})
export class LanguageToggleComponent {
  readonly texts = input.required<FormRecord<AbstractControl<Record<string, string>>>>();
  readonly languageId = model.required<number>();

  protected readonly languages = inject(LanguageService).languages;

  /**
   * Passed as a function, because a required input has no value yet while the constructor runs.
   */
  constructor() {
    followForm(() => this.texts());
  }

  /**
   * One filled field is enough: { title: '', content: 'x' } gives true. A language without a group
   * in the form counts as empty.
   */
  protected hasText(languageId: number): boolean {
    return Object.values(this.texts().controls[languageId]?.value ?? {}).some(Boolean);
  }
}
