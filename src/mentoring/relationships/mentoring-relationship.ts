import type { RequestStatus } from '../../profile/model/request-status';
import { MentoringRoleEnum } from '../model/mentoring-role';
import type { MentoringUserBase } from '../model/mentoring-user';
import { RequestDirection } from './request-direction';

/** The other member of a relationship. */
export interface MentoringPartner extends MentoringUserBase {
  jobTitle?: string | null;
  companyName?: string | null;
}

/** A request between the member and somebody else, and what became of it. */
export interface MentoringRelationship {
  mentoringRelationshipId: number;
  requestStatus: RequestStatus;
  requestDirection: RequestDirection;
  user: MentoringPartner;
  /** What the other member is or would become. */
  mentoringRole: MentoringRoleEnum;
  mentoringTypeTranslationKey: string;
  /** Markup. */
  requestMessage: string;
  declineMessage: string;
  requestDate: string;
  startDate: string | null;
  endDate: string | null;
  canDisplayMessage: boolean;
  canDisplayGoogleCalendar: boolean;
}

/** Whether the mentor asked, and not the mentee. */
export const isOffer = ({ requestDirection, mentoringRole }: MentoringRelationship): boolean =>
  requestDirection === (mentoringRole === MentoringRoleEnum.Mentor ? RequestDirection.Received : RequestDirection.Sent);
