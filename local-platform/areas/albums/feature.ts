/*
 * Answers requests about albums and photos, in the portal and inside groups, with 0 as the group
 * id of the portal. A board is built in steps: `albumsOf` or `photosOfBoard` gathers what the
 * member may see, a test or the search text narrows it, paging cuts it, and a record function
 * shapes the answer. Changes to a stored album first pass a check such as `ownAlbum`, `mustAddTo`
 * or `mayTakeOut`, which throws before anything is altered. Albums and photos live in shared
 * collections and are changed in place, so the next request sees the result.
 */
import { hasWords } from '../../../src/core/helpers/has-words.ts';
import { everywhere, groupPaths, groupsOf, isMemberOf, groupById } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { groupOf, mayChange } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { drop } from '../../server/records.ts';
import { list, number, record } from '../../server/shape.ts';
import { type Photo, photos, removePhoto } from '../feed/posts.ts';
import { photoRecord } from '../feed/records.ts';
import { readablePhoto } from '../feed/rights.ts';
import {
  type Album,
  albums,
  albumsOf,
  mayAddTo,
  mayTakeOut,
  mustAddTo,
  ownAlbum,
  photosIn,
  readableAlbum,
} from './albums.ts';
import { isOfGroupsOf, photosOfBoard } from './photos.ts';
import { albumCard, albumForEdit, albumForView, foundAlbum, foundPhoto, photoEntry } from './records.ts';
import { addPhotos, albumWrite, createAlbum, groupChoices, leave, photoUpload, updateAlbum } from './save-album.ts';
import { texts } from './texts.ts';

/**
 * Also the step between page starts, whatever `perPage` says.
 */
const VIEWER_PAGE = 5;

/**
 * The key becomes the last part of the address, and the test says whether an entry belongs to that
 * part for this member. The tests know nothing of rights, so they may only be given entries that
 * the member is allowed to see.
 */
type Choice<T> = Record<string, (me: Person, entry: T) => boolean>;

/** The parts of each board, in the order in which the client numbers them from 1. */
const albumBoards: Choice<Album> = {
  all: () => true,
  your: (me, { authorId }) => authorId === me.id,
  'your-groups': (me, { groupIds }) => groupIds.some((id) => isMemberOf(groupById(id), me)),
};
const photoBoards: Choice<Photo> = {
  all: () => true,
  your: (me, { authorId }) => authorId === me.id,
  'of-you': (me, { taggedIds }) => taggedIds.includes(me.id),
  'your-groups': isOfGroupsOf,
};

