import type { PreviewPhoto } from '../model/photo-edit';
import { PAGE_SIZE } from './photo-source';
import { PreviewPhotos } from './preview-photos';

/** A back end with so many photos, read as the viewer does. */
function open(count: number, index: number) {
  const list = Array.from({ length: count }, (_, id) => id);
  const photos = new PreviewPhotos(index);
  const answerOf = (page: number) => ({
    photosForView: list.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map((id) => ({ id, text: '' }) as PreviewPhoto),
    totalCount: list.length,
  });
  const read = () => {
    for (let page: number | null; (page = photos.takeMissingPage());) {
      photos.insert(answerOf(page), page, photos.deletionCount);
    }
  };
  const remove = (id: number) => {
    list.splice(list.indexOf(id), 1);
    photos.remove(id);
    read();
  };
  const walk = () => {
    const seen = [];
    for (photos.index.set(0); ; photos.index.set(photos.nextIndex()!)) {
      read();
      seen.push(photos.current()?.id);
      if (photos.nextIndex() === undefined) {
        return seen;
      }
    }
  };
  read();
  return { photos, answerOf, read, remove, walk };
}

describe('the photos in the viewer', () => {
  it('are all seen, also after some in between were deleted', () => {
    const { photos, remove, walk } = open(12, 3);
    remove(3);
    expect(photos.current()?.id).toBe(4);
    remove(4);
    expect(walk()).toEqual([0, 1, 2, 5, 6, 7, 8, 9, 10, 11]);
  });

  it('stay until the last one is gone', () => {
    const { photos, remove } = open(6, 0);
    [0, 1, 2, 3, 4].forEach(remove);
    expect([photos.current()?.id, photos.total()]).toEqual([5, 1]);
  });

  it('come from a page that was asked for after a deletion, not before', () => {
    const { photos, answerOf, read, remove } = open(12, 2);
    photos.index.set(3);
    const page = photos.takeMissingPage()!;
    const [early, deletions] = [answerOf(page), photos.deletionCount];
    remove(0);
    photos.insert(early, page, deletions);
    photos.index.set(4);
    read();
    expect(photos.current()?.id).toBe(5);
  });

  it('keep changes for the way back', () => {
    const { photos } = open(6, 3);
    photos.update(3, (photo) => ({ ...photo, text: 'new' }));
    photos.index.set(4);
    photos.index.set(3);
    expect(photos.current()?.text).toBe('new');
  });

  it('are asked for once, and passed over, where the back end counts more than it sends', () => {
    const photos = new PreviewPhotos(4);
    const pages: number[] = [];
    const read = () => {
      for (let page: number | null; (page = photos.takeMissingPage()) && pages.length < 9;) {
        pages.push(page);
        const sent = page === 1 ? [0, 1, 2] : [5];
        photos.insert({ photosForView: sent.map((id) => ({ id }) as PreviewPhoto), totalCount: 7 }, page, 0);
      }
    };
    read();
    expect(photos.current()?.id).toBe(5);
    expect(photos.nextIndex()).toBeUndefined();
    photos.index.set(photos.previousIndex()!);
    read();
    expect(photos.current()?.id).toBe(2);
    expect(pages).toEqual([1, 2]);
    photos.remove(2);
    read();
    expect(photos.current()?.id).toBe(5);
  });
});
