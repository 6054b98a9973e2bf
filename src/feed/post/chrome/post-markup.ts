import { UrlHelper } from '../../../core/helpers/url-helper';

/** A written text, ready to be shown: what stands before its last paragraph, and that paragraph's content. */
export interface PostMarkup {
  start: string;
  /** Apart from the rest so that a button can follow on the same line. Empty unless the text was cut. */
  lastLine: string;
  isCut: boolean;
}

/** So far beyond the limit a word may end. Some languages put no blanks between words. */
const LOOK_AHEAD = 20;
const BLOCKS = 'p, ul, ol, div, blockquote, h1, h2, h3, h4, pre, table';

/** A quick look that spares most texts the search for addresses. */
export const mayHoldLink = (text: string): boolean => /[^\s.]\.[^\s.<]/.test(text);

/**
 * Turns the addresses in a text into links, and cuts it after the word in which it reaches the limit. Pages of this client
 * open in `ownWindow`, other sites beside it.
 */
export function postMarkup(text: string, maxLength: number, shouldLinkify = true, ownWindow = '_self'): PostMarkup {
  if (text.length <= maxLength && !/[<&]/.test(text) && !mayHoldLink(text)) {
    return { start: text, lastLine: '', isCut: false };
  }
  const { body } = new DOMParser().parseFromString(text, 'text/html');
  // First, so that no address is cut.
  if (shouldLinkify) {
    textsOf(body)
      .filter(({ parentElement }) => !parentElement!.closest('a'))
      .forEach(linkify);
  }
  const isCut = cut(body, maxLength);
  body.querySelectorAll('a').forEach((link) => finishLink(link, ownWindow));
  if (!isCut) {
    return { start: body.innerHTML, lastLine: '', isCut };
  }
  const last = body.lastElementChild;
  if (last?.matches('p') && !last.nextSibling) {
    last.remove();
    return { start: body.innerHTML, lastLine: last.innerHTML, isCut };
  }
  return body.querySelector(BLOCKS)
    ? { start: body.innerHTML, lastLine: '', isCut }
    : { start: '', lastLine: body.innerHTML, isCut };
}

function textsOf(body: Element): Text[] {
  const walker = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) {
    texts.push(walker.currentNode as Text);
  }
  return texts;
}

function cut(body: Element, maxLength: number): boolean {
  let room = maxLength;
  for (const text of textsOf(body)) {
    if (text.length <= room) {
      room -= text.length;
      continue;
    }
    const isLink = text.parentElement!.closest('a');
    const end = isLink ? text.length : endOfWord(text.data, room);
    const range = body.ownerDocument.createRange();
    range.setStart(text, end);
    range.setEnd(body, body.childNodes.length);
    const isRestEmpty = !range.toString().trim() && !range.cloneContents().querySelector('img');
    if (isRestEmpty) {
      return false;
    }
    range.deleteContents();
    body.querySelectorAll(BLOCKS).forEach((block) => block.hasChildNodes() || block.remove());
    text.data = `${text.data.replace(/[\s.,;:!?]+$/, '')}…`;
    return true;
  }
  return false;
}

function endOfWord(text: string, limit: number): number {
  const rest = text.slice(limit).search(/\s|$/);
  if (rest <= LOOK_AHEAD) {
    return limit + rest;
  }
  const isInsideCharacter = text.codePointAt(limit - 1)! > 0xffff;
  return isInsideCharacter ? limit + 1 : limit;
}

function linkify(text: Text): void {
  const document = text.ownerDocument;
  let rest = text;
  for (const { value, href } of UrlHelper.getLinks(text.data)) {
    const address = rest.splitText(rest.data.indexOf(value));
    rest = address.splitText(value.length);
    const link = document.createElement('a');
    link.href = href;
    link.rel = 'noopener';
    address.replaceWith(link);
    link.append(address);
  }
}

/** Mentions come in black and bold, for mails; here they look like every link. */
function finishLink(link: HTMLAnchorElement, ownWindow: string): void {
  const isForeign = link.href !== '' && link.origin !== location.origin;
  link.target = isForeign ? '_blank' : ownWindow;
  if (!isForeign && link.pathname.startsWith('/user/')) {
    link.removeAttribute('style');
    link.textContent = link.textContent;
  }
}
