import { TestBed } from '@angular/core/testing';
import { FileHelper } from '../../core/files/file-helper';
import { LanguageService } from '../../core/translations/language.service';
import { FileUploadInputComponent } from './file-upload-input.component';

const file = (name: string, bytes = 10, type = '') => new File(['x'.repeat(bytes)], name, { type });
const MEGABYTE = 1024 * 1024;

describe('FileUploadInputComponent', () => {
  const show = (inputs: Record<string, unknown> = {}) => {
    TestBed.configureTestingModule({
      providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
    });
    const fixture = TestBed.createComponent(FileUploadInputComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    const emitted: (string | null)[] = [];
    fixture.componentInstance.onFileChange.subscribe((chosen) => emitted.push(chosen?.name ?? null));
    const element = fixture.nativeElement as HTMLElement;
    const choose = async (...files: File[]) => {
      const chooser = element.querySelector('input')!;
      Object.defineProperty(chooser, 'files', { value: files, configurable: true });
      chooser.dispatchEvent(new Event('change'));
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    return { choose, element, emitted };
  };

  it.each([
    ['a file of the largest size', { maxSize: 1 }, file('a.pdf', MEGABYTE), ''],
    ['a larger one', { maxSize: '1' }, file('a.pdf', MEGABYTE + 200), 'fileTooBig'],
    ['one that is too small', { minSize: 1 }, file('a.pdf'), 'fileTooSmall'],
    ['a name in capitals', { accept: '.xls,.xlsx,.csv' }, file('A.CSV'), ''],
    ['another kind', { accept: '.xls,.csv' }, file('a.pdf'), 'pleaseUploadOnlyAllowedType'],
  ])('judges %s', async (_, inputs, chosen, error) => {
    const { choose, element, emitted } = show(inputs);
    await choose(chosen);
    expect(emitted).toEqual([null, error ? null : chosen.name]);
    expect(element.querySelector('[role=alert]')?.textContent ?? '').toContain(error);
  });

  it('hands over every one of several files, pictures compressed', async () => {
    vi.spyOn(FileHelper, 'compressImage').mockImplementation((image) => Promise.resolve(file(`small-${image.name}`)));
    const { choose, emitted } = show({ multiple: true });
    await choose(file('a.png', 10, 'image/png'), file('b.pdf'));
    expect(emitted).toEqual([null, 'small-a.png', null, 'b.pdf']);
  });

  it('refuses a picture that cannot be read and forgets one that is cancelled meanwhile', async () => {
    const compress = vi.spyOn(FileHelper, 'compressImage').mockRejectedValueOnce(new Error());
    const { choose, element, emitted } = show();
    await choose(file('a.png', 10, 'image/png'));
    expect(element.textContent).toContain('pleaseUploadOnlyAllowedType');

    let resolve!: (file: File) => void;
    const promise = new Promise<File>((done) => (resolve = done));
    compress.mockReturnValueOnce(promise);
    await choose(file('b.png', 10, 'image/png'));
    element.querySelector<HTMLElement>('[aria-label=remove]')!.click();
    resolve(file('b.png'));
    await promise;
    expect(emitted.filter(Boolean)).toEqual([]);
  });
});
