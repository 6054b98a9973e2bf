import type { Label } from '../../core/labels/label';

/** What a folder holds; `Folder` itself marks a folder among the hits of a search. */
export enum ResourceType {
  Folder = 0,
  Resource = 1,
  Link = 2,
  Image = 3,
  File = 4,
}

export enum ResourcesSortType {
  Alphabetically = 1,
  MostRecent = 2,
}

/** A picture as the content server keeps it. */
export interface StoredImage {
  originalUrl: string;
  thumbUrl: string;
}

/** A file, a picture or a link in a folder. */
export interface Resource {
  id: number;
  folderId: number;
  name: string;
  description: string | null;
  type: ResourceType;
  /** Of a link. */
  url: string | null;
  /** What was uploaded. */
  file: { name: string; originalUrl: string } | null;
  /** The cover. */
  image: StoredImage | null;
  labels: Label[];
  /** Ids of the user types that see it. */
  whoCanView: number[];
  canEdit: boolean;
  createDate: string;
  updateDate: string | null;
}

export interface Folder {
  id: number;
  name: string;
  description: string | null;
  canEdit: boolean;
  /** Set on a cover that is made of a colour and an icon. */
  coverImageColor: string | null;
  coverImageIconName: string | null;
  image: StoredImage | null;
  createUserId: number | null;
  createUserName: string;
  createUserPhotoUrl: string;
  createDate: string;
  modifyDate: string | null;
  labels: Label[];
  totalCountOfResources: number;
  /** Ids of the user types that see it. */
  whoCanView: number[];
}

/** A folder, or a resource with the folder that holds it. */
export interface SearchResultEntry {
  resourceType: ResourceType;
  folderSearchResult: Folder;
  resourceSearchResult?: Resource | null;
}
