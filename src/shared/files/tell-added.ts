import { LiveAnnouncer } from '@angular/cdk/a11y';
import { inject } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';

/** Screen readers hear which files were added: the field that they were chosen in is empty again. */
export function injectTellAdded(): (files: readonly { name: string }[]) => void {
  const announcer = inject(LiveAnnouncer);
  const languageService = inject(LanguageService);
  return (files) => {
    const names = files.map(({ name }) => name).join(', ');
    if (names) {
      void announcer.announce(languageService.mapTranslateParameter('createdMessage', names));
    }
  };
}
