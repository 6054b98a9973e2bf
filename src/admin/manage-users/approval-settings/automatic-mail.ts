import { HorizontalMessageType } from '../../../core/member/horizontal-message-type';
import { UserApprovalStatus } from '../../../core/member/user-approval-status';
import type { CroppedImageData } from '../../../shared/files/cropped-image';

/** One text of the platform's mails, in one language. */
export interface HorizontalMessage {
  /** 0 until it is stored. */
  id: number;
  eMessageType: HorizontalMessageType;
  sharedLanguageId: number;
  /** A subject, or HTML. */
  value: string;
  /** Address of the picture above the text. */
  imageGuid?: string | null;
}

/** The same on its way to the back end, which drops the stored picture unless it is told to keep it. */
export interface HorizontalMessageToSave extends Omit<HorizontalMessage, 'imageGuid'> {
  userId: 0;
  imageBase64: CroppedImageData | null;
  isExistingImage: boolean;
}

/** What people are told at one turn of their registration. */
export interface AutomaticMail {
  status: UserApprovalStatus;
  titleKey: string;
  icon: string;
  bodyType: HorizontalMessageType;
  subjectType: HorizontalMessageType;
  /** A plain text that also stands on the page on which people wait: without a picture, and nobody edits its subject. */
  isPlain?: boolean;
  /** Name of the usage event. */
  event: string;
}

export const automaticMails: readonly AutomaticMail[] = [
  {
    status: UserApprovalStatus.Pending,
    titleKey: 'pendingUserMessage',
    icon: 'hourglass_empty',
    bodyType: HorizontalMessageType.PendingUserMessage,
    subjectType: HorizontalMessageType.SubjectPendingUserMessage,
    isPlain: true,
    event: 'pending_message_edit',
  },
  {
    status: UserApprovalStatus.Denied,
    titleKey: 'deniedUserMessage',
    icon: 'not_interested',
    bodyType: HorizontalMessageType.DeniedUserMessage,
    subjectType: HorizontalMessageType.SubjectDeniedUserMessage,
    event: 'email_denied_edit',
  },
  {
    status: UserApprovalStatus.Approved,
    titleKey: 'approvedUserMessage',
    icon: 'check',
    bodyType: HorizontalMessageType.UserApprovalMessage,
    subjectType: HorizontalMessageType.SubjectUserApprovalMessage,
    event: 'email_approval_edit',
  },
  {
    status: UserApprovalStatus.Deleted,
    titleKey: 'deletedUserMessage',
    icon: 'delete',
    bodyType: HorizontalMessageType.DeleteUserMessage,
    subjectType: HorizontalMessageType.SubjectDeleteUserMessage,
    event: 'email_deleted_edit',
  },
];
