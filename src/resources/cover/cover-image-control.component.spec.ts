/*
 * Starts from a stored cover, clicks through the ways to choose one and ends at the way it came
 * from. The value last reported must then match the stored cover again.
 */
import { TestBed } from '@angular/core/testing';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { type CoverImage, CoverImageType, coverOf } from '../model/cover-image';
import { CoverImageControlComponent } from './cover-image-control.component';

const { Custom, Select, Upload } = CoverImageType;

describe('CoverImageControlComponent', () => {
  it.each([
    ['own.jpg', [Select, Upload]],
    ['own.jpg', [Custom, Select, Upload]],
    ['Survey.svg', [Upload, Select]],
  ])('finds %s again after a look at the other ways: %s', async (name, modes) => {
    TestBed.configureTestingModule({ providers: [{ provide: ZnEnvironment, useValue: { cdnUrl: '' } }] });
    const fixture = TestBed.createComponent(CoverImageControlComponent);
    // Brings out the third radio button. Without it the positions used below would not fit.
    fixture.componentRef.setInput('canCreateCustom', true);
    const stored = coverOf({ image: { originalUrl: `/${name}`, thumbUrl: `/${name}` } });
    let cover: CoverImage = stored;
    fixture.componentInstance.writeValue(stored);
    fixture.componentInstance.registerOnChange((value: CoverImage) => (cover = value));
    for (const mode of modes) {
      // Lets the last click be rendered before the next one.
      await fixture.whenStable();
      const radios = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLInputElement>('.check > input');
      // The array repeats the order of `modes` in the control, so its index is the position of the
      // radio button.
      radios[[Upload, Custom, Select].indexOf(mode)]!.click();
    }
    expect(cover.type).toBe(stored.type);
    expect(cover.fileName).toBe(stored.fileName);
    expect(cover.imageUrl).toContain(name);
  });
});
