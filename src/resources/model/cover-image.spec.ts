import { CoverImageType as Type, coverOf, emptyCover, hasCover } from './cover-image';

const pictureAt = (name: string) => ({ originalUrl: `https://content.test/a/${name}`, thumbUrl: '' });

describe('a cover', () => {
  it.each([
    ['a generic picture', { image: pictureAt('Resources3.jpg') }, Type.Select],
    ['a picture of the member’s own', { image: pictureAt('resources3.jpg') }, Type.Upload],
    ['a colour, whatever picture there is', { image: pictureAt('a.jpg'), coverImageColor: '#fff' }, Type.Custom],
    ['a colour that was emptied', { image: null, coverImageColor: '' }, Type.Upload],
  ])('is %s', (_, stored, type) => expect(coverOf(stored).type).toBe(type));

  it.each([
    ['nothing yet', emptyCover, false],
    [
      'a generic picture left for one that is still to come',
      { fileName: 'Folder.svg', imageUrl: '/Folder.svg' },
      false,
    ],
    ['a stored picture', { imageUrl: '/a.jpg' }, true],
    ['a new picture', { imageUpload: new File([], 'a.jpg') }, true],
    ['a colour with an icon', { type: Type.Custom }, true],
    ['a colour whose icon is still to be chosen', { type: Type.Custom, iconName: '' }, false],
  ])('of %s shows something: %j', (_, change, isShown) => expect(hasCover({ ...emptyCover, ...change })).toBe(isShown));
});
