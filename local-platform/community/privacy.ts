/*
 * Decides whether one member may see or use something of another, first by the rights of their
 * affiliations and then by the owner's own privacy answer.
 */
import { PrivacySettingAnswerType } from '../../src/profile/model/privacy-setting-answer-type.ts';
import { PrivacySettingType } from '../../src/profile/model/privacy-setting-type.ts';
import { RequestStatus } from '../../src/profile/model/request-status.ts';
import { statusBetween } from './mentoring/relationships.ts';
import type { Person } from './person.ts';
import { isAllowed, reaches } from './rights.ts';

const contactDetails: readonly PrivacySettingType[] = [PrivacySettingType.Phone, PrivacySettingType.Email];

/** Whether a member lets the viewer see or use something. Members see all of themselves, administrators of everybody. */
export function admits(person: Person, viewer: Person, setting: PrivacySettingType): boolean {
  if (viewer.id === person.id || viewer.isSchoolAdmin) {
    return true;
  }
  // Contact details need two rights, the owner's to share and the viewer's to see. Messages need
  // only the viewer's, and other settings skip this step.
  const isKept = contactDetails.includes(setting)
    ? !isAllowed(person, 'ShareContactDetails') || !reaches(viewer, person, 'SeeContactDetails')
    : setting === PrivacySettingType.Messages && !reaches(viewer, person, 'CanMessage');
  if (isKept) {
    return false;
  }
  // A setting never answered counts as open to all. Any answer other than the two below refuses.
  const answer = person.privacy[setting] ?? PrivacySettingAnswerType.All;
  return answer === PrivacySettingAnswerType.MentoringRelationships
    ? statusBetween(person.id, viewer.id) === RequestStatus.Current
    : answer === PrivacySettingAnswerType.All;
}
