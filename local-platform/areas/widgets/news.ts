import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import type { DonateWidget } from '../../../src/feed/widgets/model/donate-widget.ts';
import type { NewsWidget } from '../../../src/feed/widgets/model/news-widget.ts';
import { picture } from '../../community/pictures/addresses.ts';

export const donation: DonateWidget = {
  header: 'Keep the library open late',
  subHeader: '412 members have given £18,240 of £25,000. Every ten pounds is an evening with the lights on.',
  link: 'giving.larkmoor.example/library',
  hasEmbedForm: false,
  embedFormHtml: '',
};

const news = (id: number, scene: string, title: string, description: string, linkText = ''): NewsWidget => ({
  id,
  image: { thumbUrl: picture(`${scene}/${id}/wide`), originalUrl: picture(`${scene}/${id}`), name: `${scene}.jpg` },
  title,
  description: `<p>${description}</p>`,
  linkText,
  linkUrl: linkText && `news.larkmoor.example/${id}`,
  disableButton: false,
});

/** By group; 0 is the portal. */
export const newsByGroup: Record<number, NewsWidget[]> = {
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
  ],
  11: [news(4, 'stage', 'Talks are online', 'All eleven talks of the autumn series can be watched again.')],
};

/** Accounts in social networks, by group. */
export const accountsByGroup: Record<number, { socialMediaCategoryType: SocialMediaType; urlLink: string }[]> = {
  0: [
    { socialMediaCategoryType: SocialMediaType.Facebook, urlLink: 'https://www.facebook.com/larkmoor' },
    { socialMediaCategoryType: SocialMediaType.Youtube, urlLink: 'https://www.youtube.com/larkmoor' },
    { socialMediaCategoryType: SocialMediaType.Instagram, urlLink: 'https://www.instagram.com/larkmoor' },
  ],
  5: [{ socialMediaCategoryType: SocialMediaType.Twitter, urlLink: 'https://twitter.com/larkmoor_rowing' }],
};
