import type { PreviewPhoto } from '../model/photo-edit';
import { PreviewPhotos } from './preview-photos';

const page = (first: number, count: number, totalCount = 12) => ({
  photosForView: Array.from({ length: count }, (_, at) => ({ id: 100 + first + at, text: '' }) as PreviewPhoto),
  totalCount,
});

describe('PreviewPhotos', () => {
  let photos: PreviewPhotos;

  beforeEach(() => {
    photos = new PreviewPhotos();
    photos.reset(3, [1, 2]);
    photos.insert(page(0, 10), 1);
  });

  const moveTo = (index: number) => {
    photos.index.set(index);
    return [photos.takeMissingPage(1), photos.takeMissingPage(-1)];
  };

  it('asks for each further page once, near its edge, and for none that cannot be', () => {
    expect([moveTo(0), moveTo(7), moveTo(8), moveTo(9)]).toEqual([
      [null, null],
      [null, null],
      [3, null],
      [null, null],
    ]);
    photos.insert(page(10, 2), 3);
    expect(moveTo(11)).toEqual([null, null]);
    expect(photos.nextIndex()).toBeUndefined();
  });

  it('leads past gaps', () => {
    photos.remove(104);
    expect(photos.nextIndex()).toBe(5);
    photos.reset(6, [2]);
    photos.insert(page(5, 5), 2);
    photos.index.set(5);
    expect(photos.previousIndex()).toBeUndefined();
  });

  it('keeps changes for the way back', () => {
    photos.update(103, (photo) => ({ ...photo, text: 'new' }));
    photos.index.set(4);
    photos.index.set(3);
    expect(photos.current()?.text).toBe('new');
  });
});
