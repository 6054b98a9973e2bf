import type { Editor } from 'tinymce';

/** These change whole blocks. */
const BLOCK_COMMANDS = /^(FormatBlock|mceToggleFormat|Justify|Indent|Outdent|LineHeight|mceDirection|Insert\w+List)/i;

/** Enter only breaks the line within a block. This lets the editor treat each line as people expect it. */
export function mindLines(editor: Editor): void {
  const { dom, selection } = editor;
  const changeBlocks = (change: (block: Element) => void) => {
    const cursor = { ...selection.getBookmark(), keep: true };
    selection.getSelectedBlocks().forEach(change);
    selection.moveToBookmark(cursor);
    dom.remove(dom.select('[data-mce-type=bookmark]'));
  };
  const hasBlocks = (block: Element) => [...block.children].some((child) => dom.isBlock(child));
  const divide = (block: Element) => {
    const ends = dom
      .select('*', block)
      .filter((end) => (end.matches('br') || dom.isBlock(end)) && dom.getParent(end.parentNode, dom.isBlock) === block);
    if (ends.length === 0 || !block.matches('div, p, td, th')) {
      return;
    }
    if (block.matches('td, th')) {
      const lines = dom.create('div');
      lines.append(...block.childNodes);
      block.append(lines);
      block = lines;
    }
    for (const end of ends) {
      const line = dom.createRng();
      line.setStartBefore(block);
      line.setEndAfter(end);
      block.before(line.extractContents());
      // Mail programs leave a gap between paragraphs.
      if (block.matches('p')) {
        dom.setStyle(block.previousElementSibling!, 'margin-bottom', '0');
        dom.setStyle(block, 'margin-top', '0');
      }
    }
    if (dom.isEmpty(block)) {
      block.remove();
    }
  };
  // A heading, a list and the like take only the lines under the cursor.
  editor.on('BeforeExecCommand', ({ command }) => {
    if (BLOCK_COMMANDS.test(command)) {
      changeBlocks(divide);
      // A list takes the place of a <p>, but would stand inside a <div>, apart from the list above.
      if (command.endsWith('List')) {
        changeBlocks((block) => block.matches('div') && !hasBlocks(block) && dom.rename(block, 'p'));
      }
    }
  });
  // After a picture, a link or bold words at the end of a text the editor forgets the new line, which is still empty.
  editor.on('input', ({ inputType }) => {
    const { startContainer: block, startOffset } = selection.getRng();
    if (inputType === 'insertLineBreak' && dom.isBlock(block) && startOffset === block.childNodes.length) {
      dom.add(block, 'br');
    }
  });
  // A new picture is selected: what is typed next would take its place.
  editor.on(
    'keydown',
    ({ key, ctrlKey, metaKey }) => {
      if (/^(.|Enter)$/u.test(key) && !ctrlKey && !metaKey && selection.getNode().matches('img')) {
        selection.collapse();
      }
    },
    true,
  );
}
