/*
 * The dialog works on its own version of the language list and hands it back only on save. Each
 * switch of a checkbox replaces one entry in the list and notes its title as added or removed.
 * Those titles feed the usage log and also tell whether closing would lose something. Saving logs
 * first and then closes with the full list; storing that list is left to whoever opened the
 * dialog.
 */
import { Component, inject, signal } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import type { PlatformLanguage } from '../../../core/translations/platform-language';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectClosing } from '../../../shared/dialogs/dialog-closing';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { FlagComponent } from './flag.component';

/** Every language but the default one. */
export interface LanguageSelectorData {
  availableLanguages: readonly PlatformLanguage[];
}

/** Chooses the languages that the platform shows beside its default one. Closes with the list, or with nothing. */
@Component({
  selector: 'language-selector',
  imports: [FlagComponent, MatDialogActions, MatDialogContent, MatDialogTitle, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'selectAdditionalLanguages' | translate }}</h2>
    <mat-dialog-content>
      @for (language of languages(); track language.sharedLanguageId) {
        <label class="check">
          <input #box type="checkbox" [checked]="language.isShow" (change)="changeLanguage(language, box.checked)" />
          <span class="line nowrap"><zn-flag [culture]="language.culture" />{{ language.title }}</span>
        </label>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button class="btn quiet" type="button" (click)="close()">{{ 'cancel' | translate }}</button>
      <button class="btn primary" type="button" (click)="updateShownLanguages()">{{ 'save' | translate }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-dialog-content {
      max-block-size: 50vh;
    }
  `,
})
export class LanguageSelectorComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly dialogRef =
    inject<MatDialogRef<LanguageSelectorComponent, readonly PlatformLanguage[]>>(MatDialogRef);

  /**
   * The opener's array is never altered: changes replace the value of this signal, so leaving
   * without saving needs no undoing.
   */
  protected readonly languages = signal(inject<LanguageSelectorData>(MAT_DIALOG_DATA).availableLanguages);
  /** Titles in the order in which they were switched. */
  private readonly added: string[] = [];
  private readonly removed: string[] = [];
  /**
   * Both lists only grow, so a language switched on and off again still counts as a change: one
   * title in each gives 1 + 1 > 0.
   */
  protected readonly close = injectClosing(() => this.added.length + this.removed.length > 0);

  protected changeLanguage({ sharedLanguageId, title }: PlatformLanguage, isShow: boolean): void {
    // A signal tells its readers only about a new reference, hence the new array and the new
    // object for the switched entry. The other entries stay the same objects.
    this.languages.update((languages) =>
      languages.map((language) =>
        language.sharedLanguageId === sharedLanguageId ? { ...language, isShow } : language,
      ),
    );
    (isShow ? this.added : this.removed).push(title);
  }

  protected updateShownLanguages(): void {
    if (this.added.length) {
      this.eventLogService.log('adminend', 'language_add', { type: `New language: ${this.added.join()}` });
    }
    if (this.removed.length) {
      this.eventLogService.log('adminend', 'language_delete', { type: `Delete language: ${this.removed.join()}` });
    }
    // Untouched languages go back too, because the opener compares the whole list with the one it
    // knew.
    this.dialogRef.close(this.languages());
  }
}
