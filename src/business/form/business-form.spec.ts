/*
 * Checks what is sent for a business by going the whole way: businessForm builds the form, bodyOf
 * makes the body, and the JSON is read back out of it. The cases fix how a chosen cover turns into
 * an address, a changed mark and a file, who becomes the owner, and which phone numbers pass. No
 * component or server takes part.
 */
import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import type { Business, BusinessForPost } from '../model/business';
import type { BusinessCover } from './business-cover';
import { bodyOf, businessForm } from './business-form';

/**
 * A real Blob, because FormData takes no plain object as a file; fileName is added since bodyOf
 * copies it into the record.
 */
const picture: CroppedImageBlob = Object.assign(new Blob(['x'], { type: 'image/png' }), { fileName: 'shop.png' });
/**
 * Holds just the fields these tests need, hence the cast. The address ends in a stock name, and
 * the owner 7 differs from the id 1 that sent passes as the current member.
 */
const ofStock = {
  id: 5,
  name: 'Bakery',
  category: { id: 2, name: 'Food' },
  imageUrl: 'https://content.test/original/business5.jpg',
  createUserId: 7,
  createdUser: { firstName: 'Ann', lastName: 'Moss' },
} as Business;

describe('the form of a business', () => {
  const sent = (business: Business | null, cover: BusinessCover | null = null) => {
    const form = businessForm(business);
    form.controls.cover.setValue(cover);
    const body = bodyOf(form.getRawValue(), business, 1);
    // Reading under this name also tests the name: under a wrong one get returns null, and the
    // comparison fails.
    const part = business ? 'BusinessDirectoryForPutDto' : 'BusinessDirectoryForPostDto';
    return { record: JSON.parse(body.get(part) as string) as BusinessForPost, hasImage: body.has('image') };
  };

  it.each<[string, Business | null, BusinessCover | null, object]>([
    ['a new one without a choice', null, null, { imageUrl: null, isImageModified: false }],
    ['one that is left alone', ofStock, null, { imageUrl: ofStock.imageUrl, isImageModified: false }],
    [
      'the stock picture that it has',
      ofStock,
      { stockName: 'business5.jpg', picture: null },
      { imageUrl: 'business5.jpg', isImageModified: false },
    ],
    [
      'another stock picture',
      ofStock,
      { stockName: 'business3.jpg', picture: null },
      { imageUrl: 'business3.jpg', isImageModified: true },
    ],
    ['an upload that never came', ofStock, { stockName: null, picture: null }, { isImageModified: false }],
    [
      'an upload',
      ofStock,
      { stockName: null, picture },
      { imageUrl: null, isImageModified: true, image: { fileName: 'shop.png' } },
    ],
  ])('sends the cover: %s', (_, business, cover, expected) => {
    const { record, hasImage } = sent(business, cover);
    // Compares only the keys that a row lists, so the upload that never came leaves imageUrl open.
    expect(record).toMatchObject(expected);
    expect(hasImage).toBe(!!cover?.picture);
  });

  it('belongs to its owner, and a new one to whoever posts it', () => {
    // The stored owner 7 wins over the current member 1, who only steps in for a new business.
    expect(sent(ofStock).record).toMatchObject({ id: 5, owner: 7, categoryId: 2 });
    expect(sent(null).record).toMatchObject({ id: 0, owner: 1 });
  });

  // The first number has 19 characters, all of them allowed. The third has 21 digits, one above
  // the limit, and the last fails on its letters.
  it.each([
    ['+44 (0)1632-960, *5', true],
    ['', true],
    ['123456789012345678901', false],
    ['ask Ann', false],
  ])('takes the phone number "%s": %s', (phone, isValid) => {
    const { controls } = businessForm(null);
    controls.phone.setValue(phone);
    expect(controls.phone.valid).toBe(isValid);
  });
});
