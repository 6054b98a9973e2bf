export type Texts = Readonly<Record<string, string>>;

/** Platforms keep a key with a small first letter or a capital one, and it is asked for with either. */
export function findText(texts: Texts, key: string): string | undefined {
  const textOf = (name: string) => (Object.hasOwn(texts, name) && texts[name]) || undefined;
  return textOf(key) ?? textOf(lowerFirst(key)) ?? textOf(upperFirst(key));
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

export const upperFirst = (key: string): string => key.charAt(0).toUpperCase() + key.slice(1);
