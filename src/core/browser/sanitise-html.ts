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

/** With these a text could lie over its own card, or over the page, so that nobody can answer or report it. */
const COVERING_STYLES =
  /^(position|inset.*|top|right|bottom|left|z-index|transform.*|translate|scale|rotate|zoom|offset.*|animation.*|transition.*|box-shadow|outline.*|pointer-events)$/;
/** What a player needs. Camera, microphone and place are not among it. */
const FRAME_RIGHTS = /^(autoplay|encrypted-media|fullscreen|picture-in-picture)\b/;

if (DOMPurify.isSupported) {
  DOMPurify.addHook('uponSanitizeElement', (node, { tagName }) => {
    if (tagName === 'iframe' && !/^\s*(https:)?\/\//i.test((node as Element).getAttribute('src') ?? '')) {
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

/** Harmless styles stay as they were written. */
function withoutCovering(style: CSSStyleDeclaration, text: string): string {
  const covering = [...style].filter(
    (name) => COVERING_STYLES.test(name) || (name.startsWith('margin') && style.getPropertyValue(name).includes('-')),
  );
  covering.forEach((name) => style.removeProperty(name));
  return covering.length > 0 ? style.cssText : text;
}
