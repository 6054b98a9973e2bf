/*
 * Checks and stores what members write about albums and their photos. `createAlbum` and
 * `updateAlbum` both let `contentOf` settle the groups and fields, then hand the files to
 * `addPhotos`, and touch the album itself only after both have passed. This order matters because
 * either can throw. Uploads and files are matched by position alone.
 */
import { groupById } from '../../community/groups.ts';
import { knownPeople } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { groupOf, mayChange, mustBelongTo } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { nextId as nextIn } from '../../server/records.ts';
import { flag, list, number, optional, record, text, whole, words } from '../../server/shape.ts';
import type { UploadedFile } from '../../server/uploads.ts';
import { addPhoto, nextId, type Photo, photoById, photos } from '../feed/posts.ts';
import { checkedText } from '../feed/rights.ts';
import { imageFrom } from '../feed/write-post.ts';
import { type Album, albums, ownAlbum } from './albums.ts';

const MOST_PHOTOS = 20;

export const photoUpload = record({ id: number, text: text(), taggedUserIds: list(number) });
export type PhotoUpload = ReturnType<typeof photoUpload>;

const albumPhoto = record({ id: number, text: text(), taggedUserIds: list(number), isAlbumCoverPhoto: flag });
type AlbumPhoto = ReturnType<typeof albumPhoto>;

/**
 * Shared by creating and updating: `photos` holds the new photos when an album is created but the
 * existing ones when it is updated, where new ones come in `newPhotos`.
 */
export const albumWrite = record({
  name: words(50),
  description: words(4000),
  location: optional(whole<{ formattedAddress?: string }>()),
  groupIds: list(number),
  taggedUsers: list(number),
  canAddPhotos: flag,
  isPublic: optional(flag),
  photos: list(albumPhoto),
  newPhotos: optional(list(albumPhoto)),
  deletedPhotoIds: optional(list(number)),
});
type AlbumWrite = ReturnType<typeof albumWrite>;

/** Photos without a post. Each comes with its own file, in the same order. */
export function addPhotos(
  me: Person,
  uploads: readonly PhotoUpload[],
  files: readonly UploadedFile[],
  place: Pick<Photo, 'groupId' | 'albumIds'>,
): Photo[] {
  // Without equal lengths a text would land on the wrong picture. Two empty lists pass, which lets
  // an update without new photos through.
  if (uploads.length !== files.length || files.some(({ type }) => !type.startsWith('image/'))) {
    throw new Failure(400, 'A picture is missing. Please choose it again.');
  }
  if (files.length > MOST_PHOTOS) {
    throw new Failure(400, 'These are too many photos at once.');
  }
  // Texts are checked before the first photo is stored, so a refused text leaves no half of the
  // upload behind.
  const texts = uploads.map((upload) => checkedText(upload.text, false));
  // Each photo is dated a millisecond before the previous one. Three uploads get now, now - 1 and
  // now - 2, and newest-first lists show them in the order sent.
  const now = Date.now();
  return uploads.map((upload, index) =>
    addPhoto({
      ...place,
      id: nextId(),
      postId: null,
      authorId: me.id,
      created: new Date(now - index),
      text: texts[index]!,
      taggedIds: knownPeople(upload.taggedUserIds),
      likedIds: new Set(),
      ...imageFrom(files[index]!),
    }),
  );
}

export function createAlbum(call: Call<AlbumWrite>): number {
  const { me, body, files } = call;
  if (body.photos.length === 0) {
    throw new Failure(400, 'An album begins with a photo.');
  }
  const content = contentOf(call);
  const album: Album = { ...content, id: nextIn(albums), authorId: me.id, created: new Date(), coverId: null };
  const added = addPhotos(me, body.photos, files, { groupId: album.groupIds[0] ?? 0, albumIds: [album.id] });
  // With no photo marked, `findIndex` gives -1, the lookup gives undefined and the cover stays
  // null, which means the newest photo.
  album.coverId = added[body.photos.findIndex(({ isAlbumCoverPhoto }) => isAlbumCoverPhoto)]?.id ?? null;
  // Added last, so a failed upload leaves no empty album.
  albums.push(album);
  return album.id;
}

