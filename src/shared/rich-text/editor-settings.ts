import type { Editor, RawEditorOptions } from 'tinymce';
import { FRAME_SANDBOX } from '../../core/browser/sanitise-html';
import type { StyleFormatsCustom } from './style-formats-custom';
import { StyleFormatsCustomEnum } from './style-formats-custom-enum';
import { restoreWordLists } from './word-lists';

/** What the host of a rich-text field chose of the editor. */
export interface EditorChoices {
  isSimpleEditor: boolean;
  styleFormatsCustom: StyleFormatsCustom;
  isFontSelect: boolean;
  isFontSizeSelect: boolean;
  showImageIcon: boolean;
  preventDragAndDropFiles: boolean;
  canPasteImages: boolean;
}

/** A text without blocks gets a plain root block while it is edited; it is not part of the text. */
const PLAIN_ROOT = /^<div>((?:(?!<\/?div\b).)*)<\/div>$/s;

export const contentOf = (editor: Editor): string =>
  editor.getContent().replaceAll(` sandbox="${FRAME_SANDBOX}"`, '').replace(PLAIN_ROOT, '$1').trim();

/**
 * Whether others can see a picture, too, or the editor can upload it. It does not upload a GIF of one pixel, which keeps the
 * place of a picture that has yet to load.
 */
const isWithinReach = ({ src }: HTMLImageElement): boolean =>
  /^(https?:|data:(?!image\/gif;base64,R0lGOD[dl]hAQABA))/.test(src) || src.startsWith(`blob:${location.origin}/`);

/**
 * Keeps frames from taking the whole window elsewhere, as they are kept from it where texts are read. It is no part of the
 * text. A frame with a sandbox of its own needs it only where that lets it out.
 */
export function holdFrames(editor: Editor): void {
  editor.on('PreInit', () =>
    editor.parser.addNodeFilter('iframe', (frames) =>
      frames
        .filter((frame) => /top-navigation/i.test(frame.attr('sandbox') ?? 'allow-top-navigation'))
        .forEach((frame) => frame.attr('sandbox', FRAME_SANDBOX)),
    ),
  );
}

/** In pixels. Every phone has room for such a picture. */
const SMALL_PICTURE = 300;

/**
 * Keeps new pictures as wide as the text. The editor shows them so, but in a mail, where its styles are missing, a photo
 * would be as wide as the camera has made it.
 */
export function fitNewPictures(editor: Editor): void {
  editor.on('BeforeSetContent', (text) => {
    // Not a whole text, only what is put into one.
    if (!text.selection || !text.content.includes('<img')) {
      return;
    }
    const template = document.createElement('template');
    template.innerHTML = text.content;
    for (const picture of template.content.querySelectorAll('img')) {
      const size = parseInt(picture.getAttribute('width') ?? picture.getAttribute('height') ?? '');
      if (!(size <= SMALL_PICTURE)) {
        picture.style.maxWidth ||= '100%';
        picture.style.height = 'auto';
        picture.removeAttribute('height');
      }
    }
    text.content = template.innerHTML;
  });
}

/** E-mails bring style sheets. What members write for a page must not: others open it here to change it. */
export const mailSettings: RawEditorOptions = { custom_elements: 'link,style' };

const simpleToolbar =
  'lineheight | bold italic underline | undo redo | alignleft aligncenter alignright alignjustify | ' +
  'indent outdent | numlist | link | emoticons';

const fonts = [
  'Roboto=Roboto,Arimo,Amiri,Noto Sans JP,monospace',
  'Andale Mono=andale mono,times',
  'Arial=arial,helvetica,sans-serif',
  'Arial Black=arial black,avant garde',
  'Book Antiqua=book antiqua,palatino',
  'Comic Sans MS=comic sans ms,sans-serif',
  'Courier New=courier new,courier',
  'Georgia=georgia,palatino',
  'Helvetica=helvetica',
  'Impact=impact,chicago',
  'Symbol=symbol',
  'Tahoma=tahoma,arial,helvetica,sans-serif',
  'Terminal=terminal,monaco',
  'Times New Roman=times new roman,times',
  'Trebuchet MS=trebuchet ms,geneva',
  'Verdana=verdana,geneva',
  'Webdings=webdings',
  'Wingdings=wingdings,zapf dingbats',
];

function fullToolbar(choices: EditorChoices): string {
  return [
    choices.styleFormatsCustom.isStyleFormatsCustom ? 'styles' : 'blocks',
    'removeformat pastetext',
    choices.isFontSelect ? 'fontfamily' : '',
    choices.isFontSizeSelect ? 'fontsize' : '',
    'lineheight',
    'bold italic underline',
    'forecolor backcolor',
    'undo redo',
    'alignleft aligncenter alignright alignjustify',
    'ltr rtl',
    'indent outdent',
    'bullist numlist',
    'image-format',
    `${choices.showImageIcon ? 'image ' : ''}link table`,
    'code',
  ]
    .filter(Boolean)
    .join(' | ');
}

