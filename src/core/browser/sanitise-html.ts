import DOMPurify, { type Config } from 'dompurify';
import { parseUrl } from '../helpers/parse-url';

// Forms, dialogs and style sheets inside a text could pose as the page's own, and so could whatever wears its classes.
const textProfile: Config = {
  ADD_ATTR: ['target'],
  FORBID_TAGS: ['dialog', 'style', 'form', 'input', 'button', 'label', 'select', 'textarea'],
  FORBID_ATTR: ['class', 'id'],
};
const frameProfile: Config = {
  ...textProfile,
  ADD_TAGS: ['iframe'],
  ADD_ATTR: ['target', 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
};

/** With these a text could lie over its own card, or over the page, so that nobody can answer or report it. */
const COVERING_STYLES =
  /^(position|inset.*|top|right|bottom|left|z-index|transform.*|translate|scale|rotate|zoom|offset.*|animation.*|transition.*|box-shadow|outline.*|pointer-events)$/;
/** What a player needs. Camera, microphone and place are not among it. */
const FRAME_RIGHTS = /^(autoplay|encrypted-media|fullscreen|picture-in-picture)\b/;
/** Players and forms work as on their own site, but cannot take the reader elsewhere. */
const FRAME_SANDBOX =
  'allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-presentation';

if (DOMPurify.isSupported) {
  DOMPurify.addHook('uponSanitizeElement', (node, { tagName }) => {
    if (tagName === 'iframe' && !isForeignPage((node as Element).getAttribute('src') ?? '')) {
      node.parentNode?.removeChild(node);
    }
  });
  DOMPurify.addHook('uponSanitizeAttribute', (node, attribute) => {
    if (attribute.attrName === 'style') {
      attribute.attrValue = withoutCovering((node as HTMLElement).style, attribute.attrValue);
    } else if (attribute.attrName === 'allow') {
      attribute.attrValue = attribute.attrValue
        .split(';')
        .filter((right) => FRAME_RIGHTS.test(right.trim()))
        .join(';');
    }
  });
  DOMPurify.addHook('afterSanitizeAttributes', (node) => {
    if (node.nodeName === 'IFRAME') {
      node.setAttribute('sandbox', FRAME_SANDBOX);
    }
  });
}

/**
 * Takes out of markup whatever could run. Link targets stay, and on request frames of other sites that load through
 * https, or the classes and ids of a text that is the platform's own.
 * Where there is no browser to parse it, only the text stays.
 */
export function sanitiseHtml(
  markup: string | null | undefined,
  { keepFrames = false, keepClasses = false } = {},
): string {
  const profile = keepFrames ? frameProfile : textProfile;
  return DOMPurify.isSupported
    ? DOMPurify.sanitize(markup ?? '', keepClasses ? { ...profile, FORBID_ATTR: [] } : profile)
    : (markup ?? '').replace(/<[^>]*>?/g, '');
}

/** The client itself in a frame would act in the reader's name. */
function isForeignPage(src: string): boolean {
  const page = /^\s*(https:)?\/\//i.test(src) ? parseUrl(src, location.href) : null;
  return page !== null && page.origin !== location.origin;
}

/** Harmless styles stay as they were written. */
function withoutCovering(style: CSSStyleDeclaration, text: string): string {
  const covering = [...style].filter(
    (name) => COVERING_STYLES.test(name) || (name.startsWith('margin') && style.getPropertyValue(name).includes('-')),
  );
  covering.forEach((name) => style.removeProperty(name));
  return covering.length > 0 ? style.cssText : text;
}
