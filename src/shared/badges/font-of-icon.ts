/**
 * The font for an icon that somebody chose among all there are. The whole set is large, so the production build also has
 * it in parts, by first letters.
 */
export const fontOfIcon = (name: string): string => `'Icons ${name.charAt(0)}', 'Material Icons Outlined', 'Blank'`;
