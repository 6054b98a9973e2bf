import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import type { Donation } from '../../../src/admin/settings/automatic-widgets/donation/donation.ts';
import type { NewsWidgetItemDto } from '../../../src/news/news-widget-item.ts';
import type { SocialMediaLinkItem } from '../../../src/shared/social-media-links/social-media-link-item.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { userTypes } from '../platform-settings/user-types.ts';

/** Administrators change it. */
export const donation: Donation = {
  id: 1,
  isActivate: true,
  header: 'Keep the library open late',
  subHeader: '412 members have given £18,240 of £25,000. Every ten pounds is an evening with the lights on.',
  link: 'giving.larkmoor.example/library',
  hasEmbedForm: false,
  embedFormHtml: '',
};

/** A piece of news as it is kept: written in several languages, for some affiliations. */
export interface NewsRecord extends NewsWidgetItemDto {
  isShow: boolean;
  disableButton: boolean;
}

/** The ids of the community's languages. */
const ENGLISH = 1;

const news = (id: number, scene: string, title: string, description: string, linkText = ''): NewsRecord => ({
  id,
  isShow: true,
  isVideoChat: false,
  disableButton: false,
  imageUrl: picture(`${scene}/${id}`),
  linkUrl: linkText && `news.larkmoor.example/${id}`,
  allowedUserTypes: userTypes.map((type) => type.id),
  widgetTranslations: { [ENGLISH]: { title, description: `<p>${description}</p>`, linkText } },
});

/** By group, in their order; 0 is the portal. */
export const newsByGroup: Record<number, NewsRecord[]> = {
  0: [
    news(
      1,
      'college',
      'The clock tower is right again',
      'After eleven years it strikes twelve at twelve. The pigeons have been informed. <a href="https://news.larkmoor.example/clock">How it was done</a>',
      'Read the story',
    ),
    news(2, 'choir', 'מקהלת לרקמור מחפשת טנורים', 'החזרות בימי שלישי בערב, והארוחה על חשבוננו.', 'פרטים נוספים'),
  ],
  5: [
    news(
      3,
      'lake',
      'New boats are on their way',
      'Two eights and a very small raft arrive in spring.',
      'Look at the plans',
    ),
    {
      ...news(
        5,
        'lake',
        'Talk on the water',
        'Tea, towels and technique: drop in whenever somebody is here.',
        'Join the call',
      ),
      imageUrl: null,
      isVideoChat: true,
    },
  ],
  11: [news(4, 'stage', 'Talks are online', 'All eleven talks of the autumn series can be watched again.')],
};

/** Accounts in social networks, by group. */
export const accountsByGroup: Record<number, SocialMediaLinkItem[]> = {
  0: [
    { id: 1, socialMediaCategoryType: SocialMediaType.Facebook, urlLink: 'https://www.facebook.com/larkmoor' },
    { id: 2, socialMediaCategoryType: SocialMediaType.Youtube, urlLink: 'https://www.youtube.com/larkmoor' },
    { id: 3, socialMediaCategoryType: SocialMediaType.Instagram, urlLink: 'https://www.instagram.com/larkmoor' },
  ],
  5: [{ id: 4, socialMediaCategoryType: SocialMediaType.Twitter, urlLink: 'https://twitter.com/larkmoor_rowing' }],
};
