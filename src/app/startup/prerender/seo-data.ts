import type { PlatformLayout } from '../../../core/settings/platform-layout';

/** What the back end tells search engines and the first paint about a platform. */
export interface SeoData {
  platformId?: number;
  title?: string;
  platformLayout?: PlatformLayout | null;
  manifestUrl?: string | null;
  nativeAppIcon?: string | null;
  metaTags?: { name?: string; property?: string; content: string }[] | null;
  headTagScriptsCode?: string | null;
  bodyTagScriptsCode?: string | null;
}
