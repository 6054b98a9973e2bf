/*
 * Covers a failed upload of the banner: the new picture shows while the request runs, and the
 * stored one returns once it fails. The test drives the real picker component and decides through
 * a subject when the upload ends.
 */
import { signal } from '@angular/core';
import { DeferBlockState, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Subject } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { ZnBannerService } from '../../core/portal/zn-banner.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { BannerComponent } from './banner.component';

describe('BannerComponent', () => {
  it('returns to the stored picture when a new one cannot be stored', async () => {
    // Stays pending until the test calls `error`, which makes the state during the upload
    // observable.
    const upload = new Subject<string>();
    const loading = { start: vi.fn(), stop: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: { uploadFile: () => upload } },
        { provide: ZnAuthService, useValue: { isSchoolAdmin: () => true } },
        { provide: ZnBannerService, useValue: { banner: signal('old.svg'), removeBanner: vi.fn() } },
        { provide: ZnLoadingService, useValue: loading },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    const fixture = TestBed.createComponent(BannerComponent);
    await fixture.whenStable();
    // The picker sits in a deferred block, which the test bed does not complete by itself here, so
    // the query below would find nothing without this step.
    await (await fixture.getDeferBlocks())[0]!.render(DeferBlockState.Complete);
    const picker = fixture.debugElement.query(By.directive(ImageSelectAndCropComponent))
      .componentInstance as ImageSelectAndCropComponent;

    // Imitates the picker showing its own choice. The value has to travel back to the banner's
    // signal: otherwise resetting that signal to `old.svg` would be no change, and the picker
    // would keep the new picture.
    picker.imageSrc.set('new.svg');
    const dataUrl = 'data:image/png;base64,AAAA';
    // `replace` ignores an image without `dataUrl` and builds the file from it, so the field must
    // hold a well-formed data URL.
    picker.changed.emit({ base64: 'AAAA', dataUrl, fileName: 'new.png', mimeType: 'image/png' });
    await fixture.whenStable();
    expect(picker.imageSrc()).toBe('new.svg');
    upload.error(new Error());
    await fixture.whenStable();
    expect(picker.imageSrc()).toBe('old.svg');
    // The loading indicator must end on failure too, not just after a stored picture.
    expect(loading.stop).toHaveBeenCalledWith();
  });
});
