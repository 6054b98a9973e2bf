import { LiveAnnouncer } from '@angular/cdk/a11y';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { FileHelper } from '../../core/files/file-helper';
import { LanguageService } from '../../core/translations/language.service';
import { type Attachment, preparedFiles } from './attachment';
import { FileUploadInputComponent } from './file-upload-input.component';

const file = (name: string, bytes = 10, type = '') => new File(['x'.repeat(bytes)], name, { type });
const MEGABYTE = 1024 * 1024;

describe('FileUploadInputComponent', () => {
  const show = (inputs: Record<string, unknown> = {}) => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: LanguageService,
          useValue: {
            translate: (key: string) => key,
            mapTranslateParameter: (key: string, value: string) => `${key} ${value}`,
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(FileUploadInputComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    const emitted: (string | null)[] = [];
    fixture.componentInstance.onFileChange.subscribe((chosen) => emitted.push(chosen?.name ?? null));
    const attached: Attachment[] = [];
    fixture.componentInstance.onFileAttach.subscribe((attachment) => attached.push(attachment));
    const element = fixture.nativeElement as HTMLElement;
    const choose = async (...files: File[]) => {
      const chooser = element.querySelector('input')!;
      Object.defineProperty(chooser, 'files', { value: files, configurable: true });
      chooser.dispatchEvent(new Event('change'));
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    return { attached, choose, element, emitted };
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

  it('hands over every one of several files at once, and none to be sent before all pictures are ready', async () => {
    const answers = [new Subject<File>(), new Subject<File>()];
    const compress = vi.spyOn(FileHelper, 'compressImage');
    answers.forEach((answer) => compress.mockReturnValueOnce(firstValueFrom(answer)));
    const { attached, choose, element } = show({ multiple: true, maxSize: 1 });
    const announce = vi.spyOn(TestBed.inject(LiveAnnouncer), 'announce').mockResolvedValue();
    await choose(
      file('a.png', 10, 'image/png'),
      file('huge.pdf', 2 * MEGABYTE),
      file('b.pdf'),
      file('unreadable.tif', 10, 'image/tiff'),
    );
    expect(attached.map(({ name }) => name)).toEqual(['a.png', 'b.pdf', 'unreadable.tif']);
    expect(element.querySelector('[role=alert]')?.textContent).toContain('fileTooBig');
    expect(announce.mock.calls).toEqual([['createdMessage a.png, b.pdf, unreadable.tif']]);

    answers[0]!.next(file('a.jpg'));
    await vi.waitFor(() => expect(compress).toHaveBeenCalledTimes(2));
    expect(preparedFiles(attached)).toBeNull();
    answers[1]!.error(new Error());
    await vi.waitFor(() =>
      expect(preparedFiles(attached)?.map(({ name }) => name)).toEqual(['a.jpg', 'b.pdf', 'unreadable.tif']),
    );
  });

  it('forgets a picture that is cancelled while it is being prepared', async () => {
    const answer = new Subject<File>();
    const promise = firstValueFrom(answer);
    vi.spyOn(FileHelper, 'compressImage').mockReturnValueOnce(promise);
    const { choose, element, emitted } = show();
    await choose(file('b.png', 10, 'image/png'));
    element.querySelector<HTMLElement>('[aria-label=remove]')!.click();
    answer.next(file('b.png'));
    await promise;
    expect(emitted.filter(Boolean)).toEqual([]);
  });
});
