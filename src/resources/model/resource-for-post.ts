import type { Label } from '../../core/labels/label';
import type { ResourceType } from './resource';

/** The JSON part with which a folder is written; a new picture for its cover is a part of its own. */
export interface FolderForPostDto {
  id: number;
  name: string;
  description: string | null;
  whoCanView: number[];
  isImageModified: boolean;
  /** Of a generic picture. */
  coverImageFileName?: string;
  coverImageColor: string | null;
  coverImageIconName: string | null;
  labels: Label[];
}

/** The JSON part with which a resource is written, beside its file and a new picture for its cover. */
export interface ResourceForPostDto {
  createDate: string;
  updateDate: null;
  canEdit: boolean;
  name: string;
  type: ResourceType;
  folderId: number;
  createUserId: null;
  file: null;
  url: string | null;
  description: string | null;
  labels: Label[];
  whoCanView: number[];
  /** Missing on a new one. */
  id?: number;
  coverImageFileName: string | null;
}
