/*
 * Checks inserting, changing, deleting and counting on one shared tree of three comments: 2 with
 * its reply 5, and 1. The tests can share it because the functions return new nodes; `toBe` checks
 * that untouched ones stay the same objects.
 */
import { FeedEntityType } from './feed-enums';
import { type FeedComment, mapToConcreteCommentForView, mapToConcreteFeedItemForView } from './feed-item';
import { deleteChild, insertChild, numberOfComments, updateChild } from './feed-tree';

const comment = (id: number, parentId = 1, parentType = FeedEntityType.Post, children: FeedComment[] = []) =>
  mapToConcreteCommentForView({ id, parentId, parentType, text: `comment ${id}`, children });
const reply = (id: number, parentId: number) => comment(id, parentId, FeedEntityType.Comment);

// The post and its second comment share the number 1.
const post = mapToConcreteFeedItemForView({
  id: 1,
  children: [comment(2, 1, FeedEntityType.Post, [reply(5, 2)]), comment(1)],
});

describe('the tree of a post', () => {
  it('hangs a comment first under its parent, told by id and type', () => {
    expect(insertChild(post, comment(9)).children.map(({ id }) => id)).toEqual([9, 2, 1]);
    // Parent 1 of type Comment is the second comment, not the post, though both ids are 1.
    expect(insertChild(post, reply(9, 1)).children[1]!.children.map(({ id }) => id)).toEqual([9]);
    expect(insertChild(post, reply(9, 77))).toBe(post);
  });

  it('does not double a comment that is announced twice', () => {
    // Three comments and the new one make 4; the second insert filters out the first 9 before it
    // puts its own in front.
    expect(numberOfComments(insertChild(insertChild(post, comment(9)), comment(9)))).toBe(4);
  });

  it('replaces and removes at any depth, and leaves the rest as it was', () => {
    const edited = updateChild(post, reply(5, 2), (comment) => ({ ...comment, text: 'new' }));
    expect(edited.children[0]!.children[0]!.text).toBe('new');
    expect(edited.children[1]).toBe(post.children[1]);
    expect(numberOfComments(deleteChild(post, reply(5, 2)))).toBe(2);
    expect(deleteChild(post, comment(77))).toBe(post);
  });
});
