import type { FeedEntityType } from './feed-enums';
import type { FeedComment } from './feed-item';

/** A post, a photo or a comment. */
interface Node {
  id: number;
  type: FeedEntityType;
  children: readonly FeedComment[];
}

type CommentKey = Pick<FeedComment, 'id' | 'type'>;

// Ids are unique within a type only, so nodes are always told apart by both.
const isSame = (a: Pick<Node, 'id' | 'type'>, b: Pick<Node, 'id' | 'type'>): boolean =>
  a.id === b.id && a.type === b.type;

/** Hangs a comment under its parent, first among its siblings. Without that parent the post stays as it is. */
export function insertChild<T extends Node>(node: T, comment: FeedComment): T {
  if (comment.parentId === node.id && comment.parentType === node.type) {
    return { ...node, children: [comment, ...node.children.filter((child) => !isSame(child, comment))] };
  }
  return withChildren(node, (children) => children.map((child) => insertChild(child, comment)));
}

/** Changes one comment, wherever it hangs. */
export function updateChild<T extends Node>(
  node: T,
  comment: CommentKey,
  change: (comment: FeedComment) => FeedComment,
): T {
  return withChildren(node, (children) =>
    children.map((child) => (isSame(child, comment) ? change(child) : updateChild(child, comment, change))),
  );
}

export function deleteChild<T extends Node>(node: T, comment: CommentKey): T {
  return withChildren(node, (children) =>
    children.filter((child) => !isSame(child, comment)).map((child) => deleteChild(child, comment)),
  );
}

/** All comments and replies below a post or comment. */
export function numberOfComments(node: Node): number {
  return node.children.reduce((count, child) => count + 1 + numberOfComments(child), 0);
}

/** Keeps the node itself when nothing below it changed, so that views of it have nothing to redraw. */
function withChildren<T extends Node>(node: T, change: (children: readonly FeedComment[]) => FeedComment[]): T {
  const children = change(node.children);
  const isUnchanged =
    children.length === node.children.length && children.every((child, index) => child === node.children[index]);
  return isUnchanged ? node : { ...node, children };
}
