import { canSee, groupById, isAdminOf } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { mayChange, mayRead } from '../../community/rights.ts';
import { found } from '../../server/records.ts';
import { Failure } from '../../server/answers.ts';
import { type Photo, photos } from '../feed/posts.ts';

/** An album; its photos name it in their `albumIds`. */
export interface Album {
  id: number;
  name: string;
  description: string;
  authorId: number;
  created: Date;
  location: { formattedAddress: string } | null;
  taggedIds: number[];
  /** None is an album of the portal alone. */
  groupIds: number[];
  /** Others may add photos. */
  canAddPhotos: boolean;
  /** Also seen outside its groups. */
  isPublic: boolean;
  /** Without one the newest photo stands on the cover. */
  coverId: number | null;
}

export const albums: Album[] = [];

export function photosIn({ id }: Album): Photo[] {
  return [...photos.values()]
    .filter(({ albumIds }) => albumIds.includes(id))
    .sort((a, b) => b.created.getTime() - a.created.getTime() || b.id - a.id);
}

export function readableAlbum(me: Person, id: number): Album {
  const album = found(albums, id);
  if (!maySee(me, album)) {
    throw new Failure(401, 'This album is for the members of its group.');
  }
  return album;
}

export function ownAlbum(me: Person, id: number): Album {
  const album = found(albums, id);
  if (!mayEdit(me, album)) {
    throw new Failure(401, 'Only its author can change this album.');
  }
  return album;
}

const maySee = (me: Person, album: Album): boolean => mayRead(me, album) || mayEdit(me, album);

export const mayEdit = (me: Person, album: Album): boolean => mayChange(me, album);

export const mayAddTo = (me: Person, album: Album): boolean => album.canAddPhotos || mayEdit(me, album);

export function mustAddTo(me: Person, albumIds: readonly number[]): void {
  if (!albumIds.every((id) => mayAddTo(me, readableAlbum(me, id)))) {
    throw new Failure(401, 'Only its author adds photos to this album.');
  }
}

/** Whoever runs the group or made the album can take it out of the group. */
export const mayTakeOut = (me: Person, album: Album, groupId: number): boolean =>
  album.groupIds.includes(groupId) && (mayEdit(me, album) || isAdminOf(groupById(groupId), me));

/** The albums of a group or, for 0, those that the member may see in the portal, newest first. */
export function albumsOf(me: Person, groupId: number): Album[] {
  const isShown = (album: Album): boolean =>
    groupId ? album.groupIds.includes(groupId) && canSee(groupById(groupId), me) : maySee(me, album);
  return albums.filter(isShown).sort((a, b) => b.created.getTime() - a.created.getTime());
}
