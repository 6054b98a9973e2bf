/** The first names of a selection, in at most `maxLength` characters, and how many of them are told. */
export function summariseSelection(names: readonly string[], maxLength: number): { text: string; told: number } {
  let text = '';
  let told = 0;
  while (told < names.length && text.length < maxLength - 5) {
    text += (told ? ', ' : '') + names[told++];
  }
  return { text: text.length > maxLength ? `${text.slice(0, maxLength - 5)}…` : text, told };
}
