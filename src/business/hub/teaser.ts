import { toPlainText } from '../../core/helpers/strip-html';

const LENGTH = 120;
/** So far beyond the length the end of a word is looked for. */
const REACH = 20;

/** The beginning of a description, without its markup and the stop before the dots that follow. */
export function teaserOf(description: string | null): string {
  const text = toPlainText(description);
  const end = text.slice(LENGTH, LENGTH + REACH).search(/[\s,.]/);
  return text.slice(0, LENGTH + Math.max(end, 0)).replace(/[\s.]+$/, '');
}
