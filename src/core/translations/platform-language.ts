/** A language that the platform speaks. */
export interface PlatformLanguage {
  sharedLanguageId: number;
  title: string;
  /** Culture code such as "en-US", "he-IL" or "zh-Hans". */
  culture: string;
  isDefault: boolean;
  /** Hidden languages are listed to administrators only. */
  isShow: boolean;
}
