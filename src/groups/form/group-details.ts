import type { Group } from '../../core/groups/group';

/** Who a group is, as its administrators change it. */
export interface GroupDetails extends Group {
  website: string | null;
  /** Shown for a group without pictures of its own. */
  defaultLogoUrl: string;
  defaultBannerUrl: string;
}
