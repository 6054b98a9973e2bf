import { UserOnlineStatus } from '../../../src/core/member/user-online-status.ts';
import { baseUser, userCard } from '../../community/cards.ts';
import { everywhere, groupById, membersOf } from '../../community/groups.ts';
import { members, onlineStatus } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { groupOf } from '../../community/rights.ts';
import { wallClock } from '../../community/time.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { bare } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { settings } from '../../server/settings.ts';
import { adminNewsRoutes, newsFor } from './admin-news.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { accountsByGroup, donation } from './news.ts';
import { texts } from './texts.ts';

const RECENT_DAYS = 30;

/** What stands between and beside the posts of a feed. */
export default {
  texts,
  routes(routes) {
    const { get, open } = routes;
    adminNewsRoutes(routes);
    get('/feed/widgets/donate', () => (donation.isActivate ? donation : null));
    get(everywhere('/widgets/news'), newsFor);
    get(everywhere('/widgets/social-media'), (call) => accountsByGroup[groupOf(call)] ?? []);

    get('/widgets/classmates', ({ me }) => {
      const classmates = members()
        .filter((person) => person.id !== me.id && graduationOf(person) === graduationOf(me))
        .sort(byJoining);
      return classmates.length === 0
        ? null
        : {
            users: classmates
              .slice(0, 12)
              .map((person) => ({ ...userCard(person), isWillingToHelp: person.id % 3 === 1 })),
            lastJoinedClassmate: wallClock(classmates[0]!.joined),
          };
    });
    get(everywhere('/widgets/recently-joined-users/:count'), (call) => {
      const groupId = groupOf(call);
      if (groupId ? groupById(groupId).hidesNewMembers : !horizontalSettings.enableRecentMembers) {
        return null;
      }
      const newest = peopleOf(call).sort(byJoining);
      const recent = newest.filter(({ joined }) => joined.getTime() > Date.now() - RECENT_DAYS * 86_400_000);
      return { totalCount: recent.length, items: recent.slice(0, call.id('count')).map(baseUser) };
    });
    get(['/widgets/online', '/groups/:groupId/widgets/online'], (call) =>
      peopleOf(call)
        .filter((person) => person.id !== call.me.id && onlineStatus(person) !== UserOnlineStatus.Offline)
        .sort((a, b) => onlineStatus(b) - onlineStatus(a))
        .slice(0, 12)
        .map((person) => ({ id: person.id, photoUrl: person.photoUrl, status: onlineStatus(person) })),
    );

    get('/widgets/youtube', ({ query }) => ({
      channelUrl: query['channelUrl'],
      perPage: Number(query['perPage']),
      prevPageToken: null,
      nextPageToken: null,
      videoUrls: [`${settings.url}/widgets/youtube/video`],
    }));
    open.get('/widgets/youtube/video', () => bare(videoPage, 'html'));
  },
} satisfies Feature;

const peopleOf = (call: Call): Person[] =>
  call.params['groupId'] ? membersOf(groupById(groupOf(call))) : [...members()];

const byJoining = (a: Person, b: Person): number => b.joined.getTime() - a.joined.getTime();

const graduationOf = ({ studies }: Person): number | undefined => studies[0]?.to;

const videoPage = `<!doctype html><title>Regatta</title>
<body style="margin:0;background:#000 url(${picture('lake/wide')}) center/cover;height:100vh;display:grid;place-items:center">
<button style="font-size:40px;border:0;border-radius:16px;padding:8px 28px" aria-label="Play">▶</button>`;
