/*
 * Registers the routes for badges: administrators list, save, activate, delete, assign and export
 * them, and members hide their own or close the notice about new ones. Bodies pass through the
 * shapes above the routes before a handler sees them, and detailsOf reduces a saved badge to the
 * fields that may change. The state itself lives in badges.ts. After a badge is created, edited or
 * switched, awardBadge is called with its new state already in place.
 */
import { BadgeCriteriaType } from '../../../src/shared/badges/badge-criteria-type.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { flag, kindOf, list, number, optional, record, type Shape, text, words } from '../../server/shape.ts';
import { languages } from '../platform-settings/languages.ts';
import { featureSettings } from '../platform-settings/platform.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import { awardBadge, watchDeeds } from './awards.ts';
import {
  addBadge,
  badgeById,
  type BadgeDetails,
  badgeRecord,
  badges,
  badgesOf,
  endCelebration,
  giveBadge,
  holdersFile,
  showBadge,
  takeBadge,
} from './badges.ts';
import { texts } from './texts.ts';

/** Titles by language; the platform's own language needs one. */
const titles: Shape<Record<number, string>> = (value, name) => {
  const known = Object.entries(record({})(value, name)).map(([id, title]) => [id, text(50)(title, name).trim()]);
  // Titles that are blank after trimming are dropped, so sending spaces for a language removes its
  // title.
  const byLanguage = Object.fromEntries(known.filter(([, title]) => title)) as Record<number, string>;
  // The result is not used; the call is there for its check of the title in the default language.
  words()(byLanguage[languages.find(({ isDefault }) => isDefault)!.sharedLanguageId], name);
  return byLanguage;
};

const badgeForSave = record<BadgeDetails>({
  translations: titles,
  color: words(20),
  iconName: words(60),
  userTypeIds: optional(list(number)) as Shape<number[] | null>,
  badgeCriteria: optional(
    list(record({ type: kindOf<BadgeCriteriaType>(BadgeCriteriaType), value: optional(number) })),
  ) as Shape<BadgeDetails['badgeCriteria']>,
  isActivated: flag,
});

/**
 * Only these six fields get through, so an edit cannot touch id, number, holders or lost. A list
 * that was not sent becomes null and thereby clears the old one.
 */
const detailsOf = ({ translations, color, iconName, userTypeIds, badgeCriteria, isActivated }: BadgeDetails) => ({
  translations,
  color,
  iconName,
  userTypeIds: userTypeIds ?? null,
  badgeCriteria: badgeCriteria ?? null,
  isActivated,
});

/** The platform's badges, and who holds them. */
export default {
  texts,
  routes({ patch, admin, open }) {
    watchDeeds();

    admin.get('/badges', () => badges.map(badgeRecord));
    admin.get('/badges/:id', ({ params }) => badgeRecord(badgeById(params['id'])));
    admin.get('/badges/:id/csv', ({ params }) => holdersFile(badgeById(params['id'])));
    admin.post('/badges', badgeForSave, ({ body }) => {
      // A quota of 0 or none at all means no limit. With a quota of 3, the fourth badge is
      // refused.
      const quota = featureSettings.maxAllowedBadges ?? 0;
      if (quota > 0 && badges.length >= quota) {
        throw new Failure(400, `This platform has room for ${quota} badges.`);
      }
      const badge = addBadge(detailsOf(body));
      awardBadge(badge);
      return badgeRecord(badge);
    });
    admin.put('/badges/:id', badgeForSave, ({ params, body }) => {
      // Writes into the existing object, which keeps its holders and stays the same badge for the
      // lists that refer to it.
      const badge = Object.assign(badgeById(params['id']), detailsOf(body));
      awardBadge(badge);
      return badgeRecord(badge);
    });
    admin.patch('/badges/:id/activate', flag, ({ params, body }) => {
      const badge = badgeById(params['id']);
      badge.isActivated = body;
      awardBadge(badge);
      return true;
    });
    admin.delete('/badges/:id', ({ params }) => {
      // badgeById throws for an unknown id before splice runs; otherwise indexOf would give -1 and
      // splice would remove the last badge.
      badges.splice(badges.indexOf(badgeById(params['id'])), 1);
      return true;
    });

    admin.post('/user-badges/:id/assign-badge', list(number), ({ params, body }) =>
      giveBadge(badgeById(params['id']), body),
    );
    admin.post('/user-badges/:id/remove-users', list(number), ({ params, body }) =>
      takeBadge(badgeById(params['id']), body),
    );
    patch('/user-badges/disable-display-notification', ({ me }) => {
      endCelebration(me.id);
      return true;
    });
    patch('/user-badges/:id/visible', flag, ({ me, id, body }) => {
      // The id is the member's own combined number, not the badge's id: badge 3 of member 12 is
      // 12003. badgesOf also returns hidden badges, so one can be shown again, but leaves out
      // unearned and deactivated ones.
      if (!badgesOf(me).some((badge) => badge.id === id())) {
        throw new Failure(404, 'You do not have this badge.');
      }
      showBadge(id(), body);
      return true;
    });

    open.get('/global/badges/animations/landing.json', () => bare(confetti()));
  },
} satisfies Feature;
