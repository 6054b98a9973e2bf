import { settings } from '../../server/settings.ts';

export interface Mail {
  id: number;
  to: string;
  subject: string;
  /** Markup; links into the client are made with `clientLink`. */
  body: string;
  sent: Date;
}

export const mails: Mail[] = [];

/** Puts an e-mail into the mailbox at /mail, where a real platform would send it. */
export function sendMail(to: string | { email: string }, subject: string, body: string): void {
  const address = typeof to === 'string' ? to : to.email;
  mails.unshift({ id: mails.length + 1, to: address, subject, body, sent: new Date() });
  console.warn(`Mail to ${address}: ${subject}`);
}

/** Address of a page of the client, such as "/account/forgotPassword?code=…". */
export const clientLink = (path: string): string => `${settings.clientUrl}${path}`;
