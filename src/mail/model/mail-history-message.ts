import type { EmailMessageType } from './email-message-type';

/** An e-mail that the platform, or a group, has sent. */
export interface MailHistoryMessage {
  id: number;
  subject: string;
  sentDate: string;
  type: EmailMessageType;
  recipientCount?: number | null;
  /** Of the banner; empty without one. */
  imageUrl: string;
  /** A heading above the text; may be empty. */
  bodyTitle: string;
  /** Markup. */
  messageBody: string;
  phone: string;
  email: string;
  address: string;
  supportEmail: string;
}
