/*
 * Holds the digest as it is currently set up, builds it as a letter per language and sends it, as
 * a preview or to all recipients. A letter is the story in the reader's language followed by the
 * enabled sections, whose entries are read afresh from the other areas each time. A real sending
 * is also kept among the sent mails, from which the schedule works out when the next one is due.
 * Loading the module puts the digests of past weeks there as well.
 */
import { type DigestForPost, DigestSectionType as Section } from '../../../src/mail/model/digest.ts';
import type { LocalMessage } from '../../../src/shared/messages/local-message.ts';
import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { fullName, members } from '../../community/people.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import { escapeHtml } from '../../server/page.ts';
import { text } from '../../server/texts/all-texts.ts';
import { filled, type Letter, letterHtml } from '../admin-mail/letter.ts';
import { keepSentMail } from '../admin-mail/sent-mails.ts';
import { businessesFor } from '../businesses/hub/businesses.ts';
import { eventsOf } from '../events/events.ts';
import { feedOf } from '../feed/posts.ts';
import { jobsOf } from '../jobs/jobs.ts';
import { languages } from '../platform-settings/languages.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { notifyByMail } from '../user-settings/notification-settings.ts';
import { formerStories, topStory } from './stories.ts';
import { firstDigest, recipients, schedule } from './schedule.ts';

/** What the next digest tells, as administrators saved it. */
export const digest: DigestForPost = {
  translatedMessageWithTitle: topStory,
  imageUrl: picture('college/wide'),
  sectionsEnabled: {
    [Section.RecentlyJoinedMembers]: true,
    [Section.LatestEvents]: true,
    [Section.LatestFeedPosts]: true,
    [Section.LatestJobPosts]: true,
    [Section.BusinessDirectoryPosts]: false,
    [Section.AlbumsAndPhotos]: false,
    [Section.ContactDetails]: true,
  },
};

type Entry = [address: string, words: string];

/**
 * At most this many entries per section, and this many characters of a feed post.
 */
const MOST = 4;
const LONGEST = 120;

/** People who are not in a group must not read about it: only what is for the whole community is told. */
const entriesOf: Record<Section, () => Entry[]> = {
  [Section.BusinessDirectoryPosts]: () =>
    businessesFor(members()[0]!).map(({ id, name }) => [`/business-hub/business/${id}`, name]),
  // The newest members come first. `toSorted` makes a copy, so the order of the shared list does
  // not change.
  [Section.RecentlyJoinedMembers]: () =>
    members()
      .toSorted((a, b) => b.joined.getTime() - a.joined.getTime())
      .map((person) => [`/user/${person.id}`, fullName(person)]),
  [Section.LatestEvents]: () => eventsOf().map(({ id, name }) => [`/events/${id}`, name]),
  // The feed is read as the first member sees it, so the filter has to drop what is not public.
  // Tags become spaces rather than nothing, or the words of neighbouring paragraphs would stick
  // together. They go before the cut, so that it cannot split a tag.
  [Section.LatestFeedPosts]: () =>
    feedOf(members()[0]!)
      .filter(({ isPublic, text }) => isPublic && text)
      .map((post) => [`/feed/${post.id}`, shorten(post.text.replace(/<[^>]*>/g, ' '))]),
  [Section.LatestJobPosts]: () => jobsOf().map(({ id, title }) => [`/jobs/${id}`, title]),
  // Without entries the section is left out of the letter, even when it is switched on.
  [Section.AlbumsAndPhotos]: () => [],
  // `sectionHtml` answers for this section before it looks here; the entry only completes the
  // record.
  [Section.ContactDetails]: () => [],
};

/**
 * A text of 120 characters stays whole; one of 121 loses its last character and gets an ellipsis.
 */
const shorten = (words: string): string => (words.length > LONGEST ? `${words.slice(0, LONGEST)}…` : words);

