import type { AlbumPhotoWrite, AlbumWrite } from '../model/library-write';
import { albumOver } from './album-form';

const photo = (id: number, changes: Partial<AlbumPhotoWrite> = {}): AlbumPhotoWrite => ({
  id,
  text: '',
  taggedUserIds: [],
  isAlbumCoverPhoto: id === 1,
  isLegalDimensions: true,
  ...changes,
});
const album: AlbumWrite = {
  id: 7,
  name: 'Regatta',
  description: 'Wet.',
  location: null,
  groupIds: [5],
  taggedUsers: [],
  canAddPhotos: true,
  isPublic: null,
  photos: [photo(1), photo(2), photo(3)],
};
const cover = (...ids: number[]) => album.photos.map(({ id }) => photo(id, { isAlbumCoverPhoto: ids.includes(id) }));

it.each<[string, Partial<AlbumWrite>, Partial<AlbumWrite>, Partial<AlbumWrite>]>([
  ['name and groups', { name: 'Races' }, { groupIds: [5, 6] }, { name: 'Races', groupIds: [5, 6] }],
  [
    'what is written about one photo, and who is on it',
    { photos: [photo(1, { taggedUserIds: [9] }), photo(2), photo(3)] },
    { photos: [photo(1, { text: 'Start' }), photo(2), photo(3)] },
    { photos: [photo(1, { taggedUserIds: [9], text: 'Start' }), photo(2), photo(3)] },
  ],
  ['two covers', { photos: cover(2) }, { photos: cover(3) }, { photos: cover(3) }],
  ['their cover, and a text', { photos: cover(2) }, { description: 'Dry.' }, { description: 'Dry.', photos: cover(2) }],
  [
    'a photo that they have moved out of sight',
    { photos: [photo(4), photo(1), photo(2)] },
    { photos: [photo(1), photo(2), photo(3, { text: 'Last' })] },
    { photos: [photo(1), photo(2), photo(3, { text: 'Last' })] },
  ],
])('keeps what two people have changed of an album: %s', (_, theirs, ours, expected) => {
  expect(albumOver({ ...album, ...theirs }, album, { ...album, ...ours })).toEqual({ ...album, ...expected });
});
