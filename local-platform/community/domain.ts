import { plain } from '../../src/core/helpers/has-words.ts';

/** A name as it stands in a web or mail address. */
export const domainOf = (name: string): string => plain(name.replaceAll('&', 'and')).replace(/[^a-z0-9]+/g, '');
