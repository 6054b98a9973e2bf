import type { MentoringPartner } from '../relationships/mentoring-relationship';

/** A mentor whom the platform suggests. */
export interface MentorMatch extends MentoringPartner {
  /** In per cent. */
  matchValue: number;
}

export interface ClosestMentor extends MentoringPartner {
  location?: { lat: number; lng: number; formattedAddress: string } | null;
}

export interface TopCompanyItem {
  id: number;
  name: string;
  logoUrl: string | null;
  /** How many mentors work there. */
  employes: number;
}

/** A job function or an industry. */
export interface TopCategoryItem {
  categoryFieldId: number | null;
  categoryFieldItemId: number | null;
  value: string;
  mentorsCount: number;
}
