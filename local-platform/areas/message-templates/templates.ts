/*
 * Keeps the prepared messages in one array in memory, and finds, saves and selects them.
 * Administrators' calls go through templatesOf, which narrows the array to a group, and then
 * templateById or saveTemplate. Members' calls go through templatesFor, which filters by kind and
 * reduces each template to one language. The kept objects themselves are handed out, and replacing
 * or deleting relies on finding them again by identity.
 */
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import {
  MentoringTemplateType,
  type MessageTemplate,
  MessageTemplateType,
  type UserMessageTemplate,
} from '../../../src/core/offers/message-template.ts';
import { VOLUNTEERS_GROUP } from '../../community/groups.ts';
import { Failure } from '../../server/answers.ts';
import { nextId } from '../../server/records.ts';
import { optionsOf } from '../offers/options.ts';
import { ENGLISH } from '../platform-settings/languages.ts';

const { MentoringTemplates, VolunteersTemplates, WillingToHelpTemplates } = MessageTemplateType;

/**
 * Builds translations that have English alone, the language that templatesFor falls back to.
 */
const english = (title: string, body: string, header = '') => ({ [ENGLISH]: { title, body, header } });

/**
 * Changed in place by saving and deleting. What narrows a template further depends on its type:
 * subTypeId is a set of audience bits for mentoring and the id of an option for ways to help,
 * while volunteer templates list their groups in subTypeIds.
 */
export const templates: MessageTemplate[] = [
  {
    localizedItemId: 1,
    type: MentoringTemplates,
    subTypeId: MentoringTemplateType.MenteeTemplate,
    messageTemplateTranslations: english(
      'A first question',
      '<p>Hello, I read about your work and would love to hear how you got there. Could we talk for half an hour?</p>',
    ),
  },
  {
    localizedItemId: 2,
    type: WillingToHelpTemplates,
    subTypeId: optionsOf(MentorshipItemType.OfferHelp)[1]!.id,
    messageTemplateTranslations: english(
      '',
      '<p>Hello, would you have a look at my CV? I apply for … and the last day to send it is …</p>',
    ),
  },
  {
    localizedItemId: 3,
    type: VolunteersTemplates,
    subTypeIds: [VOLUNTEERS_GROUP + 1],
    messageTemplateTranslations: english(
      'Thursday evening',
      '<p>Can you keep the reading room open with us this week? There is tea, and somebody to talk to.</p>',
      'One evening, two people, one kettle',
    ),
  },
];

/** The platform's without a group; the volunteer portal has those of all its initiatives. */
export const templatesOf = (groupId: number): MessageTemplate[] =>
  templates.filter(({ type, subTypeIds }) =>
    type === VolunteersTemplates ? groupId === VOLUNTEERS_GROUP || subTypeIds?.includes(groupId) : !groupId,
  );

export function templateById(groupId: number, id: number): MessageTemplate {
  // Searches the group's own templates, so one that belongs to another group looks the same as one
  // that is gone.
  const template = templatesOf(groupId).find(({ localizedItemId }) => localizedItemId === id);
  if (!template) {
    throw new Failure(404, 'This template does not exist any more.');
  }
  return template;
}

/** Each way to help has one template. Gives the id of what was saved. */
export function saveTemplate(template: MessageTemplate, former?: MessageTemplate): number {
  // Leaving out the former template lets it be saved again under its own option. Changing it to
  // the option of another template is still refused, and so is a second new one for the same
  // option.
  const isTaken = templates.some(
    (other) =>
      other !== former &&
      template.type === WillingToHelpTemplates &&
      other.type === WillingToHelpTemplates &&
      other.subTypeId === template.subTypeId,
  );
  if (isTaken) {
    throw new Failure(400, 'There is a template for this option already.');
  }
  // nextId is given records with an id field, hence the renaming. A replaced template keeps its
  // number.
  const localizedItemId = former?.localizedItemId ?? nextId(templates.map(({ localizedItemId: id }) => ({ id })));
  // One splice does both jobs. With a former template it swaps that entry in place; without one,
  // and with three templates kept, splice(3, 1, …) finds nothing to remove at the end and appends
  // a fourth.
  templates.splice(former ? templates.indexOf(former) : templates.length, 1, { ...template, localizedItemId });
  return localizedItemId;
}

/** What a member can start a message from, in their language or else in English. */
export function templatesFor(
  kind: MessageTemplateType,
  audience: MentoringTemplateType,
  languageId: number,
): UserMessageTemplate[] {
  // A mentoring template passes when its subTypeId shares a bit with the audience; other kinds
  // ignore the audience. A translation with an empty body counts as absent, and then the whole
  // English one is used, title included.
  return templates
    .filter(({ type, subTypeId = 0 }) => type === kind && (type !== MentoringTemplates || (subTypeId & audience) > 0))
    .map(({ subTypeId = 0, messageTemplateTranslations: texts }) => ({
      subTypeId,
      messageTemplateTranslation: texts[languageId]?.body ? texts[languageId] : texts[ENGLISH]!,
    }));
}
