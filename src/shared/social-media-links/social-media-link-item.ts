import type { SocialMediaType } from '../../core/member/social-media-type';

/** A page of the community, or of a group, in a social network. */
export interface SocialMediaLinkItem {
  /** 0 while it is not stored. */
  id: number;
  socialMediaCategoryType: SocialMediaType;
  urlLink: string;
}
