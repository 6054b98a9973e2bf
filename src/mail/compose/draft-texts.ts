import type { AdminMessageTranslation, AdminMessageTranslations } from '../model/admin-message';

/** Texts as the back end has them, in every language; null where a save without an answer leaves that open. */
export type KnownTexts = Record<string, Record<keyof AdminMessageTranslation, string | null>>;

/** A language in which nothing is written gets the texts of the default one. */
export const translationsOf = (texts: AdminMessageTranslations, defaultLanguageId: number): AdminMessageTranslations =>
  Object.fromEntries(
    Object.entries(texts).filter(
      ([id, words]) => Number(id) === defaultLanguageId || Object.values(words).some(Boolean),
    ),
  );

/**
 * The texts as they are `stored` by now, with what was changed here since they were `known`. One that is empty there takes
 * nothing away: the back end may have emptied the draft once the message was sent.
 */
export const textsOver = (
  stored: AdminMessageTranslations | null | undefined,
  known: KnownTexts | null,
  written: AdminMessageTranslations,
): AdminMessageTranslations =>
  eachText(written, (text, id, field) => (text === known?.[id]?.[field] && stored?.[id]?.[field]) || text);

/** What was sent in vain may be stored all the same: it counts as changed, whatever is written next. */
export const inDoubt = (known: KnownTexts, sent: AdminMessageTranslations): KnownTexts =>
  eachText(sent, (text, id, field) => (text === known[id]?.[field] ? text : null));

function eachText<T>(
  texts: AdminMessageTranslations,
  next: (text: string, id: string, field: keyof AdminMessageTranslation) => T,
): Record<string, Record<keyof AdminMessageTranslation, T>> {
  return Object.fromEntries(
    Object.entries(texts).map(([id, { subject, bodyTitle, bodyText }]) => [
      id,
      {
        subject: next(subject, id, 'subject'),
        bodyTitle: next(bodyTitle, id, 'bodyTitle'),
        bodyText: next(bodyText, id, 'bodyText'),
      },
    ]),
  );
}
