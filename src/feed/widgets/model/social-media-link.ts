import { SocialMediaType } from '../../../core/member/social-media-type';

/** An account of the community or group in a social network. */
export interface SocialMediaLink {
  type: SocialMediaType;
  link: string;
  /** Posts of this network can be shown in a page. */
  canDisplayWidget: boolean;
}

const displayableTypes = new Set([SocialMediaType.Facebook, SocialMediaType.Youtube, SocialMediaType.Twitter]);

export function toSocialMediaLink(type: SocialMediaType, link: string | null): SocialMediaLink {
  return { type, link: link ?? '', canDisplayWidget: displayableTypes.has(type) };
}
