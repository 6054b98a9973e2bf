/*
 * Holds the messages that go with a match and sends them. defaultTexts offers the wording for one
 * process, for both sides and the shown languages, in the form in which a client can edit it and
 * send it back. mailTo takes such texts, chooses the translation for the reader, fills in the
 * names and adds a link to the other person. The placeholders in the wording and those in mailTo
 * have to be spelt alike, or they stay in the mail as they are.
 */
import {
  type MailMessageTranslation,
  type MatchMailTranslations,
  ZnMentoringProcessTypeEnum as Process,
} from '../../../src/mentoring/matching/model/match-mail.ts';
import { ZnMentoringMatchMemberTypeEnum as Member } from '../../../src/mentoring/model/match-member-type.ts';
import { fullName } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { escapeHtml } from '../../server/page.ts';
import { ENGLISH, FRENCH, HEBREW, languages } from '../platform-settings/languages.ts';

type Side = MatchMailTranslations['mentorType'];
/**
 * The order matters: defaultTexts takes the three apart by position.
 */
type Words = [subject: string, bodyTitle: string, text: string];

/** What programs write unless somebody writes it anew. Names are filled in when a mail is sent. */
const defaults: Record<Process, Record<Side, Record<number, Words>>> = {
  [Process.Started]: {
    [Member.Mentor]: {
      [ENGLISH]: [
        'You have a new mentee',
        'Meet #MenteeName#',
        'We have brought the two of you together. Write a few lines and propose a first talk.',
      ],
      [HEBREW]: ['יש לך נחנך חדש', 'נעים להכיר: #MenteeName#', 'חיברנו ביניכם. כתבו כמה שורות והציעו שיחה ראשונה.'],
      [FRENCH]: [
        'Vous accompagnez une nouvelle personne',
        'Voici #MenteeName#',
        'Nous vous avons mis en relation. Écrivez quelques lignes et proposez un premier échange.',
      ],
    },
    [Member.Mentee]: {
      [ENGLISH]: [
        'You have a new mentor',
        'Meet #MentorName#',
        'We have brought the two of you together. Say hello, and ask what is on your mind.',
      ],
      [HEBREW]: ['יש לך חונך חדש', 'נעים להכיר: #MentorName#', 'חיברנו ביניכם. אמרו שלום ושאלו מה שמעסיק אתכם.'],
      [FRENCH]: [
        'Vous avez un nouveau mentor',
        'Voici #MentorName#',
        'Nous vous avons mis en relation. Dites bonjour et posez vos questions.',
      ],
    },
  },
  [Process.Suggested]: {
    [Member.Mentor]: {
      [ENGLISH]: [
        'Somebody you could mentor',
        'Would you like to meet #MenteeName#?',
        'You have a lot in common. Have a look at the profile, and offer your help if you like.',
      ],
      [HEBREW]: [
        'מישהו שתוכלו ללוות',
        'רוצים להכיר את #MenteeName#?',
        'יש לכם הרבה במשותף. הציצו בפרופיל והציעו עזרה.',
      ],
      [FRENCH]: [
        'Quelqu’un que vous pourriez accompagner',
        'Souhaitez-vous rencontrer #MenteeName# ?',
        'Vous avez beaucoup en commun. Consultez le profil et proposez votre aide.',
      ],
    },
    [Member.Mentee]: {
      [ENGLISH]: [
        'A mentor for you',
        'Would you like to meet #MentorName#?',
        'You have a lot in common. Have a look at the profile, and ask for mentoring if you like.',
      ],
      [HEBREW]: ['חונך בשבילך', 'רוצים להכיר את #MentorName#?', 'יש לכם הרבה במשותף. הציצו בפרופיל ובקשו חונכות.'],
      [FRENCH]: [
        'Un mentor pour vous',
        'Souhaitez-vous rencontrer #MentorName# ?',
        'Vous avez beaucoup en commun. Consultez le profil et demandez un mentorat.',
      ],
    },
  },
};

/** The messages to both sides in every language that members can choose. */
export const defaultTexts = (mentoringProcessType: Process): MatchMailTranslations[] =>
  ([Member.Mentor, Member.Mentee] as const).map((mentorType) => ({
    mentoringProcessType,
    mentorType,
    mailTranslations: Object.fromEntries(
      languages
        .filter(({ isShow }) => isShow)
        .map(({ sharedLanguageId }) => {
          const texts = defaults[mentoringProcessType][mentorType];
          // A shown language without wording of its own gets the English one under its own id, so
          // English must be there for each process and side.
          const [subject, bodyTitle, text] = texts[sharedLanguageId] ?? texts[ENGLISH]!;
          return [sharedLanguageId, { subject, bodyTitle, bodyText: `<p>${text}</p>` }];
        }),
    ),
  }));

/** Writes to one of the two, in the language of whoever reads it. */
export function mailTo(side: Side, mentor: Person, mentee: Person, texts: readonly MatchMailTranslations[]): void {
  // The reader gets the mail and the other is who the link leads to: a mentee reads about the
  // mentor, and the reverse.
  const [reader, other] = side === Member.Mentor ? [mentor, mentee] : [mentee, mentor];
  // The process is not compared, so the texts handed in should belong to a single one; the first
  // entry for the side is used.
  const translations = texts.find(({ mentorType }) => mentorType === side)?.mailTranslations;
  // Tries the reader's language, then English, then whichever translation comes first, so a text
  // written in just one language still reaches everybody.
  const message: MailMessageTranslation | undefined =
    translations?.[reader.sharedLanguageId] ?? translations?.[ENGLISH] ?? Object.values(translations ?? {})[0];
  // Without any translation for this side no mail is sent and no error raised, so a client can
  // leave a side out.
  if (!message) {
    return;
  }
  // The names are given as functions because replaceAll reads signs such as “$&” in a replacement
  // text as patterns; from a function they are taken literally. Unless told otherwise, names go in
  // unescaped, which suits the subject as plain text.
  const fill = (text: string, escape: (name: string) => string = (name) => name): string =>
    text
      .replaceAll('#MentorName#', () => escape(fullName(mentor)))
      .replaceAll('#MenteeName#', () => escape(fullName(mentee)));
  // The title is plain text, so it is escaped before the names go in, and the names are escaped on
  // their own; escaping the filled title again would spoil them. An empty title gives no heading.
  const title = message.bodyTitle && `<h2>${fill(escapeHtml(message.bodyTitle), escapeHtml)}</h2>`;
  const link = `<p><a href="${clientLink(`/user/${other.id}`)}">${escapeHtml(fullName(other))}</a></p>`;
  // Unlike the title, bodyText is markup already, as defaultTexts wraps it in a paragraph.
  // Escaping it here would show the tags to the reader, so only the names are escaped.
  sendMail(reader, fill(message.subject), title + fill(message.bodyText, escapeHtml) + link);
}
