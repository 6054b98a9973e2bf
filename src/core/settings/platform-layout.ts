/** The platform's colours and font. */
export interface PlatformLayout {
  primaryColor?: string | null;
  secondaryColor?: string | null;
  headerColor?: string | null;
  headerLinkColor?: string | null;
  homepageGradientColor?: string | null;
  fontFamily?: string | null;
  /** Style sheet that loads the font. */
  fontPath?: string | null;
}
