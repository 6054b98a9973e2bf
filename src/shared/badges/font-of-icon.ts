/**
 * The whole set of icons is large, so the production build also has it in some hundred small parts. Those that share a
 * part are many neither among the names with one initial nor among those of one length.
 */
export const partOfIcon = (name: string): string => name.charAt(0) + (name.length % 4);

/** The font for an icon that somebody chose among all there are. */
export const fontOfIcon = (name: string): string => `'Icons ${partOfIcon(name)}', 'Material Icons Outlined', 'Blank'`;
