import { isEmail } from '../../core/validators/email-rule';

/** The address may have come with a link, where any sentence can stand in its place: only an address is shown. */
export const shownEmail = (text: string): string => (isEmail(text) && !/\s/.test(text) ? text : '');
