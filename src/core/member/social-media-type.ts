/** Kind of a member's link or contact. */
export enum SocialMediaType {
  Facebook = 1,
  Instagram = 2,
  Flickr = 3,
  Twitter = 4,
  Youtube = 5,
  Linkedin = 6,
  GooglePlus = 7,
  Skype = 8,
  FacebookMessenger = 9,
  Google = 10,
  CalendarApp = 11,
}

/** Names as shown; "CalendarApp" alone is a translation key. */
export const SocialMediaTypeNames: Readonly<Record<SocialMediaType, string>> = {
  [SocialMediaType.Facebook]: 'Facebook',
  [SocialMediaType.Instagram]: 'Instagram',
  [SocialMediaType.Flickr]: 'Flickr',
  [SocialMediaType.Twitter]: 'Twitter',
  [SocialMediaType.Youtube]: 'YouTube',
  [SocialMediaType.Linkedin]: 'LinkedIn',
  [SocialMediaType.GooglePlus]: 'Google Plus',
  [SocialMediaType.Skype]: 'Skype',
  [SocialMediaType.FacebookMessenger]: 'Facebook Messenger',
  [SocialMediaType.Google]: 'Google',
  [SocialMediaType.CalendarApp]: 'CalendarApp',
};
