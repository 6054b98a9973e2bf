import type { FeedPhoto } from '../../feed/model/feed-item';
import type { FeedBasicUser } from '../../feed/model/feed-user';
import type { LocationRecord } from '../../shared/location/location-record';

/** An album as boards show it. */
export interface AlbumCard {
  id: number;
  name: string;
  /** The cover. */
  image: { thumbUrl: string } | null;
  photosCount: number;
  createDate: string;
  /** The groups that it is shown in. */
  baseGroups: readonly { name: string }[];
  canEdit: boolean;
  /** The member may take it out of the group on show. */
  canRemoveGroupRelation: boolean;
}

/** An album with one page of its photos. */
export interface AlbumForView {
  id: number;
  name: string;
  description: string;
  createDate: string | null;
  location: LocationRecord | null;
  taggedUsers: readonly FeedBasicUser[];
  canEdit: boolean;
  canAddPhotos: boolean;
  canRemoveGroupRelation: boolean;
  boardPhotos: { photos: readonly FeedPhoto[] };
}

/** A photo of an album that is being edited. */
export interface StoredPhoto {
  id: number;
  isAlbumCoverPhoto: boolean;
  text: string | null;
  taggedUsers: readonly FeedBasicUser[];
  photo: { originalUrl: string };
}

/** An album that is being edited, with one page of its photos. */
export interface AlbumForEdit {
  id: number;
  name: string;
  description: string;
  location: LocationRecord | null;
  taggedUsers: readonly FeedBasicUser[];
  canAddPhotos: boolean;
  isPublic: boolean;
  photos: readonly StoredPhoto[];
}

/** A group that an album can be shown in. */
export interface GroupChoice {
  id: number;
  name: string;
  isSelected: boolean;
}
