import { inject } from '@angular/core';
import { firstValueFrom, type Observable, switchMap } from 'rxjs';
import { NoticesService } from '../feedback/notices.service';
import { orElse } from '../helpers/or-else';
import { SavedWhole } from '../saving/saved-whole';
import { LanguageService } from '../translations/language.service';
import type { TitleNaming } from '../translations/translation-key-value';
import type { AdditionalSetting } from './additional-setting';
import { addOption, arrangeOptions, freeTitleKey, moveOptions, titleKeysInUse } from './option-list';

type Options = readonly AdditionalSetting[];

/** Options that administrators name in every language, such as ways to help. Each change is told once it is saved. */
export class NamedOptions extends SavedWhole<Options> {
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);

  /** `listKey` is the text key for all of them. */
  constructor(
    read: () => Observable<Options>,
    save: (options: Options) => Observable<unknown>,
    private readonly listKey: () => string,
  ) {
    const withTexts = inject(LanguageService).withTexts(titleKeysInUse);
    super(() => read().pipe(withTexts), save);
  }

  override async change(change: (options: Options) => Options, save = this.save): Promise<boolean> {
    const isSaved = await super.change(change, save);
    if (isSaved) {
      this.tellUpdate();
    }
    return isSaved;
  }

  arrange(titleKeys: readonly string[]): Promise<boolean> {
    return this.change((options) => moveOptions(options, titleKeys));
  }

  /** The texts go once nobody is offered the option any more, and before a new one takes its records. */
  remove(titleKey: string): Promise<boolean> {
    return this.change(
      (options) =>
        arrangeOptions(
          options,
          titleKeysInUse(options).filter((key) => key !== titleKey),
        ),
      (options) => this.save(options).pipe(switchMap(() => this.languageService.removeAllTranslationsForKey(titleKey))),
    );
  }

  /** A new option is offered to all these user types at first. Answers whether all of it was saved. */
  async name({ titleKey, texts, known }: TitleNaming, userTypeIds: readonly number[]): Promise<boolean> {
    if (!titleKey) {
      return this.add(texts, userTypeIds);
    }
    // A language that was emptied keeps its text.
    const kept = known.filter(
      (text) => !texts.some(({ sharedLanguageId }) => sharedLanguageId === text.sharedLanguageId),
    );
    const isNamed = await firstValueFrom(
      this.languageService.replaceTranslations(titleKey, [...texts, ...kept], known),
    );
    if (isNamed) {
      this.tellUpdate();
    }
    return isNamed;
  }

  /** It takes free records with their key, and others once more where somebody else has got those. */
  private async add(
    texts: TitleNaming['texts'],
    userTypeIds: readonly number[],
    isSecondTry = false,
  ): Promise<boolean> {
    const options = await this.refresh(this.readBeforeSaving(this.load()));
    const key = options && freeTitleKey(options);
    if (!key) {
      if (options) {
        this.notices.tell('noFreeOption');
      }
      return false;
    }
    const isAdded =
      (await firstValueFrom(this.languageService.replaceTranslations(key, texts))) &&
      (await this.change((stored) =>
        titleKeysInUse(stored).includes(key) ? stored : addOption(stored, key, userTypeIds),
      ));
    return isAdded && (isSecondTry || (await this.says(key, texts)) || this.add(texts, userTypeIds, true));
  }

  /** Somebody else may have taken the same records at the same moment: they belong to whoever has named them last. */
  private async says(key: string, texts: TitleNaming['texts']): Promise<boolean> {
    await this.refresh();
    const names = await firstValueFrom(this.languageService.getAllKeyTranslations(key).pipe(orElse(texts)));
    return texts.some(({ sharedLanguageId, value }) =>
      names.some((name) => name.sharedLanguageId === sharedLanguageId && name.value.trim() === value.trim()),
    );
  }

  private tellUpdate(): void {
    this.notices.tell(this.languageService.translateParameterized('updatedMessage', [this.listKey()]));
  }
}
