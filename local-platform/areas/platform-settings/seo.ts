import type { PlatformLayout } from '../../../src/core/settings/platform-layout.ts';
import { picture } from '../../community/pictures/addresses.ts';
import type { Call } from '../../server/feature.ts';
import { settings } from '../../server/settings.ts';
import { layout, platform } from './platform.ts';

/** The same community in the colours of others, for whoever opens the client at "dark.localhost" and so on. */
const otherColours: Record<string, PlatformLayout> = {
  dark: { primaryColor: '#7a1f3d', secondaryColor: '#c9a227', headerColor: '#1d1b26', headerLinkColor: '#e8d9b0' },
  light: { primaryColor: '#ffd400', secondaryColor: '#00897b', headerColor: '#fff8d6', headerLinkColor: '#8a7400' },
};

/** What a pre-rendered page says about the community to browsers and search engines. */
export function seoData({ query }: Call): object {
  const [subdomain = ''] = (query['hostUrl'] ?? '').split('.');
  const description =
    'Eleven thousand graduates, students, teachers and friends of Larkmoor College help each other find work, advice and company.';
  return {
    platformId: platform.id,
    title: platform.websiteName,
    platformLayout: otherColours[subdomain] ?? layout,
    manifestUrl: `${settings.url}/platform/${platform.id}/manifest.json`,
    nativeAppIcon: picture('icon'),
    metaTags: [
      { name: 'description', content: description },
      { property: 'og:title', content: platform.websiteName },
      { property: 'og:description', content: description },
      { property: 'og:image', content: picture('dusk/wide') },
    ],
    headTagScriptsCode: '',
    bodyTagScriptsCode: '',
  };
}
