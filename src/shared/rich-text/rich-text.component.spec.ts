import { HttpBackend, HttpXhrBackend } from '@angular/common/http';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import type { RawEditorOptions } from 'tinymce';
import { FRAME_SANDBOX } from '../../core/browser/sanitise-html';
import { ScriptLoader } from '../../core/browser/script-loader';
import { isHeld } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { RichTextComponent } from './rich-text.component';
import { eventually } from '../../testing/eventually';

@Component({
  imports: [ReactiveFormsModule, RichTextComponent],
  template: `
    <zn-rich-text
      requiredMessage="enterText"
      [formControl]="text"
      [hasInsertTemplate]="true"
      [maxLength]="5"
      (onChange)="told = $event.content"
    />
  `,
})
class HostComponent {
  readonly text = new FormControl('first');
  told = '';
}

/** Plays the outside editor: holds a text and tells of events. */
class FakeEditor {
  private readonly listeners = new Map<string, () => void>();
  content = '';
  readonly parser = { addNodeFilter: vi.fn<(name: string, filter: (frames: unknown[]) => void) => void>() };
  readonly ui = { registry: { addMenuButton: vi.fn() } };
  readonly undoManager = { reset: vi.fn(), transact: (change: () => void) => change() };
  readonly mode = { set: vi.fn() };
  readonly dom = { setAttribs: vi.fn() };
  readonly body = document.createElement('body');
  readonly getBody = () => this.body;
  readonly getDoc = () => document;
  readonly getWin = () => new EventTarget();
  readonly hasFocus = () => false;
  readonly iframeElement = Object.assign(new EventTarget(), { contentDocument: document });
  readonly remove = vi.fn();
  readonly getContent = () => this.content;
  /** Tidies up what it is given. */
  readonly setContent = (content: string) => (this.content = content.replace('<br />', '<br>'));
  on(names: string, listener: () => void): void {
    names.split(' ').forEach((name) => this.listeners.set(name, listener));
  }
  fire(name: string, content = this.content): void {
    this.content = content;
    this.listeners.get(name)!();
  }
}

