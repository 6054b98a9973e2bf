/*
 * Deletes a group after settling the records that refer to it. Events, jobs and posts are handed
 * to their own delete functions along with the group's id, while albums, photos, folders and inner
 * groups are dealt with here. The group itself is dropped last.
 */
import { groups, type Group } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { drop } from '../../server/records.ts';
import { albums } from '../albums/albums.ts';
import { deleteEvent, events } from '../events/events.ts';
import { deletePost, feedOf, photos, removePhoto } from '../feed/posts.ts';
import { deleteJob, jobs } from '../jobs/jobs.ts';
import { folders } from '../resources/library.ts';

/** With a group goes what was only there. The groups inside it stay on their own. */
export function deleteGroup({ id }: Group, me: Person): void {
  const isHere = ({ groupIds }: { groupIds: readonly number[] }): boolean => groupIds.includes(id);
  const takeOut = (record: { groupIds: number[] }): boolean => {
    record.groupIds = record.groupIds.filter((groupId) => groupId !== id);
    return record.groupIds.length === 0;
  };
  events.filter(isHere).forEach((event) => deleteEvent(event, false, id));
  jobs.filter(isHere).forEach((job) => deleteJob(job, false, id));
  feedOf(me, id).forEach((post) => deletePost(post, false, id));
  [...photos.values()].filter((photo) => photo.groupId === id).forEach(removePhoto);
  // takeOut runs for each of these albums and is true when no group remains. With group 4 deleted,
  // an album in 4 and 9 stays in 9; one in 4 alone is dropped unless it is public.
  albums.filter(isHere).forEach((album) => takeOut(album) && !album.isPublic && drop(albums, album.id));
  folders.filter((folder) => folder.groupId === id).forEach((folder) => drop(folders, folder.id));
  groups.filter(({ parentId }) => parentId === id).forEach((part) => (part.parentId = null));
  drop(groups, id);
}
