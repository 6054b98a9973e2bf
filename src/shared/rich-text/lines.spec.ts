import tinymce, { type Editor } from 'tinymce';
import 'tinymce/icons/default';
import 'tinymce/models/dom';
import 'tinymce/plugins/lists';
import { contentOf, type EditorChoices, editorSettings } from './editor-settings';
import { mindLines } from './lines';

describe('lines in the editor', () => {
  let editor: Editor;
  const content = () => contentOf(editor).replaceAll('\n', '');

  beforeAll(async () => {
    // The editor asks for them, and the tests' browser has none.
    Object.defineProperty(HTMLElement.prototype, 'isContentEditable', { value: true });
    Range.prototype.getClientRects = () => [] as never;
    Range.prototype.getBoundingClientRect = () => new DOMRect();
    const settings = editorSettings({ isSimpleEditor: true, styleFormatsCustom: {} } as EditorChoices);
    const bare = { inline: true, theme: false, skin: false, content_css: false, plugins: 'lists' } as const;
    const target = document.body.appendChild(document.createElement('div'));
    [editor] = (await tinymce.init({ ...settings, ...bare, target })) as [Editor];
    mindLines(editor);
  });

  it.each([
    ['one<br>two<br>three', 'FormatBlock', '<div>one</div><h2>two|</h2><div>three</div>'],
    ['one<br><br>two', 'JustifyCenter', '<div>one</div><div>\u00a0</div><div style="text-align: center;">two|</div>'],
    [
      '<b>one<br>two</b> three',
      'Indent',
      '<div><strong>one</strong></div><div style="padding-left: 40px;"><strong>two|</strong> three</div>',
    ],
    ['<ol><li>one</li></ol>two<br>three', 'InsertOrderedList', '<ol><li>one</li><li>two|</li></ol><div>three</div>'],
    [
      '<table><tbody><tr><td>one<br>two</td></tr></tbody></table>',
      'InsertUnorderedList',
      '<table><tbody><tr><td><div>one</div><ul><li>two|</li></ul></td></tr></tbody></table>',
    ],
    [
      '<p>one<br>two</p>',
      'JustifyCenter',
      '<p style="margin-bottom: 0px;">one</p><p style="margin-top: 0px; text-align: center;">two|</p>',
    ],
    ['one<br>two', 'Bold', 'one<br>two<strong>|</strong>'],
  ])('of %s only "two" is changed by %s', (text, command, changed) => {
    editor.setContent(text);
    editor.undoManager.reset();
    const texts = document.createTreeWalker(editor.getBody(), NodeFilter.SHOW_TEXT);
    while (!texts.nextNode()!.textContent!.includes('two'));
    editor.selection.setCursorLocation(texts.currentNode, 3);
    const before = content();
    editor.execCommand(command, false, 'h2');
    editor.insertContent('|');
    expect(content()).toBe(changed);
    editor.undoManager.undo();
    editor.undoManager.undo();
    expect(content()).toBe(before);
  });

  it('a new picture stays, and Enter leads to the line below it', () => {
    editor.setContent('');
    editor.insertContent('<img src="/a.png">');
    editor.selection.select(editor.dom.select('img')[0]!);
    editor.dispatch('keydown', { key: 'Enter' } as KeyboardEvent);
    editor.execCommand('InsertLineBreak');
    editor.insertContent('next');
    expect(content()).toBe('<img src="/a.png"><br>next');
  });
});