describe('RichTextComponent', () => {
  const show = async (load = () => Promise.resolve()) => {
    const editor = new FakeEditor();
    let becomeVisible!: () => void;
    let settings!: RawEditorOptions;
    vi.stubGlobal('tinymce', { init: (given: RawEditorOptions) => (settings = given) });
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
        constructor(callback: () => void) {
          becomeVisible = callback;
        }
      },
    );
    vi.spyOn(HTMLElement.prototype, 'offsetParent', 'get').mockReturnValue(document.body);
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        // Uploads go their own way.
        { provide: HttpXhrBackend, useExisting: HttpBackend },
        { provide: ScriptLoader, useValue: { load } },
        { provide: LanguageService, useValue: { translate: (key: string) => key, currentLanguage: signal(1) } },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    becomeVisible();
    const element = fixture.nativeElement as HTMLElement;
    await eventually(() => {
      fixture.detectChanges();
      element.querySelector<HTMLElement>('.banner button')?.click();
      expect(settings).toBeDefined();
    });
    void settings.setup!(editor as never);
    const fire = (name: string, content?: string) => {
      editor.fire(name, content);
      fixture.detectChanges();
    };
    const { text } = fixture.componentInstance;
    return { editor, element, fire, fixture, settings, text };
  };
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('shows the latest text once the editor is ready, and reports only what was changed', async () => {
    const { editor, fire, fixture, text } = await show();
    text.setValue('second<br />');
    fire('SkinLoaded');
    expect(editor.content).toBe('second<br>');
    fire('focus');
    fire('blur');
    expect(text.dirty).toBe(false);
    fire('change', '<div>third<br>line</div>');
    expect([text.value, text.dirty]).toEqual(['third<br>line', true]);
    expect(fixture.componentInstance.told).toBe('third<br>line');
    fire('undo', 'second<br>');
    expect(text.value).toBe('second<br />');
  });

  it('tells of a template whenever it is chosen, and keeps the text when a key only opens or leaves the list', async () => {
    const { element, fire, fixture, text } = await show();
    fire('SkinLoaded');
    const open = () => {
      element.querySelector<HTMLElement>('.mat-mdc-select-trigger')!.click();
      fixture.detectChanges();
    };
    const choose = () => document.querySelectorAll<HTMLElement>('mat-option')[1]!.click();
    open();
    choose();
    expect(fixture.componentInstance.told).toContain('Big Headline');
    fire('change', 'mine');
    const list = element.querySelector<HTMLElement>('mat-select')!;
    list.focus();
    vi.useFakeTimers();
    for (const [key, keyCode] of [
      ['ArrowDown', 40],
      ['Tab', 9],
      ['t', 84],
      ['Escape', 27],
    ] as const) {
      list.dispatchEvent(new KeyboardEvent('keydown', { key, keyCode, bubbles: true }));
    }
    await vi.advanceTimersByTimeAsync(200);
    vi.useRealTimers();
    expect(text.value).toBe('mine');
    fixture.detectChanges();
    open();
    choose();
    expect(text.value).toContain('Big Headline');
  });

  it.each([
    [undefined, FRAME_SANDBOX],
    ['allow-scripts allow-top-navigation', FRAME_SANDBOX],
    ['allow-scripts', 'allow-scripts'],
  ])('holds a frame with the sandbox "%s", and keeps that out of the text', async (own, held) => {
    const { editor, fire, text } = await show();
    fire('PreInit');
    const [name, filter] = editor.parser.addNodeFilter.mock.calls[0]!;
    const frame = { attr: vi.fn((_: string, value?: string) => (value ? (sandbox = value) : sandbox)) };
    let sandbox = own;
    filter([frame]);
    expect([name, sandbox]).toEqual(['iframe', held]);
    fire('SkinLoaded');
    fire('change', `<iframe src="https://video.test" sandbox="${FRAME_SANDBOX}"></iframe>`);
    expect(text.value).toBe('<iframe src="https://video.test"></iframe>');
  });

  it('loads the editor when the member tries again', async () => {
    const load = vi.fn(() => Promise.resolve()).mockRejectedValueOnce(new Error('blocked'));
    const { editor, element, fire } = await show(load);
    fire('SkinLoaded');
    expect([editor.content, element.querySelector('.banner')]).toEqual(['first', null]);
  });

  it('hands over what was typed last when the field goes away', async () => {
    const { editor, fire, fixture, text } = await show();
    fire('SkinLoaded');
    editor.content = 'not reported yet';
    fixture.destroy();
    expect(text.value).toBe('not reported yet');
  });

  it('starts anew when its frame has lost the text, not whenever it tells of a document', async () => {
    const { editor, fire, text } = await show();
    fire('SkinLoaded');
    editor.content = 'not reported yet';
    editor.iframeElement.dispatchEvent(new Event('load'));
    expect(editor.remove).not.toHaveBeenCalled();
    editor.iframeElement.contentDocument = document.implementation.createHTMLDocument();
    editor.iframeElement.dispatchEvent(new Event('load'));
    expect(editor.remove).toHaveBeenCalled();
    expect(text.value).toBe('not reported yet');
  });

  it('counts characters, not markup, and misses a text only after the field was left', async () => {
    const { element, fire } = await show();
    fire('SkinLoaded');
    fire('change', '<p>12\n34<b>😀</b></p>');
    expect(element.textContent).toContain('5 / 5');
    expect(element.textContent).not.toContain('messageTooLong');
    fire('change', '<p>123456</p>');
    expect(element.textContent).toContain('messageTooLong');
    fire('change', '');
    expect(element.textContent).not.toContain('enterText');
    fire('blur');
    expect(element.textContent).toContain('enterText');
  });

  it('keeps the form waiting for the address of a new picture, also for a text that has left the editor', async () => {
    const { element, fire, fixture, settings, text } = await show();
    const isCalledTooLong = () => {
      fixture.detectChanges();
      return element.textContent.includes('messageTooLong');
    };
    text.addValidators(Validators.maxLength(1));
    fire('SkinLoaded');
    const image = {
      blob: () => new Blob(['x'], { type: 'image/png' }),
      base64: () => 'eA==',
      filename: () => 'dot.png',
    };
    const upload = () => settings.images_upload_handler!(image as never, () => undefined);

    const stored = upload();
    text.setValue('<img src="data:image/png;base64,eA==">');
    expect(isCalledTooLong()).toBe(false);
    answer('/File', 'https://content.test/dot.png');
    await expect(stored).resolves.toBe('https://content.test/dot.png');
    expect(isHeld(text)).toBe(true);
    await eventually(() => expect(isHeld(text)).toBe(false));
    expect(text.value).toBe('<img src="https://content.test/dot.png">');
    expect(isCalledTooLong()).toBe(true);

    const refused = upload();
    answer('/File', { id: 1 });
    await expect(refused).rejects.toMatchObject({ message: 'dot.png', remove: true });
    const failed = upload();
    requestTo('/File').flush({}, { status: 500, statusText: 'Error' });
    await expect(failed).rejects.toMatchObject({ message: 'dot.png', remove: true });
    await eventually(() => expect(isHeld(text)).toBe(false));
  });

  it('pastes only pictures that others can see', async () => {
    const { settings } = await show();
    const node = document.createElement('div');
    const addresses = ['https://a.test/1.png', '/1.png', 'data:image/png;base64,eA==', `blob:${location.origin}/1`];
    const placeholder = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';
    node.innerHTML = [...addresses, placeholder, 'file:///C:/1.png', 'cid:1', 'blob:https://a.test/1']
      .map((address) => `<img src="${address}">`)
      .join('');
    settings.paste_postprocess!({} as never, { node } as never);
    expect([...node.children].map((picture) => picture.getAttribute('src'))).toEqual(addresses);
  });

  it('pastes the lists of a word processor as lists, and not all its words as bold ones', async () => {
    const { settings } = await show();
    const line = (level: number, mark: string, text: string) =>
      `<p style="mso-list: l0 level${level}"><span style="mso-list: Ignore">${mark}</span>${text}</p>`;
    const lists = [line(1, '1.', 'a'), line(2, 'o', 'b'), line(2, 'o', 'c'), line(1, '2.', 'd'), line(1, '·', 'e')];
    const others = `<p>Then</p>${line(1, '3.', 'f')}${line(2, 'b)', 'g')}<p>Last</p>${line(1, 'XII.', 'h')}`;
    const node = document.createElement('div');
    const light = '<b>y<span style="font-weight: 400;">z</span></b>';
    node.innerHTML = `<b style="font-weight: normal;"><p style="font-weight: 300;">x</p></b>${light}${lists.join('')}${others}`;
    settings.paste_postprocess!({} as never, { node } as never);
    expect(node.innerHTML).toBe(
      `<p style="">x</p>${light}<ol><li>a<ul><li>b</li><li>c</li></ul></li><li>d</li></ol><ul><li>e</li></ul>` +
        '<p>Then</p><ol start="3"><li>f<ol start="2" type="a"><li>g</li></ol></li></ol>' +
        '<p>Last</p><ol start="12" type="I"><li>h</li></ol>',
    );
  });

  it.each([
    ['example.org', 'http://example.org'],
    ['https://example.org', 'https://example.org'],
    ['/feed/5', '/feed/5'],
    ['#school_name#', '#school_name#'],
    ['javascript:alert(1)', ''],
  ])('stores the link %s as "%s"', async (typed, stored) => {
    const { settings } = await show();
    expect(settings.urlconverter_callback!(typed, undefined, true, 'href')).toBe(stored);
  });
});
