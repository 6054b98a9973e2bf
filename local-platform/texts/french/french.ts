import { accountTexts } from './account.ts';
import { everywhereTexts } from './everywhere.ts';
import { feedTexts } from './feed.ts';
import { interfaceTexts } from './interface.ts';
import { profileTexts } from './profile.ts';

/** The client in French; English stands in where a text is missing. */
export const french: Record<string, string> = {
  ...everywhereTexts,
  ...interfaceTexts,
  ...accountTexts,
  ...feedTexts,
  ...profileTexts,
};
