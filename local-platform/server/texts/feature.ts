import type {
  LanguageTranslationItem,
  TranslationKeyValue,
} from '../../../src/core/translations/translation-key-value.ts';
import { languages } from '../../areas/platform-settings/languages.ts';
import type { Call, Feature } from '../feature.ts';
import { ownText, setText, text, textsIn } from './all-texts.ts';
import { texts } from './texts.ts';

interface Pairs {
  TranslationKeyValues: TranslationKeyValue[];
  SharedLanguageId: number;
}

/** The table of texts that the client shows, per language, and what administrators change in it. */
export default {
  texts,
  routes({ get, open, admin }) {
    open.get('/Translation/v2/:id', ({ id, queryAll }) => textsIn(id(), queryAll('TranslationKeys')));
    get('/Translation/TranslationsByKey/:key', ({ params }) => perLanguage((id) => ownText(params['key']!, id)));
    get('/Translation/translations-with-defaults/:key', ({ params }) => perLanguage((id) => text(params['key']!, id)));

    const save = ({ TranslationKeyValues, SharedLanguageId }: Pairs, value?: null): boolean => {
      const chosen = SharedLanguageId ? [SharedLanguageId] : languages.map(({ sharedLanguageId }) => sharedLanguageId);
      for (const { TranslationKey, TranslationValue } of TranslationKeyValues) {
        chosen.forEach((id) => setText(id, TranslationKey, value === null ? null : TranslationValue));
      }
      return true;
    };
    admin.post('/Translation', ({ body }: Call<Pairs>) => save(body));
    admin.post('/Translation/RemoveTranslation', ({ body }: Call<Pairs>) => save(body, null));
    admin.post('/Translation/RemoveTranslationsForKey', ({ body }: Call<Pairs>) => {
      for (const { TranslationKey } of body.TranslationKeyValues) {
        languages.forEach(({ sharedLanguageId }) => setText(sharedLanguageId, TranslationKey, ''));
      }
      return true;
    });
    admin.post('/Translation/edit', ({ body }: Call<LanguageTranslationItem[]>) => {
      for (const { sharedLanguageId, translationData } of body) {
        // Without a text of its own a language shows the English one, not what the key said before.
        setText(sharedLanguageId, translationData.TranslationKey, translationData.TranslationValue ?? '');
      }
      return true;
    });
  },
} satisfies Feature;

function perLanguage(textOf: (languageId: number) => string | undefined): object[] {
  return languages.flatMap(({ sharedLanguageId }) => {
    const value = textOf(sharedLanguageId);
    return value === undefined ? [] : [{ id: sharedLanguageId, sharedLanguageId, value }];
  });
}
