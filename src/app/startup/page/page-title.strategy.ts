import { effect, inject, Injectable, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { type RouterStateSnapshot, TitleStrategy } from '@angular/router';
import { PageNames } from '../../../core/navigation/page-name';
import { LanguageService } from '../../../core/translations/language.service';

/**
 * Names the window after what the page shows, the page and the community. The title of a route is a translation key; an
 * empty one leaves the community's name alone, and a page whose route has none names the window itself.
 */
@Injectable()
export class PageTitleStrategy extends TitleStrategy {
  private readonly titleKey = signal<string | undefined>(undefined);

  constructor() {
    super();
    const title = inject(Title);
    const languageService = inject(LanguageService);
    const pageNames = inject(PageNames);
    const communityName = title.getTitle();
    effect(() => {
      const key = this.titleKey();
      if (key !== undefined) {
        const page = key && languageService.translate(key);
        title.setTitle([pageNames.innermost(), page, communityName].filter(Boolean).join(' – '));
      }
    });
  }

  override updateTitle(snapshot: RouterStateSnapshot): void {
    this.titleKey.set(this.buildTitle(snapshot));
  }
}
