import tinymce, { type Editor } from 'tinymce';
import 'tinymce/icons/default';
import 'tinymce/models/dom';
import { fitNewPictures } from './editor-settings';

describe('fitNewPictures', () => {
  it('keeps a new photo as wide as the text, and leaves the others alone', async () => {
    // The editor asks for them, and the tests' browser has none.
    Object.defineProperty(HTMLElement.prototype, 'isContentEditable', { value: true });
    Range.prototype.getClientRects = () => [] as never;
    Range.prototype.getBoundingClientRect = () => new DOMRect();
    const [editor] = (await tinymce.init({
      inline: true,
      theme: false,
      skin: false,
      content_css: false,
      target: document.body.appendChild(document.createElement('div')),
      setup: fitNewPictures,
    })) as [Editor];
    const stored = '<img src="stored.png">';
    editor.setContent(`<p>${stored}</p>`);
    editor.selection.setCursorLocation(editor.getBody().firstElementChild!, 1);
    editor.insertContent('<img src="web.png" width="1200" height="800"><img src="logo.png" width="96" height="30">');
    editor.selection.setContent('<img src="photo.png" style="width: 600px; height: 420px">');
    editor.insertContent('<p><img src="page.png"></p>');
    expect(editor.getContent().split(/(?=<img)/)).toEqual([
      '<p>',
      stored,
      '<img style="max-width: 100%; height: auto;" src="web.png" width="1200">',
      '<img src="logo.png" width="96" height="30">',
      '<img style="width: 600px; height: auto; max-width: 100%;" src="photo.png"></p>\n<p>',
      '<img style="max-width: 100%; height: auto;" src="page.png"></p>',
    ]);
    editor.remove();
  });
});
