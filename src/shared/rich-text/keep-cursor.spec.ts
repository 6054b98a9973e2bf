import type { Editor } from 'tinymce';
import { keepCursor } from './keep-cursor';

describe('keepCursor', () => {
  it.each([
    [
      'somebody has written behind it',
      '<p>Come|</p><p>Ruth</p>',
      '<p>Come</p><p>Ruth</p><p>PS</p>',
      '<p>Come|</p><p>Ruth</p><p>PS</p>',
    ],
    [
      'somebody has written before it',
      '<p>Come</p><p>Ru|th</p>',
      '<p>Hi</p><p>Come</p><p>Ruth</p>',
      '<p>Hi</p><p>Come</p><p>Ru|th</p>',
    ],
    ['somebody has gone on at the end', '<p>Come|</p>', '<p>Come<br>and sing</p>', '<p>Come<br>and sing|</p>'],
    ['the text is gone', '<p>Come|</p>', '', ''],
  ])('leaves the cursor at its words where %s', (_, before, now, after) => {
    const body = document.createElement('div');
    body.innerHTML = before;
    const range = document.createRange();
    const nodes = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
      const node = nodes.currentNode as Text;
      const index = node.data.indexOf('|');
      if (index >= 0) {
        node.deleteData(index, 1);
        range.setStart(node, index);
      }
    }
    const setCursorLocation = (node: Text, offset: number) => node.insertData(offset, '|');
    const selection = { getRng: () => range, setCursorLocation };
    const editor = { hasFocus: () => true, getBody: () => body, getDoc: () => document, selection };
    keepCursor(editor as unknown as Editor, () => (body.innerHTML = now));
    expect(body.innerHTML).toBe(after);
  });
});
