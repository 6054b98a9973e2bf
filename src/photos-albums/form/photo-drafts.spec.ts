import { TestBed } from '@angular/core/testing';
import { albumForm, writtenAlbum } from './album-form';
import { PhotoDrafts, storedPhoto } from './photo-drafts';

const files = (...names: string[]) => names.map((name) => new File([name], name, { type: 'image/png' }));

describe('the photos of an album that is being written', () => {
  beforeEach(() => {
    URL.createObjectURL = () => 'blob:photo';
    URL.revokeObjectURL = () => undefined;
  });

  const start = () => TestBed.runInInjectionContext(() => new PhotoDrafts());
  const covers = (drafts: PhotoDrafts) => drafts.written().map(({ isAlbumCoverPhoto }) => isAlbumCoverPhoto);

  it('always have one cover', () => {
    const drafts = start();
    drafts.add(files('a', 'b'));
    drafts.add(files('c'));
    expect(covers(drafts)).toEqual([true, false, false]);
    drafts.chooseCover(2);
    expect(covers(drafts)).toEqual([false, false, true]);
    drafts.remove(2);
    expect(covers(drafts)).toEqual([true, false]);
  });

  it('keep each file beside what is written about it', () => {
    const drafts = start();
    const form = albumForm(drafts);
    const photo = { originalUrl: 'https://content.test/1.png' };
    drafts.addStored([7, 8].map((id) => ({ id, isAlbumCoverPhoto: id === 7, text: '', taggedUsers: [], photo })));
    drafts.add(files('a', 'b', 'c'));
    drafts.remove(3);
    drafts.remove(1);
    drafts.list()[2]!.form.controls.text.setValue('<c>');
    const album = writtenAlbum(form, drafts, 3, 5);
    expect(drafts.files().map(({ name }) => name)).toEqual(['a', 'c']);
    expect(album.newPhotos?.map(({ text }) => text)).toEqual(['', '&lt;c&gt;']);
    expect(album).toMatchObject({ photos: [{ id: 7 }], deletedPhotoIds: [8], groupIds: [5], isPublic: false });
  });

  it('keep the links in their descriptions until somebody writes something else', () => {
    const drafts = start();
    const text = '<p>See <a href="https://boats.test">the boats</a></p>';
    const photo = { originalUrl: 'https://content.test/1.png' };
    const stored = [7, 8].map((id) => ({ id, isAlbumCoverPhoto: id === 7, text, taggedUsers: [], photo }));
    drafts.addStored(stored);
    drafts.list()[1]!.form.controls.text.setValue('See the ships');
    expect(drafts.written().map((written) => written.text)).toEqual([text, 'See the ships']);
    expect(storedPhoto(stored[0]!)).toEqual(drafts.written()[0]);
  });
});
