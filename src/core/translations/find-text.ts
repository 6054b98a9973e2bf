export type Texts = Readonly<Record<string, string>>;

/** Keys are kept with a small first letter, but often asked for with a capital one. */
export function findText(texts: Texts, key: string): string | undefined {
  const textOf = (name: string) => (Object.hasOwn(texts, name) && texts[name]) || undefined;
  return textOf(key) ?? textOf(lowerFirst(key));
}

/** Fills in the platform's names. */
export const withNames = (
  text: string,
  { schoolName, websiteName }: { schoolName: string; websiteName: string },
): string =>
  text
    .replace('#school_name#', () => schoolName)
    .replace('#site_name#', () => websiteName)
    .replace('#SchoolName#', () => schoolName)
    .replace('#SiteName#', () => websiteName);

export const lowerFirst = (key: string): string => key.charAt(0).toLowerCase() + key.slice(1);
