/** What the back end gets of a photo; its file comes as a part of its own. */
export interface PhotoWrite {
  /** 0 for a new one. */
  id: number;
  text: string;
  taggedUserIds: readonly number[];
  isLegalDimensions: boolean;
}

export interface AlbumPhotoWrite extends PhotoWrite {
  isAlbumCoverPhoto: boolean;
}

/** What the back end gets of an album. */
export interface AlbumWrite {
  /** 0 for a new one. */
  id: number;
  name: string;
  description: string;
  location: object | null;
  groupIds: readonly number[];
  taggedUsers: readonly number[];
  canAddPhotos: boolean;
  /** Only albums of groups can be private. */
  isPublic: boolean | null;
  photos: readonly AlbumPhotoWrite[];
  /** Only of an album that is changed. */
  newPhotos?: readonly AlbumPhotoWrite[];
  deletedPhotoIds?: readonly number[];
}

/** The record as one part, and the files of its new photos, in their order. */
export function formOf(name: string, record: unknown, files: readonly File[]): FormData {
  const form = new FormData();
  form.append(name, JSON.stringify(record));
  files.forEach((file, index) => form.append(`files[${index}]`, file, file.name));
  return form;
}
