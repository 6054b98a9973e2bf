/*
 * Describes one mentoring relationship to one of its two members. The same stored relationship
 * gives two different records: the other person, their role and the direction of the request all
 * depend on who is looking.
 */
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { MentoringRoleEnum } from '../../../src/mentoring/model/mentoring-role.ts';
import type { MentoringRelationship } from '../../../src/mentoring/relationships/mentoring-relationship.ts';
import { RequestDirection } from '../../../src/mentoring/relationships/request-direction.ts';
import { PrivacySettingType } from '../../../src/profile/model/privacy-setting-type.ts';
import { userCard } from '../../community/cards.ts';
import type { Relationship } from '../../community/mentoring/relationships.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { admits } from '../../community/privacy.ts';

/** A relationship as one of the two sees it. */
export function relationshipFor(relationship: Relationship, me: Person): MentoringRelationship {
  const { mentorId, menteeId, askedById } = relationship;
  // The viewer has to be one of the two: whoever is not the mentee is taken for the mentor,
  // without a check.
  const isMentee = menteeId === me.id;
  const other = personById(isMentee ? mentorId : menteeId);
  // The role given is that of the other person, so a mentee reads Mentor here. The two display
  // flags ask whether the other person's privacy settings admit the viewer, not the reverse. Dates
  // that are not set yet are told as null.
  return {
    mentoringRelationshipId: relationship.id,
    requestStatus: relationship.status,
    requestDirection: directionFor(askedById, me),
    user: userCard(other),
    mentoringRole: isMentee ? MentoringRoleEnum.Mentor : MentoringRoleEnum.Mentee,
    mentoringTypeTranslationKey: TranslationKeyId[relationship.topic],
    requestMessage: relationship.requestMessage,
    declineMessage: relationship.declineMessage,
    requestDate: relationship.created.toISOString(),
    startDate: relationship.started?.toISOString() ?? null,
    endDate: relationship.ended?.toISOString() ?? null,
    canDisplayMessage: admits(other, me, PrivacySettingType.Messages),
    canDisplayGoogleCalendar: admits(other, me, PrivacySettingType.GoogleCalendar),
  };
}

function directionFor(askedById: number | null, me: Person): RequestDirection {
  // Without an asker the request came from neither side, so this case has to be settled before the
  // ids are compared.
  if (askedById === null) {
    return RequestDirection.Admin;
  }
  // If member 7 asked, member 7 sees Sent and the other one sees Received.
  return askedById === me.id ? RequestDirection.Sent : RequestDirection.Received;
}
