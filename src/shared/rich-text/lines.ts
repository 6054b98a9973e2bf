import type { Editor } from 'tinymce';

/** These change whole blocks, and "mceToggleFormat" does with the formats that are not for words. */
const BLOCK_COMMANDS = /^(FormatBlock|Justify|Indent|Outdent|LineHeight|mceDirection|Insert\w+List)/i;

/** Enter only breaks the line within a block. This lets the editor treat each line as people expect it. */
export function mindLines(editor: Editor): void {
  const { dom, formatter, selection } = editor;
  const changesBlocks = (command: string, value: unknown) =>
    command === 'mceToggleFormat'
      ? !formatter.get(value as string)?.some((format) => 'inline' in format)
      : BLOCK_COMMANDS.test(command);

  editor.on(
    'BeforeExecCommand',
    ({ command, value }) => {
      if (changesBlocks(command, value)) {
        // Within a list the editor indents before it has kept what was typed.
        editor.undoManager.add();
        // Shift and Down select up to the start of the next line, which is not meant.
        if (String(selection.getSel()).endsWith('\n')) {
          selection.setRng(selection.getRng());
          selection.getSel()!.modify('extend', 'backward', 'character');
        }
      }
    },
    true,
  );
  // A heading, a list and the like take only the lines under the cursor.
  editor.on('BeforeExecCommand', ({ command, value }) => {
    if (!changesBlocks(command, value)) {
      return;
    }
    const cursor = { ...selection.getBookmark(), keep: true };
    selection.getSelectedBlocks().forEach((block) => divide(dom, block, /Format/.test(command)));
    selection.moveToBookmark(cursor);
    if (command.endsWith('List')) {
      // A list takes the place of a <p>, but would stand inside a <div>, apart from the list above.
      selection
        .getSelectedBlocks()
        .filter((block) => block.matches('div') && !dom.select('*', block).some(dom.isBlock))
        .forEach((line) => dom.rename(line, 'p'));
      selection.moveToBookmark(cursor);
    }
    dom.remove(dom.select('[data-mce-type=bookmark]'));
  });
  // After a picture, a link or bold words at the end of a text the editor forgets the new line, which is still empty.
  editor.on('input', ({ inputType }) => {
    const { startContainer: block, startOffset } = selection.getRng();
    const next = block.childNodes[startOffset];
    if (inputType === 'insertLineBreak' && dom.isBlock(block) && (!next || dom.isBlock(next))) {
      block.insertBefore(dom.create('br'), next ?? null);
    }
  });
  // A new picture is selected: what is typed next would take its place. Accents and phones don't tell the letter yet.
  editor.on(
    'keydown',
    ({ key, ctrlKey, metaKey }) => {
      const isTyped = /^(.|Enter|Dead|Process|Unidentified)$/u.test(key) && !ctrlKey && !metaKey;
      if (isTyped && selection.getNode().matches('img')) {
        selection.collapse();
      }
    },
    true,
  );
}

/** Makes a block of each line in it. */
function divide(dom: Editor['dom'], block: Element, isHeading: boolean): void {
  // A line ends with a break, and where a list or table begins and ends.
  const ends = new Set(
    dom
      .select('*', block)
      .filter((end) => (end.matches('br') || dom.isBlock(end)) && dom.getParent(end.parentNode, dom.isBlock) === block)
      .flatMap((end) => (dom.isBlock(end) && end.previousSibling ? [end.previousSibling, end] : [end])),
  );
  // A heading would tear a line without a block of its own.
  const isTorn = isHeading && block.matches('li, td, th');
  if (!isTorn && (ends.size === 0 || !block.matches('div, p, td, th, blockquote'))) {
    return;
  }
  if (block.matches('li, td, th, blockquote')) {
    const lines = dom.create('div');
    lines.append(...block.childNodes);
    block.append(lines);
    block = lines;
  }
  for (const end of ends) {
    if (dom.isBlock(end) && !block.hasAttributes()) {
      block.before(end);
      continue;
    }
    const range = dom.createRng();
    range.setStartBefore(block);
    range.setEndAfter(end);
    block.before(range.extractContents());
    const line = block.previousElementSibling!;
    if (end.nodeName === 'BR' && !dom.isEmpty(line)) {
      dom.remove(end);
    }
    // Mail programs leave a gap between paragraphs.
    if (block.matches('p')) {
      dom.setStyle(line, 'margin-bottom', '0');
      dom.setStyle(block, 'margin-top', '0');
    }
  }
  if (dom.isEmpty(block)) {
    block.remove();
  }
}