/** Albums and photos of the portal and of groups. */
export default {
  texts,
  routes({ get, post, put, delete: remove, may }) {
    // Reordering or inserting keys in these tables shifts the numbers that `boardsWithEntries`
    // sends to the client.
    for (const [name, belongs] of Object.entries(albumBoards)) {
      get(everywhere(`/albums/board/${name}`), (call) => {
        const groupId = groupOf(call);
        // `albumsOf` has already dropped what the member may not see, so even the test of `all`,
        // which lets everything through, reveals nothing more.
        const board = albumsOf(call.me, groupId).filter((album) => belongs(call.me, album));
        return sliceOf(board, call.query).map((album) => albumCard(album, call.me, groupId));
      });
    }
    get(everywhere('/albums/display-filters'), (call) =>
      boardsWithEntries(albumBoards, albumsOf(call.me, groupOf(call)), call.me),
    );
    get(everywhere('/albums/search'), (call) =>
      sliceOf(
        albumsOf(call.me, groupOf(call)).filter((album) => tells(call.query['text'], album.name, album.description)),
        call.query,
      ).map(foundAlbum),
    );
    // The albums offered as targets for photos: visible ones that are either the member's to edit
    // or open to others.
    get(everywhere('/albums/list'), (call) =>
      albumsOf(call.me, groupOf(call))
        .filter((album) => mayAddTo(call.me, album))
        .map(({ id, name }) => ({ id, name })),
    );
    get(everywhere('/albums/:id'), (call) => {
      const album = readableAlbum(call.me, call.id());
      return albumForView(album, sliceOf(photosIn(album), call.query), call.me, groupOf(call));
    });
    get(everywhere('/albums/for-edit/:id'), ({ me, id, query }) => {
      const album = ownAlbum(me, id());
      return albumForEdit(album, sliceOf(photosIn(album), query));
    });
    get(everywhere('/albums/:id/preview'), ({ me, id, query }) => viewerPage(photosIn(readableAlbum(me, id())), query));
    get(groupPaths('/allowed-list'), ({ me }) => groupChoices(groupsOf(me)));
    get(everywhere('/albums/:id/available-groups'), ({ me, id }) => groupChoices(groupsOf(me), ownAlbum(me, id())));
    may('CreateAlbums').post(everywhere('/albums'), albumWrite, createAlbum);
    // No right is named here because `updateAlbum` goes through `ownAlbum` itself.
    put(everywhere('/albums/:id'), albumWrite, updateAlbum);
    remove(everywhere('/albums/:id'), ({ me, id }) => {
      const album = ownAlbum(me, id());
      // The photos outlive the album, so they must lose its id before the album is dropped.
      // `photosIn` returns a new array, which stays whole while `leave` changes the photos.
      photosIn(album).forEach((photo) => leave(photo, album.id));
      return drop(albums, album.id);
    });
    remove(groupPaths('/:groupId/albums/:id/remove-group-relation'), (call) => {
      const groupId = groupOf(call);
      const album = readableAlbum(call.me, call.id());
      // This also refuses an album that is not in the group at all, since `mayTakeOut` looks for
      // the group in `groupIds` first.
      if (!mayTakeOut(call.me, album, groupId)) {
        throw new Failure(401, 'Only administrators of the group can take this album out.');
      }
      // Only the link to this group goes. With groups 5 and 17, taking it out of 5 leaves 17;
      // taking it out of its last group leaves an album of the portal alone.
      album.groupIds = album.groupIds.filter((id) => id !== groupId);
      return true;
    });

    for (const [name, belongs] of Object.entries(photoBoards)) {
      // A function rather than a list, so that photos and rights are read anew at each call. The
      // board and its viewer share it and therefore agree on the order.
      const board = (call: Call) => photosOfBoard(call.me, groupOf(call)).filter((photo) => belongs(call.me, photo));
      get(everywhere(`/photos/board/${name}`), (call) => ({
        photos: sliceOf(board(call), call.query).map(photoEntry),
      }));
      get(everywhere(`/photos/preview/${name}`), (call) => viewerPage(board(call), call.query));
    }
    get(everywhere('/photos/display-filters'), (call) =>
      boardsWithEntries(photoBoards, photosOfBoard(call.me, groupOf(call)), call.me),
    );
    get(everywhere('/photos/search'), (call) =>
      sliceOf(
        photosOfBoard(call.me, groupOf(call)).filter((photo) => tells(call.query['text'], photo.text, photo.name)),
        call.query,
      ).map(foundPhoto),
    );
    get(everywhere('/photos/:id'), ({ me, id }) => photoRecord(readablePhoto(me, id())));
    // Photos sent here belong to no album yet. The ids come back in the order of the uploads, so
    // the client can match them.
    may('CreateAlbums').post(everywhere('/photos'), list(photoUpload), (call) =>
      addPhotos(call.me, call.body, call.files, { groupId: groupOf(call), albumIds: [] }).map(({ id }) => id),
    );
    post(everywhere('/photos/delete'), list(number), ({ me, body }) => {
      // Unknown ids and photos that the member may not change are passed over without an error;
      // the answer names just those that were removed.
      const own = body.flatMap((id) => photos.get(id) ?? []).filter((photo) => mayChange(me, photo));
      own.forEach(removePhoto);
      return own.map(({ id }) => id);
    });
    post(everywhere('/photo-entity-relations/add-photo-to-albums/photo/:id'), list(number), ({ me, id, body }) =>
      addToAlbums(me, [id()], body),
    );
    post(
      everywhere('/photo-entity-relations/add-photos-to-albums'),
      record({ Item1: list(number), Item2: list(number) }),
      ({ me, body }) => addToAlbums(me, body.Item1, body.Item2),
    );
  },
} satisfies Feature;

function addToAlbums(me: Person, photoIds: readonly number[], albumIds: readonly number[]): boolean {
  // All target albums are checked before the first photo is touched, so one refused album stops
  // the whole request.
  mustAddTo(me, albumIds);
  // `map` runs through the ids before the loop begins, so an error from `readablePhoto` leaves the
  // photos as they were.
  for (const photo of photoIds.map((id) => readablePhoto(me, id))) {
    // The set keeps an album from being listed twice: a photo in album 3 that is added to 3 and 7
    // ends with 3 and 7.
    photo.albumIds = [...new Set([...photo.albumIds, ...albumIds])];
  }
  return true;
}

/** A longer page still begins where a page of five would. */
function viewerPage(photos: readonly Photo[], query: Call['query']) {
  // Pages count from 1. Page 3 with `perPage` 10 starts at (3 - 1) * 5 = 10 and holds the entries
  // at 10 to 19.
  const start = (Number(query['pageNumber'] ?? 1) - 1) * VIEWER_PAGE;
  const page = photos.slice(start, start + Number(query['perPage'] ?? VIEWER_PAGE));
  return { photosForView: page.map(photoRecord), totalCount: photos.length };
}

/** The numbers of the parts that hold anything. */
function boardsWithEntries<T>(boards: Choice<T>, entries: readonly T[], me: Person): number[] {
  // Numbers follow the order of the keys. A member who made no album but belongs to a group with
  // one gets 1 and 3; without entries the list is empty.
  return Object.values(boards).flatMap((belongs, index) =>
    entries.some((entry) => belongs(me, entry)) ? [index + 1] : [],
  );
}

/**
 * The space between the places keeps the last word of one from running into the first of the next.
 */
const tells = (text = '', ...places: readonly string[]): boolean => hasWords(places.join(' '), text);
