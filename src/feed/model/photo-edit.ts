import type { FeedEntityType } from './feed-enums';
import type { FeedComment, FeedItem, FeedPhotoImage } from './feed-item';
import type { FeedBasicUser, FeedUser } from './feed-user';

/** What a member may change of a photo. */
export interface PhotoEdit {
  id: number;
  text: string;
  taggedUsers: readonly FeedBasicUser[];
  canEdit: boolean;
  isAlbumCoverPhoto: boolean;
  photo: File | null;
  image: FeedPhotoImage | null;
}

/** An album that the member may add photos to. */
export interface AllowedAlbum {
  id: number;
  name: string;
}

/** A photo as the viewer shows it, with its own likes and comments. */
export interface PreviewPhoto {
  id: number;
  type: FeedEntityType.Photo;
  image: FeedPhotoImage;
  text: string;
  createDate: string | null;
  user: FeedUser;
  taggedUsers: readonly FeedBasicUser[];
  likedByUsers: readonly FeedBasicUser[];
  children: readonly FeedComment[];
  albumIds?: readonly number[];
  baseGroups?: FeedItem['baseGroups'];
}

/** One page of the viewer's photos. */
export interface PreviewPhotosPage {
  photosForView: PreviewPhoto[];
  totalCount: number;
}
