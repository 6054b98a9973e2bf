import {
  type AdminMessageDto,
  type AdminMessageTemplateData,
  type AdminMessageTranslations,
  AdminMessageType,
} from '../../../src/mail/model/admin-message.ts';
import { ZnMentoringMatchMemberTypeEnum as Roles } from '../../../src/mentoring/model/match-member-type.ts';
import {
  memberTypeOf,
  type MentoringProgram,
  participantsOf,
  programOf,
  programs,
} from '../../community/mentoring/programs.ts';
import type { Person } from '../../community/person.ts';
import { groupOf } from '../../community/rights.ts';
import { bare, Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { email, flag, kindOf, list, number, oneOf, optional, record, text, whole } from '../../server/shape.ts';
import { storePicture } from '../../server/uploads.ts';
import { listsOf, membersFor, peopleOn } from '../mailing-lists/mailing-lists.ts';
import { languages } from '../platform-settings/languages.ts';
import { letterOf, sendLetter, sendLetters } from './letter.ts';
import { figuresOf, sentMails } from './sent-mails.ts';
import { texts } from './texts.ts';

export const adminMessage = record({
  id: number,
  messageType: kindOf<AdminMessageType>(AdminMessageType),
  isSendToAllGroupMembers: flag,
  testRecipientEmails: optional(list(email)),
  imageUrl: optional(text(1000)),
  internalName: text(254),
  adminMessageTranslations: whole<AdminMessageTranslations>(),
  replyEmailAddress: text(254),
  isSendTest: flag,
  recipientsListId: optional(number),
  templateData: optional(whole<AdminMessageTemplateData>()),
});

/** The message that is being written, for the platform and for each group. */
const drafts = new Map<number, AdminMessageDto>();

/** How long it takes to count who has read a message; the real back end needs hours. */
const COUNTING = 60_000;

/** What administrators write to members, and what became of it. */
export default {
  texts,
  routes({ post, groupWriter, admin }) {
    const both = (path: string): string[] => [path, `/groups/:groupId${path}`];

    groupWriter.get(both('/admin-messages'), (call) => draftOf(groupOf(call)));
    groupWriter.patch(
      both('/admin-messages/:type'),
      record({ id: number, key: oneOf('internalName', 'replyEmailAddress'), value: text(254) }),
      (call) => change(groupOf(call), { [call.body.key]: call.body.value }),
    );
    groupWriter.patch(both('/admin-messages/translation'), adminMessage, (call) =>
      change(groupOf(call), { adminMessageTranslations: call.body.adminMessageTranslations }),
    );
    const keepBanner = (call: Call): object => {
      const imageUrl = storePicture(call.files[0]);
      return { id: change(groupOf(call), { imageUrl }), imageUrl };
    };
    groupWriter.post('/groups/:groupId/admin-messages/banner/:type/:id', keepBanner);
    admin.post(`/admin-messages/banner/${AdminMessageType.RegularMessage}/:id`, keepBanner);
    // Those who run a mentoring program invite to its surveys. An invitation has no copy here that could keep it.
    post(`/admin-messages/banner/${AdminMessageType.SurveyMessage}/:id`, ({ me, files }) => {
      if (!me.isSchoolAdmin && !programs.some(({ ownerIds }) => ownerIds.includes(me.id))) {
        throw new Failure(401, 'This is for administrators and owners of programmes.');
      }
      return { id: 0, imageUrl: storePicture(files[0]) };
    });
    groupWriter.delete(both('/admin-messages/banner/:id'), (call) => change(groupOf(call), { imageUrl: null }));

    groupWriter.post(both('/admin-messages/get-preview-message'), adminMessage, (call) =>
      previewOf(call.body, recipientsOf(call.body, groupOf(call))),
    );
    admin.post('/admin/surveys/:surveyId/messages/get-preview-message', adminMessage, ({ body }) =>
      previewOf(body, recipientsOf(body, 0)),
    );
    post(
      '/mentoring-programs/:programId/executor/surveys/:surveyId/messages/get-preview-message',
      adminMessage,
      (call) => previewOf(call.body, recipientsIn(programOf(call), call.body)),
    );
    groupWriter.post(both('/admin-messages/test'), adminMessage, ({ body, me }) => sendTest(body, me));
    groupWriter.post(both('/admin-messages'), adminMessage, (call) => {
      const groupId = groupOf(call);
      return sendToAll(call.body, recipientsOf(call.body, groupId), groupId);
    });

    groupWriter.get(both('/mail/download-users-details/:id'), (call) => {
      const mail = found(
        sentMails.filter(({ groupId }) => groupId === groupOf(call)),
        call.id(),
      );
      const yes = (isSo: boolean): string => (isSo ? 'yes' : '');
      return Date.now() - mail.sentDate.getTime() < COUNTING
        ? bare('', 'text/csv')
        : csv('recipients.csv', [
            ['Name', 'E-mail', 'Opened', 'Followed a link'],
            ...figuresOf(mail).map((row) => [row.name, row.email, yes(row.isOpened), yes(row.isClicked)]),
          ]);
    });
  },
} satisfies Feature;

type Message = ReturnType<typeof adminMessage>;

function draftOf(groupId: number): AdminMessageDto {
  const draft = drafts.get(groupId) ?? {
    id: groupId + 1,
    internalName: '',
    replyEmailAddress: '',
    imageUrl: null,
    adminMessageTranslations: {},
  };
  drafts.set(groupId, draft);
  return draft;
}

const change = (groupId: number, changes: Partial<AdminMessageDto>): number =>
  Object.assign(draftOf(groupId), changes).id;

/** Whom a message means; nobody while that is still open. */
function recipientsOf({ isSendToAllGroupMembers, recipientsListId }: Message, groupId: number): Person[] {
  if (isSendToAllGroupMembers && groupId) {
    return membersFor(groupId);
  }
  return (recipientsListId ?? -1) < 0 ? [] : peopleOn(found(listsOf(groupId), recipientsListId!));
}

/** Somebody who is both a mentor and a mentee counts as either. */
export function recipientsIn(program: MentoringProgram, { templateData }: Message): Person[] {
  const wanted = templateData?.mentoringRecipients;
  return participantsOf(program).filter((person) => {
    const type = memberTypeOf(person);
    return wanted != null && (wanted === Roles.Both || type === Roles.Both || type === wanted);
  });
}

const previewOf = (message: Message, recipients: readonly Person[]): object => {
  mustBeWritten(message);
  return { mainContent: letterOf(message).html, recipientsTotalCount: recipients.length };
};

/** For surveys too, whose invitations come to addresses of their own. */
export function sendTest(message: Message, me: Person): boolean {
  mustBeWritten(message);
  if (!message.testRecipientEmails?.length) {
    throw new Failure(400, 'Nobody is there to test it.');
  }
  message.testRecipientEmails.forEach((address) => sendLetter(message, address, me.firstName));
  return true;
}

export function sendToAll(message: Message, recipients: readonly Person[], groupId = 0): boolean {
  mustBeWritten(message);
  if (!message.replyEmailAddress) {
    throw new Failure(400, 'Say where replies should go.');
  }
  if (recipients.length === 0) {
    throw new Failure(400, 'This would reach nobody. Please choose other recipients.');
  }
  const { isSendToAllGroupMembers, recipientsListId } = message;
  sendLetters(message, recipients, { groupId, listId: isSendToAllGroupMembers ? null : (recipientsListId ?? null) });
  return true;
}

function mustBeWritten({ adminMessageTranslations }: Message): void {
  const { sharedLanguageId, title } = languages.find(({ isDefault }) => isDefault)!;
  const words = adminMessageTranslations[sharedLanguageId];
  if (!words?.subject.trim() || !words.bodyText) {
    throw new Failure(400, `The message needs a subject and a text in ${title}.`);
  }
}
