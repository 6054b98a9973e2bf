/*
 * Sorts the notes of two lists into added, edited and deleted by their ids, and writes each group
 * that is not empty as one piece of a single line of text.
 */
import type { AdminNote } from '../model/user-profile';

/** What a save has done to the notes about a member, in the words of the platform's analytics. */
export function noteChanges(
  before: readonly AdminNote[],
  after: readonly AdminNote[],
  authorId: number,
  dateOf: (moment: string) => string,
): string {
  const list = (heading: string, notes: readonly AdminNote[]): string =>
    notes
      .map(({ id, text, modifiedDate }, index) => {
        const words = `${id ? `Note Id: ${id}, New ` : ''}Text: ${text}`;
        const change = `Modified by(UserId): ${authorId}, Modified date: ${dateOf(modifiedDate)}`;
        // The heading stands before the first note only; the cut below takes the last '| ' off,
        // and an empty list gives an empty string.
        return ` ${index ? '' : heading} ${words}, ${change} | `;
      })
      .join('')
      .slice(0, -2);
  const added = after.filter(({ id }) => !id);
  // A note without an id cannot count as edited; it is told as added.
  const edited = after.filter((note) => before.some(({ id, text }) => id && id === note.id && text !== note.text));
  const deletedIds = before.map(({ id }) => id).filter((id) => !after.some((note) => note.id === id));
  return (
    list('*Added admin notes:', added) +
    list('*Edited admin notes:', edited) +
    (deletedIds.length ? ` *Deleted admin notes ids: ${deletedIds.join(', ')}` : '')
  );
}
