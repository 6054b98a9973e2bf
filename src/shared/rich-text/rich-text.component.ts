import { hasModifierKey } from '@angular/cdk/keycodes';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  type OnDestroy,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { type AbstractControl, NG_VALUE_ACCESSOR, NgControl } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import type { Editor, RawEditorOptions, TinyMCE } from 'tinymce';
import { rateLimit } from '../../core/browser/rate-limiter';
import { ScriptLoader } from '../../core/browser/script-loader';
import type { TextDirection } from '../../core/browser/text-direction';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UrlHelper } from '../../core/helpers/url-helper';
import { NoticesService } from '../../core/feedback/notices.service';
import { hold } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import { keepCopiedLines } from './copied-lines';
import { editorLanguages } from './editor-languages';
import { addPictureMenu, contentOf, editorSettings, fitNewPictures, holdFrames } from './editor-settings';
import { uploadImage } from './image-upload';
import { mindLines } from './lines';
import type { RichTextChange } from './rich-text-change';
import { richTextTemplates } from './rich-text-templates';
import type { StyleFormatsCustom } from './style-formats-custom';

type BlobInfo = Parameters<NonNullable<RawEditorOptions['images_upload_handler']>>[0];

/** Milliseconds. One in which nothing gets through is given up long before. */
const LONGEST_UPLOAD = 3_600_000;

let nextId = 0;

