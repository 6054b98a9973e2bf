/*
 * Offers the languages that are shown, if there are at least two, and saves another choice for the
 * member. The choice appears in the select at once, while the request is on its way. Success
 * stores it in the browser, tells and logs it, and then reloads the client; failure puts the
 * select back to the language in use.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { NoticesService } from '../../core/feedback/notices.service';
import { UsersService } from '../../core/member/users.service';
import { ReloadService } from '../../core/navigation/reload.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectComponent } from '../../shared/selects/select.component';
import { UserSettingsService } from '../user-settings.service';

/** The language of the pages and of our e-mails. Another one starts the client anew. */
@Component({
  selector: 'user-language',
  imports: [SelectComponent, TranslatePipe],
  template: `
    @if (languages().length > 1) {
      <section class="card stack">
        <h2>{{ 'language' | translate }}</h2>
        <div class="fields">
          <zn-select
            id="accountLanguageSelection"
            [dataList]="languages()"
            [forceNotShowNoneOption]="true"
            [placeholder]="'languageOfPagesAndEmails' | translate"
            [selectedValue]="languageId()"
            (selectedValueChanged)="change($event)"
          />
        </div>
      </section>
    }
  `,
})
export class UserLanguageComponent {
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly reloadService = inject(ReloadService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly currentUser = inject(UsersService).currentUser;

  /**
   * Languages without isShow are left out, which also decides whether the card appears: two
   * languages with one of them hidden leave a single entry, and no card.
   */
  protected readonly languages = computed(() =>
    this.languageService
      .languages()
      .filter(({ isShow }) => isShow)
      .map(({ sharedLanguageId, title }) => ({ id: sharedLanguageId, title })),
  );
  /** Where the community has switched off the member's own, its pages are in another one. */
  private readonly present = computed(() => {
    const own = this.currentUser()?.sharedLanguageId;
    // With 1 and 2 on offer and 3 as the member's own, find() gives undefined and
    // languageToWrite() decides. The same happens when nobody is set as current user.
    return this.languages().find(({ id }) => id === own)?.id ?? this.languageService.languageToWrite();
  });
  /** As the member has chosen, until the back end has answered. */
  protected readonly languageId = linkedSignal(this.present);

  protected change(languageId: number | null): void {
    // The language in use needs neither a request nor a reload, and null names no language to
    // save.
    if (languageId === null || languageId === this.present()) {
      return;
    }
    // Overrides the linked signal, which follows present() again as soon as that yields another
    // value.
    this.languageId.set(languageId);
    this.userSettingsService.updateCurrentUserLanguage(languageId).subscribe({
      next: () => {
        // Written before the reload, so that the client finds the new language in storage when it
        // starts.
        this.znLocalStorageService.set(LocalStorageKey.language, String(languageId));
        this.notices.tell('UpdateSuccessful');
        this.eventLogService.log('userend', 'profile_edit', { type: 'update_language' });
        this.reloadService.reload();
      },
      // Put back by hand: present() has not changed, so the linked signal would keep the refused
      // choice.
      error: () => this.languageId.set(this.present()),
    });
  }
}
