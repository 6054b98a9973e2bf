import type { Editor } from 'tinymce';

/** What the editor makes of a text without looks: a block for each paragraph, which had a blank line before it. */
const PLAIN_PARAGRAPHS = /^(?:<div>(?:[^<]|<br \/>)*<\/div>)+$/;

/** An address or a message of another page, whose lines have at least a style of their own. */
const LINES = /^(?:<div\b[^>]*>(?:[^<]|<\/?(?:a|b|br|em|i|span|strong|u)\b[^>]*>)*<\/div>\s*)+$/;

/** Lets what is copied or moved stay what it was. Has to hear of a paste before the editor takes its styles away. */
export function keepCopiedLines(editor: Editor): void {
  editor.on('GetContent', (copy) => {
    if (!copy['contextual']) {
      return;
    }
    const range = editor.selection.getRng();
    const heading = editor.dom.getParent(range.commonAncestorContainer, 'h1, h2, h3, h4, h5, h6');
    if (heading && heading.textContent !== range.toString()) {
      // Some words of a heading are none.
      copy.content = copy.content.replace(/<\/?h\d[^>]*>/g, '');
    } else if (String(editor.selection.getSel()).endsWith('\n')) {
      // A whole line does not join the next one, nor does it bring an empty one.
      copy.content = range.cloneContents().lastElementChild?.matches('br')
        ? `<div>${copy.content}</div>`
        : copy.content.replace(/<(div|p)\b[^>]*>\s<\/\1>$/, '');
    }
  });
  editor.on('PastePreProcess', (paste) => {
    if (!paste.internal && LINES.test(paste.content)) {
      const ends = PLAIN_PARAGRAPHS.test(paste.content) ? '<br><br>' : '<br>';
      paste.content = paste.content
        .replace(/^<div\b[^>]*>|(<br>)?<\/div>\s*$/g, '')
        .replace(/(<br>)?<\/div>\s*<div\b[^>]*>/g, ends);
    }
  });
  editor.on('PastePostProcess', ({ internal, node }) => {
    if (!internal && editor.dom.select('*', node).some(editor.dom.isBlock)) {
      editor.once('BeforeSetContent', () => leaveStyledLine(editor));
    }
  });
}

/** Paragraphs are not centred or indented because the line is to which they are pasted. */
function leaveStyledLine({ dom, selection }: Editor): void {
  const line = dom.getParent(selection.getStart(), dom.isBlock);
  if (!selection.isCollapsed() || !line?.matches('div[style]') || dom.isEmpty(line)) {
    return;
  }
  const place = dom.create('div', {}, '<br>');
  selection.getRng().insertNode(place);
  line.normalize();
  if (place.nextSibling?.nodeName === 'BR') {
    place.nextSibling.remove();
  }
  dom.split(line, place);
  selection.setCursorLocation(place, 0);
}
