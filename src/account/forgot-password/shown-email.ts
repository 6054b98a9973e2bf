import { isEmail } from '../../core/validators/email-rule';

/** Letters of any alphabet, digits and the signs that addresses have. Some letters show nothing, just like a blank. */
const ADDRESS = /^(?:(?!\p{Default_Ignorable_Code_Point})[\p{L}\p{M}\p{N}.!#$%&'*+/=?^_`{|}~@[\]-])+$/u;

/** The address may have come with a link, where any sentence can stand in its place: only an address is shown. */
export const shownEmail = (text: string): string => (isEmail(text) && ADDRESS.test(text) ? text : '');
