import { everywhere, groupPaths } from '../../../community/groups.ts';
import { knownPeople } from '../../../community/people.ts';
import { mustOwn } from '../../../community/rights.ts';
import type { Feature } from '../../../server/feature.ts';
import { photoById, removePhoto } from '../posts.ts';
import { photoRecord } from '../records.ts';
import { checkedText } from '../rights.ts';
import { list, number, record, text } from '../../../server/shape.ts';

/** What members write about a photo, in a post or an album. */
export default {
  routes({ put, delete: remove }) {
    put(
      ['/photos', ...groupPaths('/:groupId/photos/:id')],
      record({ id: number, text: text(), taggedUserIds: list(number) }),
      ({ me, body }) => {
        const photo = photoById(body.id);
        mustOwn(me, photo);
        photo.text = checkedText(body.text, false);
        photo.taggedIds = knownPeople(body.taggedUserIds);
        return photoRecord(photo);
      },
    );
    remove(everywhere('/photos/:id'), ({ me, id }) => {
      const photo = photoById(id());
      mustOwn(me, photo);
      removePhoto(photo);
      return true;
    });
  },
} satisfies Feature;
