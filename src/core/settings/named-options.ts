import { inject, Injector } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { openSnackBar } from '../feedback/open-snack-bar';
import { LanguageService } from '../translations/language.service';
import { titleEntries } from '../translations/title-entries';
import type { AdditionalSetting } from './additional-setting';
import { addOption, arrangeOptions, freeTitleKey, moveOptions, titleKeysInUse } from './option-list';
import { SavedWhole } from '../saving/saved-whole';

type Options = readonly AdditionalSetting[];

/** Options that administrators name in every language, such as ways to help. Each change is told once it is saved. */
export class NamedOptions extends SavedWhole<Options> {
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);

  /** `listKey` is the text key for all of them. */
  constructor(
    read: () => Observable<Options>,
    save: (options: Options) => Observable<unknown>,
    private readonly listKey: () => string,
  ) {
    super(read, save);
  }

  override async change(change: (options: Options) => Options): Promise<boolean> {
    const isSaved = await super.change(change);
    if (isSaved) {
      this.tellUpdate();
    }
    return isSaved;
  }

  arrange(titleKeys: readonly string[]): Promise<boolean> {
    return this.change((options) => moveOptions(options, titleKeys));
  }

  /** The texts go once nobody is offered the option any more. */
  async remove(titleKey: string): Promise<boolean> {
    const isSaved = await this.change((options) =>
      arrangeOptions(
        options,
        titleKeysInUse(options).filter((key) => key !== titleKey),
      ),
    );
    if (isSaved) {
      this.languageService.removeAllTranslationsForKey(titleKey);
    }
    return isSaved;
  }

  /**
   * Without a title key it is a new option: that takes free records with their key, and is offered to all these user types
   * at first. Answers whether all of it was saved.
   */
  async name(
    titleKey: string | undefined,
    texts: readonly { sharedLanguageId: number; value: string }[],
    userTypeIds: readonly number[],
  ): Promise<boolean> {
    const options = await this.refresh();
    const key = titleKey ?? freeTitleKey(options ?? []);
    if (!options || !key) {
      if (options) {
        this.tell(this.languageService.translate('noFreeOption'));
      }
      return false;
    }
    const entries = titleEntries(this.languageService.languages(), key, texts, !titleKey);
    this.languageService.setTranslationCurrentLanguage(entries);
    if (!(await firstValueFrom(this.languageService.updateTranslations(entries, true)))) {
      return false;
    }
    if (!titleKey) {
      return this.change((stored) => addOption(stored, key, userTypeIds));
    }
    this.tellUpdate();
    return true;
  }

  private tellUpdate(): void {
    this.tell(this.languageService.translateParameterized('updatedMessage', [this.listKey()]));
  }

  private tell(message: string): void {
    void openSnackBar(this.injector, message);
  }
}
