/*
 * Serves a member's own mentoring: their relationships, the answers to requests, the lists of the
 * landing page and a widget about gaps in the profile. Listing and changing work on the shared
 * relationships, while the landing page lists come from mentors.ts and are computed on each
 * request. Each handler acts for the signed-in member, who is passed on as me wherever the result
 * depends on the viewer.
 */
import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { changeRelationship, relationships } from '../../community/mentoring/relationships.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { kindOf, optional, record, text } from '../../server/shape.ts';
import { fieldIds } from '../category-fields/fields.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import { closestMentors, suggestedMentors, topCompanies, topItems } from './mentors.ts';
import { relationshipFor } from './told-relationship.ts';
import { texts } from './texts.ts';

const change = record({
  requestStatus: kindOf<RequestStatus>(RequestStatus),
  declineMessage: optional(text()),
});

/** The member's own mentoring: finding mentors, requests and what becomes of them. */
export default {
  texts,
  routes({ get, put, open }) {
    // Covers both roles and all statuses, the newest request first, each told from the member's
    // own side.
    get('/mentoring-relations', ({ me }) =>
      relationships
        .filter(({ mentorId, menteeId }) => [mentorId, menteeId].includes(me.id))
        .toSorted((a, b) => b.created.getTime() - a.created.getTime())
        .map((relationship) => relationshipFor(relationship, me)),
    );
    put('/mentoring-relations/:id', change, ({ me, id, body }) => {
      const relationship = found(relationships, id());
      // Has to come before the change, so that a member who is neither mentor nor mentee can't
      // alter the relationship by its id.
      if (![relationship.mentorId, relationship.menteeId].includes(me.id)) {
        throw new Failure(401, 'This is between two other members.');
      }
      // The member is passed along with the new status. A message of null becomes undefined, so
      // both mean that there is none.
      changeRelationship(relationship, me, body.requestStatus, body.declineMessage ?? undefined);
      return true;
    });

    get('/mentoring-landing-page/mentors-matches', ({ me }) => suggestedMentors(me));
    get('/mentoring-landing-page/closest-mentors', ({ me }) => closestMentors(me));
    get('/mentoring-landing-page/top-companies', () => topCompanies());
    // The language only picks the titles; which options are listed depends on the mentors alone.
    get('/mentoring-landing-page/top-industries', ({ languageId }) => topItems(fieldIds.industry, languageId));
    get('/mentoring-landing-page/top-job-functions', ({ languageId }) => topItems(fieldIds.jobFunction, languageId));

    get('/widgets/volunteer-social', ({ me }) => {
      // Looks for the type of link only, not at what the link contains.
      const hasLink = (type: SocialMediaType): boolean =>
        me.links.some(({ socialMediaCategoryType }) => socialMediaCategoryType === type);
      // The flags tell what is missing, so true means there is still something to add. Google is
      // judged by the login providers, whereas Skype and Facebook are judged by the links in the
      // profile.
      return {
        isSkypeMissing: !hasLink(SocialMediaType.Skype),
        isGoogleMissing: !me.loginProviders.includes('Google'),
        isFacebookMissing: !hasLink(SocialMediaType.FacebookMessenger),
        isVolunteerMissing: me.offerIds.length === 0,
      };
    });

    open.get('/global/mentoring/animations/milestone-completed.json', () => bare(confetti()));
  },
} satisfies Feature;
