import type { ChartPoint } from '../model/figures';

/** Growth is in percent. */
export interface BusinessDirectoryOverview {
  numberOfBusinessPosts: number;
  growthBusinessPostsLastSevenDays: number;
  growthBusinessPostsLastFourteenDays: number;
  growthBusinessPostsLastThirtyDays: number;
  /** Members who have seen the directory's main page. */
  uniqueViewsAllTime: number;
  growthUniqueViewsLastSevenDays: number;
  growthUniqueViewsLastFourteenDays: number;
  growthUniqueViewsLastThirtyDays: number;
}

export interface ConversionFunnelStep {
  funnelGroup: string;
  numberOfUsers: number;
  percentFromTheTotal: number;
}

export interface BusinessPostMetric {
  businessID: number;
  businessName: string;
  category: string;
  /** The member who posted the business, and that member's affiliation. */
  createdBy: string;
  userTypeDesc: string;
  uniqueViewsOffer: number;
  offerClaims: number;
  privateMessageToUser: number;
  /** In percent. */
  conversionRate: number;
}

/** A kind of interaction with all businesses; each point belongs to one. */
export interface InteractionSeries {
  name: string;
  series: (ChartPoint & { groupId: string })[];
}