function sectionHtml(type: Section, languageId: number): string {
  const title = `<h2 style="font-size:18px">${escapeHtml(text(`digest_${Section[type]}`, languageId))}</h2>`;
  if (type === Section.ContactDetails) {
    const { phoneNumber, email, location } = horizontalSettings;
    return `${title}<p>${[phoneNumber, email, location?.formattedAddress].map((line) => escapeHtml(line ?? '')).join('<br>')}</p>`;
  }
  // A section without entries gives an empty text, so no heading stands above nothing.
  const entries = entriesOf[type]().slice(0, MOST);
  return entries.length
    ? `${title}<ul>${entries.map(([address, words]) => `<li><a href="${clientLink(address)}">${escapeHtml(words)}</a></li>`).join('')}</ul>`
    : '';
}

/** In a language or, where it lacks a subject, in the default one. */
function storyIn(languageId: number): LocalMessage {
  const defaultId = languages.find(({ isDefault }) => isDefault)!.sharedLanguageId;
  const stories = digest.translatedMessageWithTitle;
  // The last resort is a story in any language. One with a title must exist, which saving ensures
  // by asking for a subject in the default language.
  return [stories[languageId], stories[defaultId], ...Object.values(stories)].find((story) => story?.title.trim())!;
}

/** Designers hand over a whole page; its body becomes a part of the letter. */
const partOf = (page: string): string => page.replace(/^.*<body([^>]*)>(.*)<\/body>.*$/s, '<div$1>$2</div>');

/**
 * The section types are object keys and therefore text, so they are turned back into numbers. Such
 * keys are listed in ascending order: sections follow their enum numbers, not the order in which
 * they were switched on.
 */
function bodyIn(languageId: number): string {
  const sections = Object.entries(digest.sectionsEnabled)
    .filter(([, isOn]) => isOn)
    .map(([type]) => sectionHtml(Number(type), languageId));
  return [partOf(storyIn(languageId).content), ...sections].join('\n');
}

const letterIn = (languageId: number): Letter => ({
  subject: storyIn(languageId).title,
  html: letterHtml({ imageUrl: digest.imageUrl, body: bodyIn(languageId) }),
});

/** To a few addresses, to see how it arrives. False when it would tell nothing. */
export function sendPreview(addresses: readonly string[], firstName: string, languageId: number): boolean {
  // An empty story and empty sections still leave the line breaks that join them, hence the trim.
  if (!bodyIn(languageId).trim()) {
    return false;
  }
  const { subject, html } = filled(letterIn(languageId), firstName);
  addresses.forEach((address) => sendMail(address, subject, html));
  return true;
}

/** To everybody whom the schedule names, in their own language. */
export function sendDigest(): boolean {
  const people = recipients();
  if (!people.length) {
    throw new Failure(400, 'This would reach nobody. Please look at the schedule.');
  }
  // One letter per language, not per person: 200 people with two languages need two letters, and
  // only the first name is filled in for each. Every lookup below succeeds because the languages
  // come from the same people.
  const letters = new Map(
    [...new Set(people.map(({ sharedLanguageId }) => sharedLanguageId))].map((id) => [id, letterIn(id)]),
  );
  for (const person of people) {
    const { subject, html } = filled(letters.get(person.sharedLanguageId)!, person.firstName);
    notifyByMail(person, ZnUserNotificationSettingType.ActivityDigest, subject, html);
  }
  const { title } = storyIn(0);
  // The type matters: schedule.ts looks for the latest newsletter among the sent mails to find the
  // next date and to tell whether one went out today. The kept copy has one text for all, whatever
  // language each person got.
  keepSentMail(
    {
      groupId: 0,
      listIds: schedule.mailingListIds ?? [],
      type: EmailMessageType.Newsletter,
      subject: title,
      imageUrl: digest.imageUrl ?? '',
      bodyTitle: '',
      messageBody: bodyIn(0),
      sentDate: new Date(),
    },
    people,
  );
  return true;
}

// Each story lies a week before the one above it: index 0 falls on `firstDigest`, index 2 fourteen
// days earlier. Only people who had joined by then count as its recipients.
formerStories.forEach(([subject, words], index) => {
  const sentDate = new Date(firstDigest.getTime() - index * 7 * 86_400_000);
  keepSentMail(
    {
      groupId: 0,
      listIds: [],
      type: EmailMessageType.Newsletter,
      subject,
      imageUrl: digest.imageUrl ?? '',
      bodyTitle: '',
      messageBody: `<p>${words}</p>`,
      sentDate,
    },
    recipients().filter(({ joined }) => joined < sentDate),
  );
});
