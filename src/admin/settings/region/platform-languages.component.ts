/*
 * One resource holds all languages, and the default, the options of the select and the chips are
 * derived from it. Choosing a default is sent directly, whereas the dialog and the chips both end
 * in updateShownLanguages, which first reads what is stored and puts the change into that. A new
 * default only reloads the list. A new set of shown languages reloads it too, then waits until no
 * unsaved work is left and starts the client anew.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatOption } from '@angular/material/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import { finalize, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { inTime } from '../../../core/gateway/request-options';
import { ReloadService } from '../../../core/navigation/reload.service';
import { UnsavedChangesService } from '../../../core/navigation/unsaved-changes.service';
import { askBeforeClosing } from '../../../core/saving/ask-before-closing';
import { listOver } from '../../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { LanguageService } from '../../../core/translations/language.service';
import type { PlatformLanguage } from '../../../core/translations/platform-language';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { FlagChipComponent } from './flag-chip.component';
import { FlagComponent } from './flag.component';
import { LanguageSelectorComponent, type LanguageSelectorData } from './language-selector.component';
import { RegionSettingsService } from './region-settings.service';

/** The default language, and the others that members can choose. */
@Component({
  selector: 'platform-languages',
  imports: [
    AwaitedComponent,
    FORM_FIELD,
    FlagChipComponent,
    FlagComponent,
    MatIcon,
    MatOption,
    MatSelect,
    TranslatePipe,
  ],
  template: `
    <div class="card-head">
      <h2>{{ 'platformLanguage' | translate }}</h2>
    </div>
    @if (languages.hasValue()) {
      <div class="field-line">
        <mat-form-field class="field">
          <mat-label>{{ 'defaultLanguage' | translate }}</mat-label>
          <mat-select
            [disabled]="isSaving()"
            [value]="defaultLanguage()?.sharedLanguageId"
            (selectionChange)="setDefaultLanguage($event.source, $event.value)"
          >
            @for (language of availableLanguages(); track language.sharedLanguageId) {
              <mat-option [value]="language.sharedLanguageId">
                <span class="line nowrap"><zn-flag [culture]="language.culture" />{{ language.title }}</span>
              </mat-option>
            }
          </mat-select>
        </mat-form-field>
        <button class="btn" type="button" [disabled]="isSaving()" (click)="openDialog()">
          <mat-icon class="i">format_list_bulleted</mat-icon>{{ 'selectAdditionalLanguages' | translate }}
        </button>
      </div>
      @if (visibleLanguages().length) {
        <div class="chips">
          @for (language of visibleLanguages(); track language.sharedLanguageId) {
            <zn-flag-chip
              [country]="language.title"
              [calture]="language.culture"
              [isDisabled]="isSaving()"
              (onClose)="deleteLanguage(language)"
            />
          }
        </div>
      }
    } @else {
      <zn-awaited [of]="languages" />
    }
  `,
  host: { class: 'card stack' },
})
export class PlatformLanguagesComponent {
  private readonly regionSettingsService = inject(RegionSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly reloadService = inject(ReloadService);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly dialog = inject(MatDialog);
  private readonly notices = inject(NoticesService);

  /** Nothing that is chosen from now on would be saved. */
  readonly startsAnew = output();

  /**
   * Both kinds of save share this flag. It disables the select, the dialog button and the chips,
   * so none of them can begin a second save while one is running.
   */
  protected readonly isSaving = signal(false);

  /** Hidden ones too. Those that are shown also serve the editors for texts in several languages. */
  protected readonly languages = rxResource({
    // The tap runs on every load, so each reload() in this class also renews the list of shown
    // languages in the shared LanguageService.
    stream: () =>
      this.languageService
        .getLanguagesForAdmin()
        .pipe(tap((languages) => this.languageService.languages.set(languages.filter(({ isShow }) => isShow)))),
  });
  /**
   * Reading value() of a failed resource throws, so hasValue() is asked first. Until the languages
   * are there, everything derived below works on an empty list.
   */
  private readonly all = computed(() => (this.languages.hasValue() ? this.languages.value() : []));
  protected readonly availableLanguages = computed(() => this.all().filter(({ isShow }) => isShow));
  /**
   * Undefined until the languages have arrived, which is why its readers use optional access.
   */
  protected readonly defaultLanguage = computed(() => this.availableLanguages().find(({ isDefault }) => isDefault));
  private readonly allLanguagesExceptDefault = computed(() => this.all().filter(({ isDefault }) => !isDefault));
  protected readonly visibleLanguages = computed(() => this.allLanguagesExceptDefault().filter(({ isShow }) => isShow));

  constructor() {
    // Leaving while a save is on its way counts as something to ask about.
    askBeforeClosing(this.isSaving);
  }

  protected setDefaultLanguage(select: MatSelect, languageId: number): void {
    // The title is needed for the usage log only. An id that is not in the list gives an empty
    // title instead of an error.
    const { title = '' } =
      this.allLanguagesExceptDefault().find(({ sharedLanguageId }) => sharedLanguageId === languageId) ?? {};
    this.isSaving.set(true);
    this.regionSettingsService
      .setDefaultLanguage(languageId)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          // Set only once the server has agreed, so a refused choice leaves the shared default id
          // as it was.
          this.languageService.defaultSharedLanguageId.set(languageId);
          this.languages.reload();
          this.notices.tell('Default language was set');
        },
        // The select already shows the new choice, while its bound value never changed, so Angular
        // has no reason to write it again. It is put back by hand: with 1 as the default and 4
        // refused, it returns to 1.
        error: () => (select.value = this.defaultLanguage()?.sharedLanguageId),
      });
    // Runs as soon as the request is under way, without waiting for its answer.
    this.eventLogService.log('adminend', 'language_default_edit', { type: `Default new language: ${title}` });
  }

  protected openDialog(): void {
    // The default language is left out of the data, so it cannot be unticked in the dialog.
    // Closing without a list gives undefined, and then nothing is saved.
    this.dialog
      .open<LanguageSelectorComponent, LanguageSelectorData, readonly PlatformLanguage[]>(LanguageSelectorComponent, {
        data: { availableLanguages: this.allLanguagesExceptDefault() },
        width: '400px',
      })
      .afterClosed()
      .subscribe((languages) => languages && this.updateShownLanguages(languages));
  }

  protected deleteLanguage({ sharedLanguageId, title }: PlatformLanguage): void {
    // Builds the same kind of list that the dialog returns, with one entry hidden, so that both
    // ways can share one save.
    this.updateShownLanguages(
      this.allLanguagesExceptDefault().map((language) =>
        language.sharedLanguageId === sharedLanguageId ? { ...language, isShow: false } : language,
      ),
    );
    this.eventLogService.log('adminend', 'language_delete', { type: title });
  }

  /**
   * Others choose languages too: only what was changed here is put into what is stored by now. Every screen takes up the
   * new set when the client starts anew.
   */
  private updateShownLanguages(languages: readonly PlatformLanguage[]): void {
    // The state that the user's change started from. It is taken before the request, since the
    // comparison needs the list as it was when the choice was made, not as a later reload leaves
    // it.
    const known = this.allLanguagesExceptDefault();
    this.isSaving.set(true);
    this.readBeforeSaving(this.languageService.getLanguagesForAdmin(inTime))
      .pipe(
        switchMap((stored) => {
          // The stored list contains the default language, but the compared lists and the request
          // do not, so it is taken out first.
          const others = stored.filter(({ isDefault }) => !isDefault);
          // Three lists meet here: stored by now, known before, and wanted. If B was switched on
          // here while somebody else hid A, A stays hidden and B is shown. The languages are
          // matched by their shared id, not by position.
          return this.regionSettingsService.updateShownLanguages(
            listOver(others, known, languages, ({ sharedLanguageId }) => sharedLanguageId),
          );
        }),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({ next: () => this.startAnew(), error: failureIsTold });
  }

  /** Once nothing would be lost: something else may be on its way, or just being typed. */
  private startAnew(): void {
    // The card shows the new set at once, even if the restart has to wait for unsaved work
    // elsewhere.
    this.languages.reload();
    this.unsavedChanges
      .whenOver(() => this.unsavedChanges.exist())
      .subscribe(() => {
        // Emitted before the reload, so that the parent can make the whole region page inert.
        // Anything entered between the two would be lost.
        this.startsAnew.emit();
        this.reloadService.reload();
      });
  }
}
