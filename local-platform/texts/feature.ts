import type {
  LanguageTranslationItem,
  TranslationKeyValue,
} from '../../src/core/translations/translation-key-value.ts';
import { languages } from '../platform-settings/languages.ts';
import type { Feature } from '../server/feature.ts';
import { editedText, setText, text, textsIn } from './all-texts.ts';

interface Pairs {
  TranslationKeyValues: TranslationKeyValue[];
  SharedLanguageId: number;
}

/** The table of texts that the client shows, per language, and what administrators change in it. */
export default {
  routes({ get, post }) {
    get('/Translation/v2/:id', ({ id, queryAll }) => textsIn(id(), queryAll('TranslationKeys')), { open: true });
    get('/Translation/TranslationsByKey/:key', ({ params }) => perLanguage((id) => editedText(params['key']!, id)));
    get('/Translation/translations-with-defaults/:key', ({ params }) => perLanguage((id) => text(params['key']!, id)));

    const save = ({ TranslationKeyValues, SharedLanguageId }: Pairs, value?: null): boolean => {
      const chosen = SharedLanguageId ? [SharedLanguageId] : languages.map(({ sharedLanguageId }) => sharedLanguageId);
      for (const { TranslationKey, TranslationValue } of TranslationKeyValues) {
        chosen.forEach((id) => setText(id, TranslationKey, value === null ? null : TranslationValue));
      }
      return true;
    };
    post('/Translation', ({ body }) => save(body as Pairs), { admin: true });
    post('/Translation/RemoveTranslation', ({ body }) => save(body as Pairs, null), { admin: true });
    post('/Translation/RemoveTranslationsForKey', ({ body }) => save(body as Pairs, null), { admin: true });
    post(
      '/Translation/edit',
      ({ body }) => {
        for (const { sharedLanguageId, translationData } of body as LanguageTranslationItem[]) {
          setText(sharedLanguageId, translationData.TranslationKey, translationData.TranslationValue);
        }
        return true;
      },
      { admin: true },
    );
  },
} satisfies Feature;

function perLanguage(textOf: (languageId: number) => string | undefined): object[] {
  return languages.flatMap(({ sharedLanguageId }) => {
    const value = textOf(sharedLanguageId);
    return value === undefined ? [] : [{ id: sharedLanguageId, sharedLanguageId, value }];
  });
}
