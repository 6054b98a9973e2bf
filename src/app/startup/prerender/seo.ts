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

/** A slow back end must not hold up the page: the client can do without this data. */
const TIME_LIMIT = 2000;

/** Asks who lives at the host. Only host names are sent on: the header may hold anything. */
export async function getSeo(host: string, baseUrl: string): Promise<SeoData | null> {
  if (!/^[a-z\d.-]+(:\d+)?$/i.test(host) || /^\d{1,3}(\.\d{1,3}){3}$/.test(host)) {
    return null;
  }
  try {
    const answer = await fetch(`${baseUrl}/seo?hostUrl=${host}`, { signal: AbortSignal.timeout(TIME_LIMIT) });
    const { content } = (await answer.json()) as { content?: { data?: SeoData | null } };
    return content?.data ?? null;
  } catch (error) {
    console.error(`No platform data for ${host}:`, error);
    return null;
  }
}
