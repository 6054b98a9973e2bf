import type { CurrentUser } from '../../core/member/current-user';
import type { LocationRecord } from '../../shared/location/location-record';
import { BusinessStatus } from './business-status';

export interface BusinessCategory {
  id: number;
  name: string;
}

/** Who posted a business. */
export interface BusinessOwner {
  firstName: string;
  lastName: string;
  photoUrl: string | null;
  pronouns: string | null;
  jobTitle: string | null;
  companyName: string | null;
}

/** What a member sells or does, with an offer for the other members. */
export interface Business {
  id: number;
  name: string;
  descriptionHeader: string | null;
  /** Markup. */
  description: string | null;
  /** None once administrators have taken its category from the list. */
  category: BusinessCategory | null;
  /** A few words that stand on the picture. */
  offerHeadline: string | null;
  offerDescription: string | null;
  offerUrl: string | null;
  /** What the button to the offer says. */
  offerUrlText: string | null;
  phone: string | null;
  email: string | null;
  website: string | null;
  location: LocationRecord | null;
  logoUrl: string | null;
  /** The whole picture. */
  imageUrl: string | null;
  imageDto: { thumbUrl: string | null } | null;
  isPromoted: boolean;
  approvalStatus: BusinessStatus;
  createUserId: number;
  createdUser: BusinessOwner;
}

/** What the hub is searched for, as the back end expects it. */
export interface BusinessFilter {
  freeText: string | null;
  location: LocationRecord | null;
  pagination: { pageNumber: number; perPage: number };
}

/** A business as its form sends it, beside the pictures themselves. */
export interface BusinessForPost extends Pick<
  Business,
  | 'id'
  | 'name'
  | 'descriptionHeader'
  | 'description'
  | 'offerHeadline'
  | 'offerDescription'
  | 'offerUrl'
  | 'offerUrlText'
  | 'phone'
  | 'email'
  | 'website'
  | 'location'
> {
  categoryId: number;
  logo: { fileName: string } | null;
  image: { fileName: string } | null;
  /** The name of a stock picture; in a change also the address of the picture that stays. */
  imageUrl: string | null;
  toPromote: boolean;
  isLogoModified: boolean;
  isImageModified: boolean;
  /** The id of the member to whom the business belongs. */
  owner: number;
}

type Viewer = Pick<CurrentUser, 'id' | 'isSchoolAdmin'> | null | undefined;

/** Administrators and the owner edit and delete a business. */
export const isManagedBy = ({ createUserId }: Business, viewer: Viewer): boolean =>
  !!viewer && (viewer.isSchoolAdmin || viewer.id === createUserId);

/** What waits for approval is no business of other members. */
export const isVisibleTo = (business: Business, viewer: Viewer): boolean =>
  business.approvalStatus !== BusinessStatus.Pending || isManagedBy(business, viewer);

/** "Food - Lyon, France" */
export function captionOf(category: BusinessCategory | null, places: readonly (string | null | undefined)[]): string {
  return [category?.name, places.filter(Boolean).join(', ')].filter(Boolean).join(' - ');
}
