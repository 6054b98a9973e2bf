import { FeedEntityType } from '../model/feed-enums';

/** How the back end numbers what can be liked. */
const likedEntityTypes: Record<FeedEntityType, number> = {
  [FeedEntityType.Post]: 4,
  [FeedEntityType.Comment]: 5,
  [FeedEntityType.Photo]: 7,
};

export function likeBody(entityId: number, type: FeedEntityType): object {
  return { entityId, entityType: likedEntityTypes[type] };
}
