import type { FeedEntityType } from './feed-enums';

/** A comment as its editor sends it; `id` is 0 for a new one. */
export interface CommentForPost {
  id: number;
  text: string;
  taggedUserIds: number[];
  parentId: number;
  parentType: FeedEntityType;
}
