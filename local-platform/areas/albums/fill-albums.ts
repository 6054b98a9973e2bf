/*
 * Fills the shared albums and photos with sample content. Each row yields one album and as many
 * photos as its count says, linked by the album's id in `albumIds`. Rows hold only what differs;
 * the rest comes from defaults, random picks and two short lists that are cycled through. The
 * members must exist beforehand, as authors and likes are drawn from them.
 */
import { AttachmentFileType, FileProcessingStatus } from '../../../src/feed/model/feed-enums.ts';
import { members } from '../../community/people.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { Random } from '../../community/random.ts';
import { ago } from '../../community/time.ts';
import { addPhoto, nextId } from '../feed/posts.ts';
import { type Album, albums } from './albums.ts';

/**
 * `scenes` holds names parted by spaces, one of which is picked per photo. `options` replaces the
 * defaults of the finished album.
 */
type Row = [
  name: string,
  description: string,
  scenes: string,
  photos: number,
  daysAgo: number,
  place: string,
  options?: Partial<Album>,
];

/**
 * The position of a row decides the id of its album, from 1 on, so a row inserted in the middle
 * renumbers those after it.
 */
const rows: Row[] = [
  [
    'Founders’ Regatta',
    'Twenty-two boats, six decades of blazers and exactly one person in the water.',
    'lake dusk',
    46,
    12,
    'Boathouse, Holmwick',
    { authorId: 4, taggedIds: [5, 6, 4] },
  ],
  ['Open day', 'Visitors, cake and the old stairs.', 'college stage', 14, 34, 'Main hall, Larkmoor College'],
  ['The lake through the year', 'One photo a week, always from the same stone.', 'lake meadow', 52, 60, 'Holmwick'],
  ['Lantern Supper', 'Candles on the long table and a choir that knew the words.', 'supper choir', 31, 130, ''],
  ['Training', 'Tuesdays at six, whatever the sky says.', 'lake', 18, 9, 'Boathouse, Holmwick', { groupIds: [5] }],
  [
    'Regatta day',
    'From the first thermos to the last towel.',
    'lake dusk',
    24,
    11,
    'Holmwick',
    { groupIds: [5], isPublic: true, taggedIds: [5] },
  ],
  ['Spring concert', 'The tenors were fed, and sang.', 'choir stage', 16, 75, 'Chapel', { groupIds: [17] }],
  ['First hike of the season', 'And the last one with that map.', 'ridge meadow', 18, 41, '', { authorId: 1 }],
  ['Book sale', 'Everything under the old roof, for the new one.', 'books', 9, 88, 'Reading room', { groupIds: [22] }],
  ['A weekend in the city', 'Two museums, one pub, no umbrella.', 'city', 21, 150, 'London'],
  ['Boots by the river', 'Forty bags and a bicycle.', 'lake meadow', 13, 27, 'Holmwick', { groupIds: [1, 3] }],
  ['The old library before the lamps', 'Scanned from a shoe box.', 'books desk', 9, 320, ''],
  ['Careers evening', 'Three speakers and honest answers.', 'stage desk', 11, 101, 'Main hall, Larkmoor College'],
  ['Summer on the ridge', 'Flatter than promised.', 'ridge', 27, 200, '', { groupIds: [19], isPublic: true }],
];

const words = [
  '',
  '',
  'Two seconds before the splash.',
  '',
  'Guess who held the umbrella.',
  'The light was like this.',
];
// Photos keep their shape on the boards.
const forms = ['', '/square', '', '/wide', '/square', '', '/phone', ''];

/** Gives the community its albums, after the posts have got their numbers. */
export function fillAlbums(): void {
  const random = new Random('albums');
  const crowd = members();
  rows.forEach(([name, description, scenes, count, days, place, options], index) => {
    // `options` is spread last and wins over the lines above it. Naming groups makes an album
    // non-public by default: Training stays inside group 5, while Regatta day, in the same group,
    // sets `isPublic` itself.
    const album: Album = {
      id: index + 1,
      name,
      description,
      authorId: random.pick(crowd).id,
      created: ago(days, 17, index),
      location: place ? { formattedAddress: place } : null,
      taggedIds: [],
      groupIds: [],
      canAddPhotos: true,
      isPublic: !options?.groupIds,
      coverId: null,
      ...options,
    };
    albums.push(album);
    for (let at = 0; at < count; at++) {
      // Taken before the record is built because the address and the file name contain it. The
      // file draws a second number of its own further down.
      const id = nextId();
      const scene = random.pick(scenes.split(' '));
      // The eight forms repeat, so photos 3 and 11, counted from 0, are both wide.
      const address = picture(`${scene}/${id}${forms[at % forms.length]}`);
      // Each photo is a minute older than the one before. Newest-first lists thus keep the order
      // of this loop, and the first photo stands on the cover, as `coverId` is null unless a row
      // sets it.
      addPhoto({
        id,
        postId: null,
        groupId: album.groupIds[0] ?? 0,
        albumIds: [album.id],
        authorId: album.authorId,
        text: words[at % words.length]!,
        created: new Date(album.created.getTime() - at * 60_000),
        taggedIds: [],
        likedIds: new Set(random.sample(crowd, random.between(0, 5)).map((person) => person.id)),
        fileId: nextId(),
        fileType: AttachmentFileType.Image,
        status: FileProcessingStatus.Success,
        name: `${scene}-${id}.jpg`,
        originalUrl: address,
        thumbUrl: address,
      });
    }
  });
}
