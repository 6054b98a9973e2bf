import type { Label } from '../labels/label';

export enum GroupPrivacyType {
  Open = 0,
  Closed = 1,
}

export enum GroupPrivacyInviteType {
  Automatically = 0,
  Invitation = 1,
}

export enum GroupAccessType {
  Full = 0,
  Limited = 1,
}

export enum GroupType {
  Regular = 0,
  Premium = 1,
  Volunteers = 2,
}

export enum GroupMemberStatus {
  Pending = 0,
  Approved = 1,
  Denied = 2,
}

/** A group as lists and group pages know it; `id` is 0 until it is stored. */
export interface Group {
  id: number;
  name: string;
  description: string;
  logoUrl: string;
  bannerUrl: string;
  /** Spelled so by the back end. */
  isPremeium?: boolean;
  membersCount?: number;
  isGroupMember?: boolean;
  labels?: Label[];
}

export interface GroupSettings {
  groupPrivacyType: GroupPrivacyType;
  groupPrivacyInviteType: GroupPrivacyInviteType | null;
  groupAccessType: GroupAccessType;
  groupType: GroupType;
  groupLabels: Label[];
  socialMediaLinks: unknown[];
}

/** A person with company and job. */
export interface UserWithCompany {
  id: number;
  photoUrl: string;
  firstName: string;
  lastName: string;
  companyName?: string;
  jobTitle?: string;
}

/** Company and job in one line, or whichever of them is known. */
export function fullCompanyTitle({ companyName, jobTitle }: UserWithCompany): string {
  return [companyName, jobTitle].filter(Boolean).join(', ');
}
