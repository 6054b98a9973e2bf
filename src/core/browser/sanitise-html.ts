import DOMPurify, { type Config } from 'dompurify';

// Forms and style sheets inside a text could pose as the page's own.
const textProfile: Config = {
  ADD_ATTR: ['target'],
  FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea'],
};
const frameProfile: Config = {
  ...textProfile,
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
};

if (DOMPurify.isSupported) {
  DOMPurify.addHook('uponSanitizeElement', (node, { tagName }) => {
    if (tagName === 'iframe' && !/^\s*(https:)?\/\//i.test((node as Element).getAttribute('src') ?? '')) {
      node.parentNode?.removeChild(node);
    }
  });
}

/**
 * Takes out of markup whatever could run. Link targets stay, and on request frames that load through https.
 * Where there is no browser to parse it, only the text stays.
 */
export function sanitiseHtml(markup: string | null | undefined, { keepFrames = false } = {}): string {
  return DOMPurify.isSupported
    ? DOMPurify.sanitize(markup ?? '', keepFrames ? frameProfile : textProfile)
    : (markup ?? '').replace(/<[^>]*>?/g, '');
}
