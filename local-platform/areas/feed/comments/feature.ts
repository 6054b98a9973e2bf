import type { CommentForPost } from '../../../../src/feed/model/comment-for-post.ts';
import { FeedEntityType } from '../../../../src/feed/model/feed-enums.ts';
import { everywhere } from '../../../community/groups.ts';
import { knownPeople } from '../../../community/people.ts';
import { mustOwn } from '../../../community/rights.ts';
import { notify } from '../../notifications/notifications.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { addComment, commentById, nextId, pageOf, removeComment, type Comment } from '../posts.ts';
import { commentRecord } from '../records.ts';
import { checkedText, readableComment, readableParent } from '../rights.ts';
import { kindOf, list, number, record, text, type Shape } from '../../../server/shape.ts';

/**
 * Comments and replies. The portal shows what groups wrote for everybody, and comments on it come below the address of
 * the group, whoever writes them.
 */
export default {
  routes({ outside: { get, post, put, delete: remove } }) {
    get(everywhere('/comments/:id'), ({ me, id }) => commentRecord(readableComment(me, id())));
    // Each for itself: in the feed of the portal, comments on posts of initiatives come to the address for groups.
    for (const path of everywhere('/comments')) {
      post(path, commentForPost, (call) => commentRecord(newComment(call)));
    }
    put(everywhere('/comments'), commentForPost, ({ me, body }) => {
      const comment = commentById(body.id);
      mustOwn(me, comment);
      const taggedIds = knownPeople(body.taggedUserIds);
      return commentRecord(Object.assign(comment, { text: checkedText(body.text), taggedIds }));
    });
    remove(everywhere('/comments/:id'), ({ me, id }) => {
      const comment = commentById(id());
      mustOwn(me, comment);
      removeComment(comment);
      return true;
    });
  },
} satisfies Feature;

const commentForPost: Shape<CommentForPost> = record({
  id: number,
  text: text(),
  taggedUserIds: list(number),
  parentId: number,
  parentType: kindOf<FeedEntityType>(FeedEntityType),
});

function newComment(call: Call<CommentForPost>): Comment {
  const { me, body } = call;
  const { parentId, parentType } = body;
  const parent = readableParent(me, parentType, parentId);
  const comment = addComment({
    id: nextId(),
    parentId,
    parentType,
    authorId: me.id,
    text: checkedText(body.text),
    created: new Date(),
    taggedIds: knownPeople(body.taggedUserIds),
    likedIds: new Set(),
  });
  const news = { notificationsSettingType: 102, from: me, link: pageOf(comment) };
  for (const personId of new Set([parent.authorId, ...comment.taggedIds])) {
    if (personId !== me.id) {
      const isTagged = comment.taggedIds.includes(personId);
      notify(personId, {
        ...news,
        translationKey: isTagged ? 'notification_TaggedYouInAPost' : 'notification_CommentedOnYourPost',
      });
    }
  }
  return comment;
}
