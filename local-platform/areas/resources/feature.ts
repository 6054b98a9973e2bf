/*
 * Serves folders and their resources, for the portal as well as for single groups, from the list
 * kept in library.ts. A request first narrows that list to the folders of its group that the
 * member may see; changes then also ask for the right to edit. Stored records are turned into
 * answers by `folderRecord` and `resourceRecord`, which replace the author's id by what the asking
 * member may do. What is sent takes the opposite way through `writtenFolder` and
 * `writtenResource`, which serve both creating and changing.
 */
import { LabelRelatedEntityType } from '../../../src/core/labels/label.ts';
import type { FolderForPostDto, ResourceForPostDto } from '../../../src/resources/model/resource-for-post.ts';
import {
  type Folder,
  type Resource,
  ResourcesSortType,
  ResourceType,
  type SearchResultEntry,
} from '../../../src/resources/model/resource.ts';
import { everywhere, groupById, isAdminOf } from '../../community/groups.ts';
import { storeLabels } from '../../community/labels.ts';
import { fullName, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { drawScene } from '../../community/pictures/draw.ts';
import { groupOf, mayChange } from '../../community/rights.ts';
import { matches } from '../../community/search.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { drop, found, nextId } from '../../server/records.ts';
import { settings } from '../../server/settings.ts';
import { flag, kindOf, list, number, optional, record, text, whole, words, type Shape } from '../../server/shape.ts';
import { storeFile, storePicture } from '../../server/uploads.ts';
import { genericCovers } from './generic-covers.ts';
import { allResources, folders, type KeptFolder, type KeptResource, pictureOf } from './library.ts';
import { texts } from './texts.ts';

const folderForPost = record({
  name: words(100),
  description: optional(text(255)),
  whoCanView: list(number),
  isImageModified: flag,
  labels: list(whole()),
}) as unknown as Shape<FolderForPostDto>;

const resourceForPost = record({
  name: words(50),
  description: optional(text(255)),
  type: kindOf(ResourceType),
  url: optional(text(2000)),
  whoCanView: list(number),
  labels: list(whole()),
}) as unknown as Shape<ResourceForPostDto>;

/** The library of the portal, and one for each group: folders with files, pictures and links. */
export default {
  texts,
  routes({ get, may, put, delete: remove, open }) {
    // Creating is bound to this right. Changing and removing use the plain `put` and `remove` and
    // are decided for each record by `ownFolder` and `ownResource`.
    const { post } = may('CreateResources');

    // The covers are drawn as SVG, also those whose name ends in ".jpg", so the content type is
    // fixed.
    open.get('/global/folder/:name', ({ params }) => bare(drawScene(genericCovers[params['name']!]!), 'image/svg+xml'));

    get(everywhere('/folders/search'), (call) => {
      // The page number arrives one lower than `sliceOf` gets it: 0 is handed on as "1".
      const page = { ...call.query, pageNumber: String(Number(call.query['pageNumber']) + 1) };
      return sliceOf(search(call), page, 10);
    });
    get(everywhere('/folders/for-edit/:folderId'), (call) => folderRecord(folderIn(call), call.me));
    get(everywhere('/folders/:sortType'), (call) => {
      const shown = sorted(foldersOf(call), call.id('sortType'));
      // The total is taken before the cut: of 30 matching folders, a page has 12 and the total
      // says 30.
      return {
        folders: sliceOf(shown, call.query, 12).map((folder) => folderRecord(folder, call.me)),
        totalCount: shown.length,
      };
    });
    post(everywhere('/folders'), folderForPost, (call) => {
      const now = new Date().toISOString();
      const folder: KeptFolder = {
        ...writtenFolder(call, null),
        id: nextId(folders),
        groupId: groupOf(call),
        authorId: call.me.id,
        createDate: now,
        modifyDate: now,
        resources: [],
      };
      // Put in front, so among folders with equal sort keys the newest comes first.
      folders.unshift(folder);
      return folder.id;
    });
    put(everywhere('/folders/:folderId'), folderForPost, (call) => {
      const folder = ownFolder(call);
      // The stored object is changed in place. Id, group, author, creation date and resources
      // survive because `writtenFolder` does not return them; adding one of them there would
      // overwrite it here.
      Object.assign(folder, writtenFolder(call, folder), { modifyDate: new Date().toISOString() });
      return true;
    });
    // The resources live inside the folder and go with it.
    remove(everywhere('/folders/:folderId'), (call) => drop(folders, ownFolder(call).id));

    get(everywhere('/folders/:folderId/preview'), (call) => ({ resources: resourcesIn(call).resources }));
    get(everywhere('/folders/:folderId/resources'), resourcesIn);
    get(everywhere('/folders/:folderId/resources/for-edit/:resourceId'), (call) =>
      resourceRecord(ownResource(call), call),
    );
    post(everywhere('/folders/:folderId/resources'), resourceForPost, (call) => {
      const folder = folderIn(call);
      const now = new Date().toISOString();
      // Counted over all folders, so that an id is not used again in another folder.
      const id = nextId(allResources());
      folder.resources.unshift({
        ...writtenResource(call, null),
        id,
        folderId: folder.id,
        authorId: call.me.id,
        createDate: now,
        updateDate: null,
      });
      // A new resource counts as a change of its folder, which moves up when sorted by date.
      // Changing or removing a resource does not touch this date.
      folder.modifyDate = now;
      return true;
    });
    put(everywhere('/folders/:folderId/resources/:resourceId'), resourceForPost, (call) => {
      const resource = ownResource(call);
      Object.assign(resource, writtenResource(call, resource), { updateDate: new Date().toISOString() });
      return resourceRecord(resource, call);
    });
    remove(everywhere('/folders/:folderId/resources/:resourceId'), (call) =>
      drop(folderIn(call).resources, ownResource(call).id),
    );
  },
} satisfies Feature;

/** Of the user types that may see it, or its author, or an administrator. */
function isFor(record: { whoCanView: number[]; authorId: number }, me: Person): boolean {
  // With an empty `whoCanView` just those remain whom `mayChange` lets through.
  return mayChange(me, record) || record.whoCanView.some((id) => me.userTypeIds.includes(id));
}

/**
 * Group 0 is the portal and has no group to look up, so the test for group administrators is
 * skipped there.
 */
function mayEdit(record: { authorId: number }, groupId: number, me: Person): boolean {
  return mayChange(me, record) || (groupId > 0 && isAdminOf(groupById(groupId), me));
}

function foldersOf(call: Call): KeptFolder[] {
  const { searchText, labelId } = call.query;
  return folders.filter(
    (folder) =>
      folder.groupId === groupOf(call) &&
      isFor(folder, call.me) &&
      matches(folder.name, searchText ?? '') &&
      hasLabel(folder, labelId),
  );
}

/**
 * Without a label, or with an empty one, everything passes. The id comes from the query as text,
 * hence the conversion.
 */
const hasLabel = ({ labels }: Pick<Folder, 'labels'>, labelId: string | undefined): boolean =>
  !labelId || labels.some(({ id }) => id === Number(labelId));

function search(call: Call): SearchResultEntry[] {
  const { searchText, labelId } = call.query;
  // The folder has to be visible, but its name and labels need not match: a file "Rota" is found
  // in a folder "Evening shifts". Folders that match themselves come first in the result.
  const inFolders = folders
    .filter((folder) => folder.groupId === groupOf(call) && isFor(folder, call.me))
    .flatMap((folder) =>
      folder.resources
        .filter((resource) => isFor(resource, call.me) && matches(resource.name, searchText ?? ''))
        .filter((resource) => hasLabel(resource, labelId))
        .map((resource) => ({
          resourceType: resource.type,
          folderSearchResult: folderRecord(folder, call.me),
          resourceSearchResult: resourceRecord(resource, call),
          resourceTypeFileLink: resource.type,
        })),
    );
  return [
    ...foldersOf(call).map((folder) => ({
      resourceType: ResourceType.Folder,
      folderSearchResult: folderRecord(folder, call.me),
    })),
    ...inFolders,
  ];
}

/**
 * What folders and resources share for sorting: folders carry `modifyDate`, resources
 * `updateDate`, which is null until the first change.
 */
interface Sortable {
  name: string;
  createDate: string;
  modifyDate?: string | null;
  updateDate?: string | null;
}

function sorted<T extends Sortable>(records: readonly T[], sortType: ResourcesSortType): T[] {
  // The dates written in this file are ISO texts in UTC, so comparing them as text puts them in
  // order of time. A resource that was never changed falls back to its creation date.
  const changed = ({ modifyDate, updateDate, createDate }: T): string => modifyDate ?? updateDate ?? createDate;
  // Sorts a copy, since callers may pass a stored list. Anything but the alphabetical type, even
  // NaN from a missing parameter, gives newest first.
  return [...records].sort((a, b) =>
    sortType === ResourcesSortType.Alphabetically ? a.name.localeCompare(b.name) : changed(b).localeCompare(changed(a)),
  );
}

/**
 * The gate for requests that name a folder. One that belongs to another group or is hidden from
 * the member is reported as gone, not as forbidden.
 */
function folderIn(call: Call): KeptFolder {
  const folder = found(folders, call.id('folderId'));
  if (folder.groupId !== groupOf(call) || !isFor(folder, call.me)) {
    throw new Failure(404, 'This folder does not exist any more.');
  }
  return folder;
}

/** One page of what the member sees of the folder. */
function resourcesIn(call: Call): { resources: Resource[]; totalCount: number } {
  const { query, me } = call;
  const shown = folderIn(call).resources.filter(
    (resource) => isFor(resource, me) && matches(resource.name, query['searchText'] ?? ''),
  );
  // Sorted before it is cut, otherwise each page would be in order only within itself.
  const page = sliceOf(sorted(shown, Number(query['sortType'])), query, 12);
  return { resources: page.map((resource) => resourceRecord(resource, call)), totalCount: shown.length };
}

function ownFolder(call: Call): KeptFolder {
  const folder = folderIn(call);
  if (!mayEdit(folder, folder.groupId, call.me)) {
    throw new Failure(401, 'Only the author can change this.');
  }
  return folder;
}

function ownResource(call: Call): KeptResource {
  // Being the author of the folder is not enough: the resource is tested with its own author.
  const { resources, groupId } = folderIn(call);
  const resource = found(resources, call.id('resourceId'));
  if (!mayEdit(resource, groupId, call.me)) {
    throw new Failure(401, 'Only the author can change this.');
  }
  return resource;
}

/**
 * Takes the author, the group and the resources out, so that the stored list does not leave with
 * the folder. The count depends on who asks: with five resources, two of them hidden from the
 * member, it is 3.
 */
function folderRecord({ authorId, groupId, resources, ...folder }: KeptFolder, me: Person): Folder {
  const author = personById(authorId);
  return {
    ...folder,
    canEdit: mayEdit({ authorId }, groupId, me),
    createUserId: author.id,
    createUserName: fullName(author),
    createUserPhotoUrl: author.photoUrl,
    totalCountOfResources: resources.filter((resource) => isFor(resource, me)).length,
  };
}

function resourceRecord({ authorId, ...resource }: KeptResource, call: Call): Resource {
  // The group of the request can stand for that of the folder because the callers have already
  // matched the two.
  return { ...resource, canEdit: mayEdit({ authorId }, groupOf(call), call.me) };
}

/**
 * Leads to the open route above that draws the covers.
 */
const genericPicture = (name: string): string => `${settings.url}/global/folder/${name}`;

function coverIn({ files }: Call, fileName: string | null | undefined, stored: KeptFolder['image']) {
  const upload = files.find(({ field }) => field === 'coverimage');
  // A new upload wins, then a chosen ready-made cover, then what was stored.
  return upload ? pictureOf(storePicture(upload)) : fileName ? pictureOf(genericPicture(fileName)) : stored;
}

function writtenFolder(call: Call<FolderForPostDto>, stored: KeptFolder | null) {
  const { name, description, whoCanView, labels, coverImageColor, coverImageIconName, coverImageFileName } = call.body;
  // Marked as modified, the old picture is not carried over: with neither an upload nor a file
  // name the folder ends up without one. Unmarked, it stays unless something new is sent.
  const kept = call.body.isImageModified ? null : stored?.image;
  return {
    name,
    description,
    whoCanView,
    coverImageColor,
    coverImageIconName,
    image: coverIn(call, coverImageFileName, kept ?? null),
    labels: storeLabels(labels, LabelRelatedEntityType.Folders, groupOf(call) || null),
  };
}

function writtenResource(call: Call<ResourceForPostDto>, stored: KeptResource | null) {
  const { name, description, type, url, whoCanView, labels, coverImageFileName } = call.body;
  const upload = call.files.find(({ field }) => field === 'fileupload');
  // A change without an upload keeps the stored file, so a name can be edited without sending the
  // file again.
  const file = upload ? { name: upload.name, originalUrl: storeFile(upload) } : (stored?.file ?? null);
  const isPicture = upload ? upload.type.startsWith('image/') : stored?.type === ResourceType.Image;
  const isLink = type === ResourceType.Link;
  const cover = coverIn(call, coverImageFileName, stored?.image ?? null);
  // The type that was sent counts only for links. Otherwise the upload decides, or without one the
  // stored type: a PNG sent as File is kept as Image. A link has a url and no file, the others a
  // file and no url.
  return {
    name,
    description,
    whoCanView,
    type: isLink ? type : isPicture ? ResourceType.Image : ResourceType.File,
    url: isLink ? url! : null,
    file: isLink ? null : file,
    // A picture is its own cover.
    image: cover ?? (isPicture && !isLink && file ? pictureOf(file.originalUrl) : null),
    labels: storeLabels(labels, LabelRelatedEntityType.Resources, groupOf(call) || null),
  };
}
