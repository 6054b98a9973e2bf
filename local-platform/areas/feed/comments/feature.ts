import type { CommentForPost } from '../../../../src/feed/model/comment-for-post.ts';
import { FeedEntityType } from '../../../../src/feed/model/feed-enums.ts';
import { everywhere } from '../../../community/groups.ts';
import { knownPeople } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { groupOf, mustOwn } from '../../../community/rights.ts';
import { notify } from '../../notifications/notifications.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { addComment, commentById, nextId, pageOf, removeComment, type Comment } from '../posts.ts';
import { commentRecord } from '../records.ts';
import { checkedText, readablePhoto, readablePost } from '../rights.ts';

/** Comments and replies. */
export default {
  routes({ get, post, put, delete: remove }) {
    get(everywhere('/comments/:id'), ({ id }) => commentRecord(commentById(id())));
    post(everywhere('/comments'), (call) => commentRecord(newComment(call)));
    put(everywhere('/comments'), ({ me, body }: Call<CommentForPost>) => {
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

function newComment(call: Call<CommentForPost>): Comment {
  const { me, body } = call;
  groupOf(call);
  const { parentId, parentType } = body;
  const parent = parentOf(me, parentType, parentId);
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

function parentOf(me: Person, type: FeedEntityType, id: number): { authorId: number } {
  if (type === FeedEntityType.Comment) {
    return commentById(id);
  }
  return type === FeedEntityType.Photo ? readablePhoto(me, id) : readablePost(me, id);
}
