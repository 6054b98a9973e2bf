/** How a badge looks; both are needed. */
export interface BadgePicture {
  color: string | null;
  iconName: string | null;
}

export const noPicture: BadgePicture = { color: null, iconName: null };

export const readyMadePictures: readonly BadgePicture[] = [
  { iconName: 'highlight', color: '#2777b4' },
  { iconName: 'lightbulb', color: '#4c2aa8' },
  { iconName: 'flag', color: '#de9b04' },
  { iconName: 'favorite', color: '#559f0b' },
];

export const isComplete = ({ color, iconName }: BadgePicture): boolean => Boolean(color && iconName);

export const isReadyMade = ({ color, iconName }: BadgePicture): boolean =>
  readyMadePictures.some((picture) => picture.color === color && picture.iconName === iconName);