const pictureFormats = {
  imageLeft: { selector: 'img', styles: { float: 'left', margin: '0 10px 0 10px', display: 'block' } },
  imageBlockCenter: { selector: 'img', styles: { display: 'block', margin: 'auto', float: '' } },
  imageRight: { selector: 'img', styles: { float: 'right', margin: '0 10px 0 10px', display: 'block' } },
  imageInline: { selector: 'img', styles: { display: 'inline', margin: '', float: '' } },
};

export function editorSettings(choices: EditorChoices): RawEditorOptions {
  return {
    relative_urls: false,
    convert_urls: false,
    remove_script_host: false,
    // Pages in an <object> know no sandbox: "media" puts a picture in their place while a text is edited.
    plugins: choices.isSimpleEditor
      ? 'fullscreen media link lists emoticons'
      : 'fullscreen table code media directionality image lists link emoticons',
    toolbar: choices.isSimpleEditor ? simpleToolbar : fullToolbar(choices),
    toolbar_mode: 'sliding',
    paste_block_drop: choices.preventDragAndDropFiles,
    paste_data_images: choices.canPasteImages,
    contextmenu: '',
    browser_spellcheck: true,
    branding: false,
    menubar: false,
    statusbar: false,
    // Enter breaks the line, except in lists and headings.
    forced_root_block: 'div',
    br_newline_selector: 'div:not(li > :last-child),p:not(li > :last-child),td,th,figcaption,caption',
    // A heading that becomes text again is a line like the others.
    block_formats: `Paragraph=div;${[1, 2, 3, 4, 5, 6].map((level) => `Heading ${level}=h${level};`).join('')}Preformatted=pre`,
    // Some word processors make words bold by their style alone, and stand them all in a <b> that means nothing.
    paste_webkit_styles: 'font-weight font-style',
    paste_postprocess: (_, { node }) => {
      restoreWordLists(node);
      // A point that holds a paragraph stands apart from the others in letters.
      node
        .querySelectorAll('li > p:first-child:not(:has(~ :not(ul, ol)))')
        .forEach(
          (all) =>
            [all.previousSibling, all.nextSibling].some((it) => it?.nodeName === '#text' && it.textContent!.trim()) ||
            all.replaceWith(...all.childNodes),
        );
      node
        .querySelectorAll<HTMLElement>('b, strong')
        .forEach((all) => all.style.fontWeight === 'normal' && all.replaceWith(...all.childNodes));
      // Whatever is not bold looks like the text around it, also where a web page has thin letters.
      const plain = '[style*=font-]:not(b, strong, i, em, :is(b, strong, i, em) *)';
      node.querySelectorAll<HTMLElement>(plain).forEach(({ style }) => {
        style.cssText = style.cssText.replace(/font-(weight|style): ([1-5]00|normal);/g, '');
      });
      // Pictures of a word processor lie on the writer's own disk.
      node.querySelectorAll('img').forEach((picture) => isWithinReach(picture) || picture.remove());
    },
    // "1. " and "# " stay as they are typed.
    text_patterns: false,
    entity_encoding: 'raw',
    image_dimensions: false,
    images_reuse_filename: true,
    font_size_formats: '8px 10px 12px 14px 18px 24px 36px',
    font_family_formats: fonts.join(';'),
    // Beside the page's base, not beside the page.
    content_css: new URL('rich-text-content.css', document.baseURI).href,
    iframe_aria_text: 'Rich Text Area',
    line_height_formats: '1 1.5 2',
    // Chosen for a line that is a paragraph already, it stays one.
    formats: { ...pictureFormats, div: { block: 'div', toggle: false } },
    ...(choices.styleFormatsCustom.styleFormatsCustomEnum === StyleFormatsCustomEnum.Heading1And2Only && {
      style_formats: [
        { title: 'Header 1', block: 'h1' },
        { title: 'Header 2', block: 'h2' },
      ],
    }),
  };
}

/** Adds the toolbar's "image-format". The editor translates the texts itself. */
export function addPictureMenu(editor: Editor): void {
  const texts = { imageLeft: 'Left', imageBlockCenter: 'Center', imageRight: 'Right', imageInline: 'None' };
  editor.ui.registry.addMenuButton('image-format', {
    icon: 'image-options',
    tooltip: 'Alignment',
    fetch: (show) =>
      show(
        Object.entries(texts).map(([format, text]) => ({
          type: 'togglemenuitem',
          text,
          active: editor.formatter.match(format),
          onAction: () => {
            editor.focus();
            editor.undoManager.transact(() => editor.formatter.apply(format));
          },
        })),
      ),
  });
}
