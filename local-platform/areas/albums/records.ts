/*
 * Turns stored albums and photos into the plain objects that answers carry. Dates become ISO
 * strings, ids of groups and people become small records, and rights are worked out for the asking
 * member. `coverOf` decides the cover for cards, search results and the edit form alike. The
 * functions for one album receive its photos already cut to a page.
 */
import { baseUser } from '../../community/cards.ts';
import { groupById, holdsIn } from '../../community/groups.ts';
import { findPerson } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { holds } from '../../community/rights.ts';
import type { Photo } from '../feed/posts.ts';
import { imageOf } from '../feed/records.ts';
import { type Album, mayAddTo, mayEdit, mayTakeOut, photosIn } from './albums.ts';

// How answers carry albums and their photos.

const people = (ids: readonly number[]) => ids.flatMap((id) => findPerson(id) ?? []).map(baseUser);

export const photoEntry = (photo: Photo) => ({ id: photo.id, image: imageOf(photo) });

/**
 * The chosen cover counts only while it is still in the album. If `coverId` is 12 and photo 12 has
 * left, the newest photo takes over; an empty album gives undefined.
 */
const coverOf = (album: Album): Photo | undefined => {
  const photos = photosIn(album);
  return photos.find(({ id }) => id === album.coverId) ?? photos[0];
};

/** `groupId` is the group whose board is asked for. */
export function albumCard(album: Album, me: Person, groupId: number) {
  const cover = coverOf(album);
  return {
    id: album.id,
    name: album.name,
    image: cover ? { thumbUrl: cover.thumbUrl } : null,
    photosCount: photosIn(album).length,
    createDate: album.created.toISOString(),
    baseGroups: album.groupIds.map(groupById).map(({ id, name }) => ({ id, name })),
    canEdit: mayEdit(me, album),
    canRemoveGroupRelation: groupId > 0 && mayTakeOut(me, album, groupId),
  };
}

export function albumForView(album: Album, photos: readonly Photo[], me: Person, groupId: number) {
  const { id, name, description, location, created, taggedIds } = album;
  const right = 'CreateAlbums';
  // Inside a group the right must hold in that group; in the portal the member's own right
  // decides. Adding photos needs this right as well as the album's consent.
  const mayPost = groupId ? holdsIn(groupById(groupId), me, right) : holds(me, right);
  return {
    id,
    name,
    description,
    location,
    createDate: created.toISOString(),
    taggedUsers: people(taggedIds),
    canEdit: mayEdit(me, album),
    canAddPhotos: mayPost && mayAddTo(me, album),
    canRemoveGroupRelation: groupId > 0 && mayTakeOut(me, album, groupId),
    boardPhotos: { photos: photos.map(photoEntry) },
  };
}

export function albumForEdit(album: Album, photos: readonly Photo[]) {
  const { id, name, description, location, taggedIds, canAddPhotos, isPublic } = album;
  // Looked up in the whole album, not in the page at hand, so a page without the cover marks none
  // of its photos.
  const coverId = coverOf(album)?.id;
  return {
    id,
    name,
    description,
    location,
    taggedUsers: people(taggedIds),
    canAddPhotos,
    isPublic,
    photos: photos.map((photo) => ({
      id: photo.id,
      isAlbumCoverPhoto: photo.id === coverId,
      text: photo.text,
      taggedUsers: people(photo.taggedIds),
      photo: { originalUrl: photo.originalUrl },
    })),
  };
}

export const foundAlbum = (album: Album) => ({
  id: album.id,
  text: album.name,
  image: { originalUrl: coverOf(album)?.originalUrl ?? '' },
  createDate: album.created.toISOString(),
});

/**
 * A photo without a text is listed by its file name.
 */
export const foundPhoto = ({ id, text, name, originalUrl, created }: Photo) => ({
  id,
  text: text || name,
  image: { originalUrl },
  createDate: created.toISOString(),
});
