/** Colours and font of a platform that has not chosen its own. */
export const DefaultPlatformLayout = {
  primaryColor: '#0050a0',
  secondaryColor: '#ff2000',
  headerColor: '#ffffff',
  headerLinkColor: '#307ab3',
  homepageGradientColor: '#e0e0e0',
  fontFamily: 'Roboto, Arimo, Amiri, Noto Sans JP, monospace',
} as const;
