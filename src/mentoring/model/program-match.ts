import type { RequestStatus } from '../../profile/model/request-status';
import type { MentoringUserBase } from './mentoring-user';

/** A mentor and a mentee who came together in a program. */
export interface MentoringProgramMatch {
  mentoringRelationshipId: number;
  mentor: MentoringUserBase;
  mentee: MentoringUserBase;
  mentoringRelationshipStatus: RequestStatus;
  /** Key of the kind of mentoring. */
  mentoringTypeTranslationKey: string;
  messagesCount: number;
  requestDate: string;
  startDate: string | null;
  /** Nothing while the relationship runs. */
  endDate: string | null;
}