export function updateAlbum(call: Call<AlbumWrite>): boolean {
  const { me, body, files } = call;
  const album = ownAlbum(me, call.id());
  const newPhotos = body.newPhotos ?? [];
  // The stored album is passed along so that its present groups need no new check and its
  // `isPublic` can be kept.
  const content = contentOf(call, album);
  const added = addPhotos(me, newPhotos, files, { groupId: content.groupIds[0] ?? 0, albumIds: [album.id] });
  Object.assign(album, content);
  // Photos removed in the meantime are skipped, as the form may be older than the library.
  for (const written of body.photos.filter(({ id }) => photos.has(id))) {
    describe(me, photoById(written.id), written);
  }
  for (const photo of (body.deletedPhotoIds ?? []).flatMap((id) => photos.get(id) ?? [])) {
    leave(photo, album.id);
  }
  // New photos get their real ids from `added` in place of those the client sent. Existing photos
  // come first, so if several are marked, the first of them wins.
  const cover = [...body.photos, ...newPhotos.map((entry, index) => ({ ...entry, id: added[index]!.id }))].find(
    ({ isAlbumCoverPhoto }) => isAlbumCoverPhoto,
  );
  // An update that marks no cover keeps the former one.
  album.coverId = cover?.id ?? album.coverId;
  return true;
}

/** The photo itself stays in the library. */
export function leave(photo: Photo, albumId: number): void {
  photo.albumIds = photo.albumIds.filter((id) => id !== albumId);
}

/** What others wrote about their photos stays theirs. */
function describe(me: Person, photo: Photo, written: AlbumPhoto): void {
  // Entries for photos of others are ignored without an error, so the rest of the form is still
  // saved.
  if (mayChange(me, photo)) {
    photo.text = checkedText(written.text, false);
    photo.taggedIds = knownPeople(written.taggedUserIds);
  }
}

function contentOf(call: Call<AlbumWrite>, stored?: Album): Omit<Album, 'id' | 'authorId' | 'created' | 'coverId'> {
  const { me, body } = call;
  const groupId = groupOf(call);
  // The group of the address comes first, and its first place also gives new photos their
  // `groupId`. Group 5 with 5 and 17 in the body gives 5 and 17; in the portal the 0 is filtered
  // out.
  const groupIds = [...new Set([groupId, ...body.groupIds])].filter(Boolean);
  // Only added groups are checked. An album in group 5 that is sent with 5 and 17 needs membership
  // in 17 alone, so an author who has left group 5 can still edit it.
  mustBelongTo(
    me,
    groupIds.filter((id) => !stored?.groupIds.includes(id)),
  );
  const place = body.location?.formattedAddress;
  return {
    name: body.name,
    description: body.description,
    location: place ? { ...body.location, formattedAddress: place } : null,
    taggedIds: knownPeople(body.taggedUsers),
    groupIds,
    canAddPhotos: body.canAddPhotos,
    // The portal does not ask: there an album keeps what its group decided.
    isPublic: body.isPublic ?? stored?.isPublic ?? true,
  };
}

/** Groups that an album can be shown in, with those that it is in already. */
export function groupChoices(mine: readonly { id: number; name: string }[], album?: Album) {
  const held = (album?.groupIds ?? []).map(groupById);
  // Keyed by id, so a group that is both the member's own and the album's appears once. Groups the
  // member is not in stay on offer if the album is there.
  const all = new Map([...mine, ...held].map(({ id, name }) => [id, { id, name }]));
  return [...all.values()].map((group) => ({ ...group, isSelected: album?.groupIds.includes(group.id) ?? false }));
}
