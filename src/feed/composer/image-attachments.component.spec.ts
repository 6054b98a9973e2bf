import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { FileHelper } from '../../core/files/file-helper';
import { FileValidationResult } from '../../core/files/file-validation-result';
import { provideTestGateway } from '../../testing/gateway';
import { ImageAttachmentsComponent } from './image-attachments.component';

afterEach(() => vi.restoreAllMocks());

it('takes up to twenty new pictures at once, also on a phone, which then offers no more', async () => {
  vi.spyOn(FileHelper, 'checkImageDimensions').mockResolvedValue(true);
  vi.spyOn(FileHelper, 'compressImage').mockImplementation((file) => Promise.resolve(file));
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('data:,');
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  TestBed.inject(MobileService).forceMobileMode.set(true);
  const refused = vi.fn();
  TestBed.inject(ZnErrorsService).getGenericError().subscribe(refused);
  const images = TestBed.createComponent(ImageAttachmentsComponent).componentInstance;
  images.attachments.set([{ name: 'stored.jpg', originalUrl: '/stored.jpg', fileType: 1 }]);
  const choose = (count: number) =>
    images.handleUploadedFileArray(
      Array.from({ length: count }, () => new File([''], 'a.jpg', { type: 'image/jpeg' })),
    );

  await choose(3);
  expect(images.shouldShowAddBtn()).toBe(true);
  await choose(17);
  expect([images.attachments().length, images.shouldShowAddBtn()]).toEqual([21, false]);
  expect(refused).not.toHaveBeenCalled();
  await choose(1);
  expect(images.attachments()).toHaveLength(21);
  expect(refused).toHaveBeenCalledOnce();
});

it('turns a picture as often as its button was pressed, also before the first turn is done', async () => {
  vi.spyOn(FileHelper, 'rotateImage').mockImplementation((_, url, { name, type }) =>
    Promise.resolve({ file: new File([''], `${name}+`, { type }), url }),
  );
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('data:,');
  vi.spyOn(FileHelper, 'validateFiles').mockResolvedValue([FileValidationResult.Valid, 0]);
  vi.spyOn(FileHelper, 'compressImage').mockImplementation((file) => Promise.resolve(file));
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(ImageAttachmentsComponent);
  await fixture.componentInstance.handleUploadedFileArray([new File([''], 'a.jpg', { type: 'image/jpeg' })]);
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('#photo-rotate-0')!;
  button.click();
  button.click();
  await vi.waitFor(() => expect(fixture.componentInstance.turns()).toBe(0));
  expect(fixture.componentInstance.attachments()[0]!.name).toBe('a.jpg++');
});
