import { canSee, groupById, isMemberOf } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { mayRead } from '../../community/rights.ts';
import { photos, placeOf, type Photo } from '../feed/posts.ts';

/** The photos of a group or, for 0, those that the member may see in the portal, newest first. */
export function photosOfBoard(me: Person, groupId: number): Photo[] {
  return [...photos.values()]
    .filter((photo) => {
      const place = placeOf(photo);
      return groupId
        ? place.groupIds.includes(groupId) && canSee(groupById(groupId), me)
        : photo.authorId === me.id || mayRead(me, place);
    })
    .sort((a, b) => b.created.getTime() - a.created.getTime() || b.id - a.id);
}

export const isOfGroupsOf = (me: Person, photo: Photo): boolean =>
  placeOf(photo).groupIds.some((id) => isMemberOf(groupById(id), me));