/** Editor for formatted text; its value is the HTML. It shows the length limit but does not enforce it. */
@Component({
  selector: 'zn-rich-text',
  imports: [FORM_FIELD, MatIcon, MatOption, MatSelect, TranslatePipe],
  templateUrl: './rich-text.component.html',
  styleUrl: './rich-text.component.scss',
  host: { '[attr.id]': 'null' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: RichTextComponent, multi: true }],
})
export class RichTextComponent extends ValueAccessor<string> implements OnDestroy {
  private readonly api = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);
  private readonly scriptLoader = inject(ScriptLoader);
  private readonly destroyRef = inject(DestroyRef);
  private readonly notices = inject(NoticesService);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly textarea = viewChild.required<ElementRef<HTMLTextAreaElement>>('textarea');
  private readonly templateList = viewChild(MatSelect);
  private readonly ownId = `zn-rich-text-${nextId++}`;

  /** Of the text area; unique on the page. */
  readonly id = input<string>();
  readonly isSimpleEditor = input(false);
  /** Editor settings laid over all others. */
  readonly tinymceSettings = input<RawEditorOptions>();
  readonly requiredMessage = input<string | null>();
  readonly maxLength = input(8000);
  /** Widest that a picture may be made, in pixels. */
  readonly imageMaxSize = input<number>();
  readonly isFontSelect = input(true);
  readonly isFontSizeSelect = input(true);
  readonly styleFormatsCustom = input<StyleFormatsCustom>({});
  readonly hasInsertTemplate = input(false);
  readonly showImageIcon = input(true);
  readonly height = input<number | undefined>(500);
  readonly textareaPlaceholder = input<string | null>('');
  readonly preventDragAndDropFiles = input(false);
  readonly canPasteImages = input(true);
  /** Called when the editor is ready. */
  readonly onInit = input<() => void>();

  readonly change = output();
  readonly onChange = output<RichTextChange>();
  readonly onBlur = output<string>();
  readonly onFocus = output<string>();
  readonly onKeyup = output<string>();

  readonly isTouched = signal(false);
  /** How many new pictures are on their way. */
  readonly uploads = signal(0);
  protected readonly isReady = signal(false);
  protected readonly isBlocked = signal(false);
  protected readonly elementId = computed(() => this.id() || this.ownId);
  protected readonly templates = richTextTemplates(inject(ZnEnvironment).cdnUrl);
  /** The text as last written by the host or taken from the editor. */
  protected readonly html = signal('');
  protected readonly textLength = computed(() => ZnValidators.getActualLength(this.html()));
  /** A form may count the markup, too, but a new picture becomes short once it has an address. */
  protected readonly isExceedLength = computed(
    () =>
      this.textLength() > this.maxLength() ||
      (this.html() !== '' && !this.uploads() && this.findControl()?.hasError('maxlength')),
  );

  private editor?: Editor;
  private isLoading = false;
  /** What the host has written, and what the editor has made of it. */
  private written = { html: '', tidied: '' };

  private readonly takeKeys = rateLimit(() => this.onKeys(), 600, { leading: true, maxWait: 1500 });

  constructor() {
    super();
    // Nobody can write in an editor that is created while it is hidden, as the fields of a dialog often are.
    afterNextRender(() => {
      const observer = new ResizeObserver(() => {
        if (!this.element.offsetParent) {
          this.removeEditor();
        } else if (!this.isBlocked()) {
          void this.createEditor();
        }
      });
      observer.observe(this.element);
      this.destroyRef.onDestroy(() => observer.disconnect());
      this.element.addEventListener('keydown', (event) => this.guardText(event), true);
    });
    effect(() => this.isReady() && this.editor?.mode.set(this.isDisabled() ? 'readonly' : 'design'));
    // A text goes in the direction of its own language, an empty one in that of the page.
    effect(() => {
      if (this.isReady()) {
        this.editor!.getBody().dir = this.html() ? 'auto' : this.direction();
      }
    });
  }

  /** Earlier than the form lets go of the field, so that it gets what was typed last. */
  ngOnDestroy(): void {
    this.removeEditor();
  }

  /** What the editor alone has tidied up is no change: it stands as it was written. */
  get value(): string {
    if (!this.isReady()) {
      return this.html();
    }
    const html = contentOf(this.editor!);
    return html === this.written.tidied ? this.written.html : html;
  }

  set value(html: string) {
    this.setContent(html);
    this.report(this.html());
  }

  /** Shows a text. Until the editor is ready the latest one waits. */
  setContent(html: string | null | undefined): void {
    this.html.set(html ?? '');
    if (this.isReady()) {
      const { selection } = this.editor!;
      // Others may have worked on the text in which somebody is writing.
      const cursor = this.editor!.hasFocus() ? selection.getBookmark(2, true) : null;
      this.editor!.setContent(this.html());
      if (cursor) {
        selection.moveToBookmark(cursor);
      }
      this.written = { html: this.html(), tidied: contentOf(this.editor!) };
      // Undoing must not bring back the text of another record or language.
      this.editor!.undoManager.reset();
    }
  }

  editorFocus(): void {
    this.editor?.focus();
  }

  writeValue(html: string | null): void {
    this.setContent(html);
  }

  /** Nobody has to have been in the editor for it: its hosts hear of the text right away. */
  protected insertTemplate(content: string): void {
    this.editor?.undoManager.transact(() => this.editor!.setContent(content));
    this.takeOver();
    this.emitChange();
  }

  /** A template takes the place of the text, so it has to be chosen in the open list, and not by leaving it. */
  private guardText(event: KeyboardEvent): void {
    const list = this.templateList();
    if (event.key === 'Tab') {
      // It would take the one that is lit.
      list?.close();
    } else if (
      list?.focused &&
      /^(Arrow|Home|End|Page|[^ ]$)/.test(event.key) &&
      !hasModifierKey(event, 'altKey', 'ctrlKey', 'metaKey')
    ) {
      // It would take the next one, or one that begins with this letter.
      list.open();
    }
  }

  protected async createEditor(): Promise<void> {
    if (this.editor || this.isLoading) {
      return;
    }
    this.isLoading = true;
    try {
      await this.scriptLoader.load(AppConstants.tinyMceUrl, { id: AppConstants.tinyMceScriptId });
      this.isBlocked.set(false);
      // It may have been hidden again meanwhile.
      if (this.element.offsetParent) {
        void (globalThis as typeof globalThis & { tinymce: TinyMCE }).tinymce.init(this.settings());
      }
    } catch {
      this.isBlocked.set(true);
    }
    this.isLoading = false;
  }

  private settings(): RawEditorOptions {
    return {
      ...editorSettings({
        isSimpleEditor: this.isSimpleEditor(),
        styleFormatsCustom: this.styleFormatsCustom(),
        isFontSelect: this.isFontSelect(),
        isFontSizeSelect: this.isFontSizeSelect(),
        showImageIcon: this.showImageIcon(),
        preventDragAndDropFiles: this.preventDragAndDropFiles(),
        canPasteImages: this.canPasteImages(),
      }),
      target: this.textarea().nativeElement,
      language: editorLanguages[this.languageService.currentLanguage()],
      directionality: this.direction(),
      height: this.height(),
      // Addresses of this site and placeholders such as #school_name# stay as they are.
      urlconverter_callback: (address) => (/^[/#]/.test(address) ? address : UrlHelper.getFormattedUrl(address, true)),
      images_upload_handler: (image) => this.addImage(image),
      setup: (editor) => this.setUp(editor),
      ...this.tinymceSettings(),
    };
  }

  private direction(): TextDirection {
    return getComputedStyle(this.element).direction as TextDirection;
  }

  private setUp(editor: Editor): void {
    this.editor = editor;
    addPictureMenu(editor);
    holdFrames(editor);
    if (this.imageMaxSize()) {
      fitNewPictures(editor);
    }
    keepCopiedLines(editor);
    // Earlier it is not on show, and cannot take the cursor.
    editor.on('SkinLoaded', () => {
      if (!this.destroyRef.destroyed) {
        raisePopups();
        mindLines(editor);
        // Without a role its label and placeholder mean nothing to a screen reader.
        editor.dom.setAttribs(editor.getBody(), { role: 'textbox', 'aria-multiline': 'true' });
        // A dialog that closes gives the focus back to the frame, not to the text in it.
        editor.getWin().addEventListener('focus', () => editor.focus());
        const frame = editor.iframeElement;
        // The browser empties the frame whenever it is put somewhere else in the page. Firefox also tells when the
        // editor's own document is there.
        frame?.addEventListener('load', () => {
          if (frame.contentDocument !== editor.getDoc()) {
            this.removeEditor();
            void this.createEditor();
          }
        });
        this.isReady.set(true);
        this.setContent(this.html());
        this.onInit()?.();
      }
    });
    editor.on('focus', () => {
      this.emitChange();
      this.onFocus.emit(this.html());
    });
    editor.on('blur', () => {
      this.isTouched.set(true);
      this.takeOver();
      this.emitChange();
      this.onBlur.emit(this.html());
    });
    // Dictated words and emoji come without a key.
    editor.on('keyup input', () => this.takeKeys());
    editor.on('keydown', (event) => {
      // The page hears no keys from inside the frame, but Escape closes the dialog around it, unless it closes a list.
      if (event.key === 'Escape' && !document.querySelector('.tox-autocompleter')) {
        this.element.dispatchEvent(new KeyboardEvent('keydown', event));
      }
    });
    // A picture that could not be stored would come back without its data.
    editor.on('undo redo', () => {
      const pictures = editor.dom.select<HTMLImageElement>('img[src^="blob:"], img[data-mce-placeholder]');
      editor.dom.remove(pictures.filter(({ src }) => !editor.editorUpload.blobCache.getByUri(src)));
    });
    editor.on('change undo redo', () => {
      this.takeOver();
      this.emitChange();
      this.change.emit();
    });
    editor.on('ObjectResized', ({ target, width, height }) => {
      const maxWidth = this.imageMaxSize();
      const resized = target as HTMLElement;
      if (maxWidth && width > maxWidth) {
        editor.dom.setAttribs(resized, {
          width: maxWidth,
          height: Math.round((height * maxWidth) / width),
        });
        this.notices.tell(this.languageService.translateParameterized('pictureTooWide', [String(maxWidth)]));
      }
      if (maxWidth && resized.matches('img')) {
        // Where a phone makes it narrower, its height has to follow.
        editor.dom.setAttrib(resized, 'height', null);
        editor.dom.setStyles(resized, { 'max-width': '100%', height: 'auto' });
      }
    });
  }

  private onKeys(): void {
    if (this.isReady()) {
      this.isTouched.set(true);
      this.takeOver();
      this.emitChange();
      this.onKeyup.emit(this.html());
    }
  }

  private removeEditor(): void {
    this.takeOver();
    this.isReady.set(false);
    if (this.editor) {
      // It would save its text once more, which Firefox refuses when the frame has left the page.
      this.editor.initialized = false;
      this.editor.remove();
      this.editor = undefined;
    }
  }

  /** Tells the form what the editor holds, unless it knows. */
  private takeOver(): void {
    const html = this.value;
    if (html !== this.html()) {
      this.html.set(html);
      this.report(html);
    }
  }

  private emitChange(): void {
    this.onChange.emit({ content: this.html(), textLength: this.textLength() });
  }

  /** Of this field, or of the one that it is a part of. */
  private findControl(): AbstractControl | null | undefined {
    return this.injector.get(NgControl, null)?.control;
  }

  /**
   * Uploads a new picture, for whose address the form around the field waits. One that cannot be stored goes again: nobody
   * else would see it.
   */
  private async addImage(image: BlobInfo): Promise<string> {
    const control = this.findControl();
    const letGo = control && hold(control, LONGEST_UPLOAD);
    const data = `data:${image.blob().type};base64,${image.base64()}`;
    this.uploads.update((count) => count + 1);
    const address = await uploadImage(this.api, image.blob(), image.filename());
    // By then the editor has put the address into its text.
    setTimeout(() => {
      this.takeOver();
      this.emitChange();
      const text: unknown = control?.value;
      // Another language may be on show, or nothing.
      if (address && typeof text === 'string' && text.includes(data)) {
        control!.markAsDirty();
        control!.setValue(text.replaceAll(data, address));
      }
      this.uploads.update((count) => count - 1);
      letGo?.();
    });
    if (address === null) {
      throw Object.assign(new Error(image.filename()), { remove: !this.written.html.includes(data) });
    }
    return address;
  }
}

/** Dialogs lie in the browser's top layer: menus of the editor have to follow them there. */
function raisePopups(): void {
  for (const layer of document.querySelectorAll<HTMLElement>('body > .tox-tinymce-aux:not([popover])')) {
    layer.popover = 'manual';
    layer.showPopover?.();
    // Escape closes the menu and not the dialog below it.
    layer.addEventListener('keydown', (event) => event.key === 'Escape' && event.preventDefault());
  }
}
