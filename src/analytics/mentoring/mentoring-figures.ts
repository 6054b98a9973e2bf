import type { ChartSeries } from '../model/figures';
import type { RelationStatus } from './relation-status';

export interface MentoringOverviewData {
  /** Who is able to mentor. */
  totalUsersCount: number;
  /** Of them, in percent. */
  networkUsersWillingToMentorPercentage: number;
}

export interface MessagesSeries extends ChartSeries {
  avg?: number;
}

export interface MentoringFunnelData {
  numberOfUsersWillingToMentor: number;
  percentProceedReqSent: number;
  requestsSent: number;
  percentProceedActiveRelationships: number;
  activeRelationships: number;
}

/** The requests of a mentor or a mentee, and what became of them. */
export interface MentoringUserStats {
  photoUrl: string;
  userName: string;
  /** May be empty. */
  position: string;
  totalRequests: number;
  approvedRequests: number;
  approvedRequestsPercentage: number;
  deniedRequests: number;
  deniedRequestsPercentage: number;
  canceledRequests: number;
  canceledRequestsPercentage: number;
  completedMentorship: number;
  completedMentorshipPercentage: number;
  pendingRequests: number;
  pendingRequestsPercentage: number;
}

export interface RelationDescription {
  mentorName: string;
  menteeName: string;
  date: string;
  mentoringOption: string;
  status: RelationStatus;
}

/** How many could mentor or be mentored in an industry or a place, and how many do. */
export interface MentoringPotentialItem {
  description: string;
  numberOfPotential: number;
  numberOfUtilized: number;
  percentUtilized: number;
}
