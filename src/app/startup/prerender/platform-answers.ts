import type { ApiResponse } from '../../../core/gateway/api-response';
import type { HorizontalInfo } from '../../../core/gateway/horizontal-info';
import type { StartAnswers } from '../../../core/gateway/start-answers';
import type { Texts } from '../../../core/translations/find-text';
import type { PlatformLanguage } from '../../../core/translations/platform-language';
import type { SeoData } from './seo-data';

/** A slow back end must not hold up the page: the client can do without this data. */
const TIME_LIMIT = 2000;

/** What the page tells of the platform before the client runs. */
export interface PlatformAnswers {
  seo: SeoData | null;
  start: StartAnswers | null;
  identity?: HorizontalInfo;
  languages?: PlatformLanguage[];
  /** The default language of the platform, and its texts. */
  language?: PlatformLanguage;
  texts?: Texts;
}

/** Asks who lives at the host. Only host names are sent on: the header may hold anything. */
export async function askPlatform(host: string, baseUrl: string): Promise<PlatformAnswers> {
  if (!/^[a-z\d.-]+(:\d+)?$/i.test(host) || /^\d{1,3}(\.\d{1,3}){3}$/.test(host)) {
    return { seo: null, start: null };
  }
  const signal = AbortSignal.timeout(TIME_LIMIT);
  const ask = async <T>(path: string, headers?: Record<string, string>) => {
    const answer = await fetch(baseUrl + path, { signal, headers });
    return (await answer.json()) as ApiResponse<T>;
  };
  const report = (error: unknown) => {
    console.error(`No platform data for ${host}:`, error);
    return null;
  };
  const [seo, start] = await Promise.all([
    ask<SeoData | null>(`/seo?hostUrl=${host}`).catch(report),
    askFirstQuestions(host, ask).catch(report),
  ]);
  return { seo: seo?.content?.data ?? null, start: null, ...start };
}

/** The same questions, in the same words, as the client's when it starts: it finds the answers by them. */
async function askFirstQuestions(
  host: string,
  ask: <T>(path: string, headers?: Record<string, string>) => Promise<ApiResponse<T>>,
): Promise<Omit<PlatformAnswers, 'seo'> | null> {
  const bodies: Record<string, unknown> = {};
  const keep = async <T>(path: string, headers?: Record<string, string>): Promise<T | null> => {
    const body = await ask<T>(path, headers);
    if (!body.content?.isSuccess) {
      return null;
    }
    bodies[path] = body;
    return body.content.data;
  };
  const identity = await keep<HorizontalInfo>(`/Horizontal/HorizontalId?url=${host}`);
  if (!identity) {
    return null;
  }
  const headers = { HorizontalId: String(identity.id), HorizontalName: identity.dbName };
  const [languages] = await Promise.all([
    keep<PlatformLanguage[]>('/Horizontal/Languages?isShown=true', headers),
    keep('/GeneralSettings/feature-settings', headers),
    keep('/Horizontal/Settings', headers),
  ]);
  const language = languages?.findLast(({ isDefault }) => isDefault);
  const texts = language && (await keep<Texts>(`/Translation/v2/${language.sharedLanguageId}`, headers));
  return { start: { host, bodies }, identity, languages: languages ?? undefined, language, texts: texts ?? undefined };
}
