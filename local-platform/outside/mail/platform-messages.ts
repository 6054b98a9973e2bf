/*
 * Builds the list of message texts once, when the module loads, from a type, a value and a
 * language. The mail routes filter this list by type and language, so a text that lacks a
 * translation is simply absent in that language. Subjects are entries of their own beside the
 * bodies, each with its own type.
 */
import { HorizontalMessageType } from '../../../src/core/member/horizontal-message-type.ts';
import { ENGLISH, FRENCH, HEBREW } from '../../areas/platform-settings/languages.ts';

export interface PlatformMessage {
  id: number;
  /**
   * Not unique in the list: one type can have an entry for each language, so a text is identified
   * by type and language together.
   */
  eMessageType: HorizontalMessageType;
  /**
   * Compared strictly with a number read from the query, so it has to stay a number.
   */
  sharedLanguageId: number;
  value: string;
  /** Address of the picture above a text. */
  imageGuid?: string | null;
}

/**
 * Has to be declared above the list, whose entries raise it while the module loads; further down,
 * the first call would fail because the variable is not yet initialised.
 */
let lastId = 0;

/**
 * Counts up before use, so the first entry gets id 1 and the ids follow the order of the list.
 * Inserting an entry in the middle therefore shifts the ids of those after it. Without a language
 * the text counts as English, and no picture is set.
 */
const message = (eMessageType: HorizontalMessageType, value: string, sharedLanguageId = ENGLISH): PlatformMessage => ({
  id: ++lastId,
  eMessageType,
  sharedLanguageId,
  value,
});

/** What the college says to people who wait, are refused or forget; administrators edit these texts. */
export const platformMessages: PlatformMessage[] = [
  message(
    HorizontalMessageType.PendingUserMessage,
    '<p>Thank you for registering. We compare your details with the college records; this usually takes a day or two. You will get an e-mail as soon as you can come in.</p>',
  ),
  message(HorizontalMessageType.SubjectPendingUserMessage, 'We have your registration'),
  message(
    HorizontalMessageType.PendingUserMessage,
    '<p>תודה על ההרשמה. אנחנו משווים את הפרטים שלך לרישומי המכללה, וזה לוקח בדרך כלל יום או יומיים. נשלח לך דוא״ל ברגע שאפשר יהיה להיכנס.</p>',
    HEBREW,
  ),
  message(
    HorizontalMessageType.PendingUserMessage,
    '<p>Merci de votre inscription. Nous comparons vos informations aux registres de l’école, ce qui prend d’ordinaire un jour ou deux. Vous recevrez un e-mail dès que vous pourrez entrer.</p>',
    FRENCH,
  ),
  message(
    HorizontalMessageType.DeniedUserMessage,
    '<p>We could not find you in the college records. If that is a mistake, write to <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a> and tell us your years here.</p>',
  ),
  message(HorizontalMessageType.SubjectDeniedUserMessage, 'About your registration'),
  message(HorizontalMessageType.SubjectUserEmailConfirmation, 'Please confirm your e-mail address'),
  message(HorizontalMessageType.UserEmailConfirmation, '<p>One click and you can go on with your registration.</p>'),
  message(HorizontalMessageType.SubjectForgotPasswordMessage, 'Set a new password'),
  message(
    HorizontalMessageType.ForgotPasswordMessage,
    '<p>Somebody, probably you, asked for a new password. If it was not you, ignore this mail.</p>',
  ),
  message(HorizontalMessageType.SubjectUserApprovalMessage, 'Welcome to the community'),
  message(HorizontalMessageType.UserApprovalMessage, '<p>Your account is open. Come in and say hello.</p>'),
  message(HorizontalMessageType.SubjectInviteAdmin, 'Help us run the community'),
  message(HorizontalMessageType.InviteAdmin, '<p>You are invited to become an administrator.</p>'),
  message(HorizontalMessageType.SubjectDeleteUserMessage, 'Your account is closed'),
  message(
    HorizontalMessageType.DeleteUserMessage,
    '<p>We have deleted your account. You are welcome back at any time.</p>',
  ),
  message(HorizontalMessageType.SubjectUserEmailChangedConfirmation, 'Confirm your new e-mail address'),
  message(HorizontalMessageType.UserEmailChangedConfirmation, '<p>Confirm that this is your new address.</p>'),
];
