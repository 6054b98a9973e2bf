import { everywhere, groupPaths } from '../../../community/groups.ts';
import { knownPeople } from '../../../community/people.ts';
import { mustOwn } from '../../../community/rights.ts';
import type { Feature } from '../../../server/feature.ts';
import { albumsFor } from '../albums.ts';
import { photoById, removePhoto } from '../posts.ts';
import { photoRecord } from '../records.ts';
import { checkedText } from '../rights.ts';
import { list, number, record, text } from '../../../server/shape.ts';

/** Photos of posts: what members write about them, and the albums that they are put into. */
export default {
  routes({ get, post, put, delete: remove }) {
    get(everywhere('/albums/list'), ({ params }) => albumsFor(Number(params['groupId'] ?? 0)));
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
    post(everywhere('/photo-entity-relations/add-photo-to-albums/photo/:id'), list(number), ({ id, body }) =>
      addToAlbums([id()], body),
    );
    post(
      everywhere('/photo-entity-relations/add-photos-to-albums'),
      record({ Item1: list(number), Item2: list(number) }),
      ({ body }) => addToAlbums(body.Item1, body.Item2),
    );
  },
} satisfies Feature;

function addToAlbums(photoIds: readonly number[], albumIds: readonly number[]): boolean {
  for (const photo of photoIds.map(photoById)) {
    photo.albumIds = [...new Set([...photo.albumIds, ...albumIds])];
  }
  return true;
}
