import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { EMPTY } from 'rxjs';
import { PATIENCE } from '../../core/gateway/patience';
import { FileHelper } from '../../core/files/file-helper';
import { FileValidationResult } from '../../core/files/file-validation-result';
import { NoticesService } from '../../core/feedback/notices.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { AttachmentFileType, FileProcessingStatus } from '../model/feed-enums';
import { type FeedItem, mapToConcreteFeedItemForView } from '../model/feed-item';
import type { FeedItemForPost } from '../model/feed-item-for-post';
import { PostDialogComponent } from './post-dialog.component';
import { eventually } from '../../testing/eventually';

describe('the composer on a phone', () => {
  const close = vi.fn();
  let fixture: ComponentFixture<PostDialogComponent>;
  const element = () => fixture.nativeElement as HTMLElement;
  const field = () => element().querySelector('textarea')!;
  const submit = () => element().querySelector<HTMLButtonElement>('.btn.primary')!;

  const open = async (feedItem?: FeedItem) => {
    close.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: MAT_DIALOG_DATA, useValue: { feedItem } },
        { provide: MatDialogRef, useValue: { close, keydownEvents: () => EMPTY, backdropClick: () => EMPTY } },
      ],
    });
    vi.spyOn(TestBed.inject(NoticesService), 'tell').mockReturnValue();
    fixture = TestBed.createComponent(PostDialogComponent);
    await fixture.whenStable();
  };

  const write = async (text: string) => {
    field().value = text;
    field().dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };

  it('sends what an edited post keeps, and stays open with the new text until that is saved', async () => {
    const image = {
      fileId: 5,
      fileType: AttachmentFileType.Image,
      status: FileProcessingStatus.Success,
      originalUrl: '/lake.jpg',
      thumbUrl: '/small/lake.jpg',
    };
    const minutes = { id: 3, name: 'minutes.pdf', originalUrl: '/minutes.pdf' };
    await open(
      mapToConcreteFeedItemForView({
        id: 7,
        text: 'Old\nlines',
        basicPhotos: [{ id: 2, image }],
        files: [minutes],
      }),
    );
    const sendInVain = async () => {
      submit().click();
      const failed = requestTo('/feed');
      failed.flush({}, { status: 500, statusText: 'Error' });
      await fixture.whenStable();
      return JSON.parse((failed.request.body as FormData).get('json') as string) as FeedItemForPost;
    };
    expect(await sendInVain()).toMatchObject({ text: 'Old\nlines' });
    await write('New');
    expect(await sendInVain()).toMatchObject({
      id: 7,
      text: 'New',
      existingFiles: { image: [image], file: [minutes] },
    });
    expect(close).not.toHaveBeenCalled();
    expect(field().value).toBe('New');

    submit().click();
    answer('/feed', { id: 7, text: 'New' });
    expect(close).toHaveBeenCalled();
  });

  it('keeps a text that is refused after its author has pressed close', async () => {
    await open();
    await write('The lake');
    submit().click();
    element().querySelector<HTMLButtonElement>('.dialog-head .icon-btn')!.click();
    await fixture.whenStable();
    requestTo('/feed').flush({}, { status: 500, statusText: 'Error' });
    await fixture.whenStable();
    expect(close).not.toHaveBeenCalled();
    expect(submit().disabled).toBe(false);
  });

  it('lets its author go when no answer comes', async () => {
    await open();
    await write('The lake');
    submit().click();
    vi.useFakeTimers();
    element().querySelector<HTMLButtonElement>('.dialog-head .icon-btn')!.click();
    await vi.advanceTimersByTimeAsync(PATIENCE);
    vi.useRealTimers();
    expect(close).toHaveBeenCalledOnce();
  });

  it('stays for what is sent anew after a refusal', async () => {
    await open();
    await write('The lake');
    submit().click();
    vi.useFakeTimers();
    element().querySelector<HTMLButtonElement>('.dialog-head .icon-btn')!.click();
    await vi.advanceTimersByTimeAsync(PATIENCE / 2);
    requestTo('/feed').flush({}, { status: 500, statusText: 'Error' });
    await vi.advanceTimersByTimeAsync(PATIENCE / 4);
    submit().click();
    await vi.advanceTimersByTimeAsync(PATIENCE / 2);
    vi.useRealTimers();
    requestTo('/feed');
    expect(close).not.toHaveBeenCalled();
  });

  it('opens the editor for a post that would lose its links in the plain field', async () => {
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    );
    await open(mapToConcreteFeedItemForView({ id: 7, text: 'See <a href="/user/4">this</a>' }));
    expect(element().querySelector('zn-rich-text')).not.toBeNull();
  });

  it('waits for a picture that is still being read', async () => {
    URL.createObjectURL = () => 'blob:lake';
    URL.revokeObjectURL = () => undefined;
    let resolve!: (file: File) => void;
    const promise = new Promise<File>((done) => (resolve = done));
    vi.spyOn(FileHelper, 'validateFiles').mockResolvedValue([FileValidationResult.Valid, 1]);
    vi.spyOn(FileHelper, 'compressImage').mockReturnValue(promise);
    await open();
    await write('The lake');
    expect(submit().disabled).toBe(false);

    const lake = new File(['lake'], 'lake.jpg', { type: 'image/jpeg' });
    const chooser = element().querySelector<HTMLInputElement>('input[type=file][multiple]')!;
    Object.defineProperty(chooser, 'files', { value: [lake] });
    chooser.dispatchEvent(new Event('change'));
    await eventually(() => expect(submit().disabled).toBe(true));
    resolve(lake);
    await eventually(() => expect(submit().disabled).toBe(false));

    submit().click();
    expect((requestTo('/feed').request.body as FormData).get('files[0]')).toMatchObject({ name: 'lake.jpg' });
  });
});
