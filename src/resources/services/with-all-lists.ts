import { withLists } from '../../core/helpers/with-lists';
import type { Folder, Resource } from '../model/resource';

/** Completes what the back end sends: lists may be missing there. */
export const toFolder = (folder: Folder): Folder => withLists(folder, 'labels', 'whoCanView');
export const toResource = (resource: Resource): Resource => withLists(resource, 'labels', 'whoCanView');
