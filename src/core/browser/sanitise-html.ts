import DOMPurify, { type Config } from 'dompurify';
import { parseUrl } from '../helpers/parse-url';

// What our editors make, and what is pasted from a word processor, a web page or a mail. Anything else could pose as a
// part of the page, or change the page for everybody who reads the text.
const textProfile: Config = {
  ALLOWED_TAGS: (
    'a abbr address article b bdi bdo big blockquote br caption center cite code col colgroup dd del dfn div dl dt em ' +
    'figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins kbd li mark ol p pre q rp rt ruby s samp section small ' +
    'span strike strong sub sup table tbody td tfoot th thead time tr tt u ul var wbr'
  ).split(' '),
  ALLOWED_ATTR: (
    'align alt background bgcolor border cellpadding cellspacing clear color colspan datetime dir face height href ' +
    'lang nowrap reversed rowspan scope size span src start style target title type valign value width'
  ).split(' '),
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
};
const frameProfile: Config = {
  ...textProfile,
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['allow', 'allowfullscreen', 'frameborder', 'scrolling'],
};

/** How words, pictures and tables look. With others a text could lie over its own card, or over the page. */
const STYLES =
  /^(-webkit-)?(clear|color|direction|display|float|vertical-align|(max-|min-)?width|(background|border|font|letter|line|list|margin|object|overflow-wrap|padding|table|text|white-space|word)(-.*)?)$/;
/** Styles and attributes that push away what follows. */
const HEIGHTS = /^(size|border|font-size|(line-)?height|(cell|margin|padding).*|.*border.*(spacing|width))$/;
/** Up to the height of a screen, and nothing negative. */
const SIZE = /^([a-z-]+|\d{1,2}(\.\d+)?[a-z%]*|\d{3}(\.\d+)?(px|pt|%))$/;
/** What a player needs. Camera, microphone and place are not among it. */
const FRAME_RIGHTS = /^(autoplay|encrypted-media|fullscreen|picture-in-picture)\b/;
/** Players and forms work as on their own site, but cannot take the reader elsewhere. */
export const FRAME_SANDBOX =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-presentation';

if (DOMPurify.isSupported) {
  DOMPurify.addHook('uponSanitizeElement', (node, { tagName }) => {
    if (tagName === 'iframe' && !isForeignPage((node as Element).getAttribute('src') ?? '')) {
      node.parentNode?.removeChild(node);
    }
  });
  DOMPurify.addHook('uponSanitizeAttribute', (node, attribute) => {
    const { attrName, attrValue } = attribute;
    if (attrName === 'style') {
      attribute.attrValue = neededStyles(node as HTMLElement, attrValue);
    } else if (attrName === 'allow') {
      attribute.attrValue = attrValue
        .split(';')
        .filter((right) => FRAME_RIGHTS.test(right.trim()))
        .join(';');
    } else if (!fits(node, attrName, `${parseFloat(attrValue)}px`)) {
      attribute.keepAttr = false;
    }
  });
  DOMPurify.addHook('afterSanitizeAttributes', (node) => {
    if (node.nodeName === 'IFRAME') {
      node.setAttribute('sandbox', FRAME_SANDBOX);
    } else if (node.matches('[target]:not([target=_self])')) {
      node.setAttribute('rel', 'noopener');
    }
  });
}

/**
 * Leaves in markup only what belongs to a text. On request also frames of other sites that load through https, or the
 * classes and ids of a text that is the platform's own.
 * Where there is no browser to parse it, only the text stays.
 */
export function sanitiseHtml(
  markup: string | null | undefined,
  { keepFrames = false, keepClasses = false } = {},
): string {
  const profile = keepFrames ? frameProfile : textProfile;
  return DOMPurify.isSupported
    ? DOMPurify.sanitize(markup ?? '', keepClasses ? { ...profile, ADD_ATTR: ['class', 'id'] } : profile)
    : (markup ?? '').replace(/<[^>]*>?/g, '');
}

/** The client itself in a frame would act in the reader's name. */
function isForeignPage(src: string): boolean {
  const page = /^\s*(https:)?\/\//i.test(src) ? parseUrl(src, location.href) : null;
  return page !== null && page.origin !== location.origin;
}

/** Those that may stay do so as they were written. */
function neededStyles(node: HTMLElement, text: string): string {
  const { style } = node;
  const others = [...style].filter((name) => {
    const isNeeded = STYLES.test(name) || (name === 'height' && node.matches('img, iframe, table, table *'));
    return !isNeeded || !fits(node, name, style.getPropertyValue(name));
  });
  others.forEach((name) => style.removeProperty(name));
  return others.length > 0 ? style.cssText : text;
}

/** A frame may be higher: forms of other sites do not scroll. */
const fits = (node: Element, name: string, value: string): boolean =>
  !HEIGHTS.test(name) || SIZE.test(value) || (name === 'height' && node.nodeName === 'IFRAME');
