import { FormControl, FormGroup, FormRecord } from '@angular/forms';
import type { ZnMentoringMatchMemberTypeEnum } from '../../mentoring/model/match-member-type';
import type { AdminMessageTranslations } from '../model/admin-message';
import type { EmailEntry } from './email-list.component';

const text = () => new FormControl('', { nonNullable: true });

/** The words of a message in one language. */
export const textsForm = () => new FormGroup({ subject: text(), bodyTitle: text(), bodyText: text() });

export const messageForm = (isForGroup: boolean) =>
  new FormGroup({
    isSendToAllGroupMembers: new FormControl(isForGroup, { nonNullable: true }),
    listId: new FormControl<number | null>(null),
    mentoringRecipients: new FormControl<ZnMentoringMatchMemberTypeEnum | null>(null),
    internalName: text(),
    /** By the id of the language. */
    texts: new FormRecord<ReturnType<typeof textsForm>>({}),
    /** The address of the stored picture, or one that has no address yet. */
    banner: new FormControl<string | File | null>(null),
    buttonText: text(),
    replyEmailAddress: text(),
    testers: new FormControl<readonly EmailEntry[]>([], { nonNullable: true }),
  });

export type MessageForm = ReturnType<typeof messageForm>;

/** A language in which nothing is written gets the texts of the default one. */
export const translationsOf = (texts: AdminMessageTranslations, defaultLanguageId: number): AdminMessageTranslations =>
  Object.fromEntries(
    Object.entries(texts).filter(
      ([id, words]) => Number(id) === defaultLanguageId || Object.values(words).some(Boolean),
    ),
  );
