import type { Editor } from 'tinymce';

/** Shows another text, which others may have worked on. Whoever is writing in the editor goes on at the same words. */
export function keepCursor(editor: Editor, show: () => void): void {
  if (!editor.hasFocus()) {
    show();
    return;
  }
  const body = editor.getBody();
  const rest = editor.selection.getRng().cloneRange();
  rest.collapse();
  rest.setEnd(body, body.childNodes.length);
  const behind = rest.toString();
  const length = body.textContent.length;
  show();
  const text = body.textContent;
  let ahead = (text.endsWith(behind) ? text.length : length) - behind.length;
  const nodes = editor.getDoc().createTreeWalker(body, NodeFilter.SHOW_TEXT);
  while (nodes.nextNode()) {
    const node = nodes.currentNode as Text;
    if (ahead <= node.length) {
      editor.selection.setCursorLocation(node, ahead);
      return;
    }
    ahead -= node.length;
  }
}
