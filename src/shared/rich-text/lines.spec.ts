import tinymce, { type Editor } from 'tinymce';
import 'tinymce/icons/default';
import 'tinymce/models/dom';
import 'tinymce/plugins/lists';
import { keepCopiedLines } from './copied-lines';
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
    keepCopiedLines(editor);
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
    [
      '<ul><li>one</li><li>two more<ul><li>four</li></ul></li></ul>',
      'FormatBlock',
      '<ul><li>one</li><li><h2>two| more</h2><ul><li>four</li></ul></li></ul>',
    ],
    [
      '<table><tbody><tr><td>one</td><td>two more</td></tr></tbody></table>',
      'FormatBlock',
      '<table><tbody><tr><td>one</td><td><h2>two| more</h2></td></tr></tbody></table>',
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

  it.each([
    ['a text without looks', '<div>a</div><div>b<br />c</div>', 'a<br><br>b<br />c'],
    ['lines of a web page', '<div class="x">a <b>b</b></div><div><br></div><div>c</div>', 'a <b>b</b><br><br>c'],
    ['parts of a web page', '<div class="x"><p>a</p></div><div>b</div>', '<div class="x"><p>a</p></div><div>b</div>'],
  ])('pastes %s as it was', (_, text, pasted) => {
    expect(editor.dispatch('PastePreProcess', { content: text, internal: false }).content).toBe(pasted);
  });

  it('copies a heading as one only where all of it is selected', () => {
    editor.setContent('<h2>Big <b>news</b></h2>');
    editor.selection.select(editor.dom.select('h2')[0]!, true);
    expect(editor.selection.getContent({ contextual: true })).toBe('<h2>Big <strong>news</strong></h2>');
    editor.selection.select(editor.dom.select('strong')[0]!, true);
    expect(editor.selection.getContent({ contextual: true })).toBe('<strong>news</strong>');
  });

  it('pastes paragraphs beside a centred line, not into it', () => {
    editor.setContent('<div style="text-align: center;">Title</div>');
    editor.selection.setCursorLocation(editor.dom.select('div')[0]!.firstChild!, 5);
    editor.execCommand('mceInsertClipboardContent', false, { html: '<p class="x">one</p><p>two</p>' });
    expect(content()).toBe('<div style="text-align: center;">Title</div><div><p class="x">one</p><p>two</p></div>');
  });
});
