import { picture } from '../pictures/addresses.ts';
import { settings } from '../server/settings.ts';
import { layout, platform } from './platform.ts';

/** What a pre-rendered page says about the community to browsers and search engines. */
export function seoData(): object {
  const description =
    'Eleven thousand graduates, students, teachers and friends of Larkmoor College help each other find work, advice and company.';
  return {
    platformId: platform.id,
    title: platform.websiteName,
    platformLayout: layout,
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
