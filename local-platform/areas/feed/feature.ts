import { FeedEntityType } from '../../../src/feed/model/feed-enums.ts';
import { everywhere, groupById, groupPaths, isAdminOf } from '../../community/groups.ts';
import { groupOf, mustOwn } from '../../community/rights.ts';
import { fillAlbums } from '../albums/fill-albums.ts';
import { notify } from '../notifications/notifications.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { deletePost, feedOf, pageOf, photosOf, postById } from './posts.ts';
import { imageOf, photoRecord, postRecord } from './records.ts';
import { report, sendReport } from './report.ts';
import { readableComment, readablePhoto, readablePost } from './rights.ts';
import { tellStories } from './tell-stories.ts';
import { texts } from './texts.ts';
import { offerUploads, receiveUpload } from './videos.ts';
import { feedItemForPost, savePost } from './write-post.ts';
import { list, number, oneOf, record, words } from '../../server/shape.ts';

const PREVIEW_PAGE = 5;

tellStories();
fillAlbums();

/** Posts of the portal and of groups. */
export default {
  texts,
  routes({ get, post, put, delete: remove, open, outside }) {
    get(everywhere('/feed'), (call) => {
      const groupId = groupOf(call);
      return sliceOf(feedOf(call.me, groupId), call.query, 10).map((entry) => postRecord(entry, groupId));
    });
    get(everywhere('/feed/:id'), (call) => postRecord(readablePost(call.me, call.id()), groupOf(call)));
    post(everywhere('/feed'), feedItemForPost, (call) => postRecord(savePost(call), groupOf(call)));
    put(['/feed', ...groupPaths('/:groupId/feed/:id')], feedItemForPost, (call) =>
      postRecord(savePost(call), groupOf(call)),
    );
    remove(everywhere('/feed/:id'), (call) => {
      const entry = postById(call.id());
      mustOwn(call.me, entry);
      deletePost(entry, call.query['isDeleteAllGroups'] !== 'false', groupOf(call));
      return true;
    });

    put(everywhere('/feed/:id/pin'), (call) => {
      const groupId = groupOf(call);
      const entry = postById(call.id());
      if (groupId ? !isAdminOf(groupById(groupId), call.me) : !call.me.isSchoolAdmin || !entry.isPublic) {
        throw new Failure(401, 'Only administrators can pin posts.');
      }
      entry.pinned.delete(groupId);
      if (call.fields[''] === 'true') {
        entry.pinned.set(groupId, new Date());
      }
      return true;
    });

    // A longer page still begins where a page of five would.
    get(everywhere('/feed/:id/preview'), ({ me, id, query }) => {
      const list = photosOf(readablePost(me, id()).id);
      const start = (Number(query['pageNumber'] ?? 1) - 1) * PREVIEW_PAGE;
      const page = list.slice(start, start + Number(query['perPage'] ?? PREVIEW_PAGE));
      return { photosForView: page.map(photoRecord), totalCount: list.length };
    });
    get(everywhere('/feed/:id/photos-for-edit'), ({ me, id }) =>
      photosOf(readablePost(me, id()).id).map((photo) => ({ id: photo.id, image: imageOf(photo) })),
    );

    // Each for itself: in the feed of the portal, posts of initiatives are liked at the address for groups.
    for (const path of everywhere('/like')) {
      outside.post(path, record({ entityId: number, entityType: oneOf(4, 5, 7) }), toggleLike);
    }
    post('/File/presignedurl', list(words(300)), ({ body }) => offerUploads(body));
    open.put('/storage/:id', ({ params, body }: Call<Buffer>) => receiveUpload(params['id']!, body));
    post('/inappropriate/message', report, sendReport);
  },
} satisfies Feature;

const liked = { 4: FeedEntityType.Post, 5: FeedEntityType.Comment, 7: FeedEntityType.Photo } as const;

/** A second like takes the first one back. */
function toggleLike({
  me,
  body: { entityId, entityType },
}: Call<{ entityId: number; entityType: keyof typeof liked }>): boolean {
  const toggle = ({ likedIds }: { likedIds: Set<number> }): boolean => !likedIds.delete(me.id) && !!likedIds.add(me.id);
  const tell = (personId: number, translationKey: string, link: string): void => {
    if (personId !== me.id) {
      notify(personId, { translationKey, notificationsSettingType: 102, from: me, link });
    }
  };
  switch (liked[entityType]) {
    case FeedEntityType.Post: {
      const entry = readablePost(me, entityId);
      if (toggle(entry)) {
        tell(entry.authorId, 'notification_LikedYourPost', `/feed/${entityId}`);
      }
      return true;
    }
    case FeedEntityType.Comment: {
      const comment = readableComment(me, entityId);
      if (toggle(comment)) {
        tell(comment.authorId, 'notification_LikedYourComment', pageOf(comment));
      }
      return true;
    }
    case FeedEntityType.Photo:
      toggle(readablePhoto(me, entityId));
      return true;
  }
}
