import type { ZnEnvironment } from '../environment/zn-environment';

export interface ServerAddresses {
  baseUrl: string | undefined;
  bgUrl: string | undefined;
}

/**
 * Where the back end is. A development page without a configured address finds it beside its own:
 * "app" becomes "api" and the development port that of the back end.
 */
export function serverAddresses(environment: ZnEnvironment, page: Location | undefined): ServerAddresses {
  const { baseUrl, bgUrl } = environment;
  if (baseUrl == null) {
    return { baseUrl: undefined, bgUrl: undefined };
  }
  if (baseUrl === '' && page && /^localhost$|\.local$|\.branch$/.test(page.hostname)) {
    const derived = page.origin.replace('app', 'api').replace(':4200', ':64502').replace(':4201', ':64503');
    return { baseUrl: derived, bgUrl: derived };
  }
  return { baseUrl, bgUrl };
}
