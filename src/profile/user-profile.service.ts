import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { UserApprovalStatus } from '../core/member/user-approval-status';
import type { MentorshipItemType } from '../core/offers/mentorship-item-type';
import type { UserType } from '../core/settings/user-type';
import { LanguageService } from '../core/translations/language.service';
import type { RequestStatus } from './model/request-status';
import type { AdminNote, UserMentorshipItem, UserProfile, UserProfileForEdit } from './model/user-profile';
import { withAllLists } from './model/with-all-lists';

/** Whether somebody can take no further mentor, or no further mentee. */
export interface MentoringLimitsReached {
  mentors?: boolean;
  mentees?: boolean;
}

export interface AdminData {
  dateOfBirth: string | null;
  uniqueId: string | null;
  adminNotes: AdminNote[];
}

/** Reads and changes the profile of a member. */
@Service()
export class UserProfileService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  getUserProfile(userId: number, isForEdit = false): Observable<UserProfile | null> {
    return this.znApiService
      .get<UserProfile | null>(`/UserProfile/${isForEdit ? 'ForEdit/' : ''}${userId}`)
      .pipe(map((profile) => profile && this.mapToUserProfile(profile)));
  }

  getUserTypes(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((userTypes) => userTypes ?? []));
  }

  hasLimitsReached(userId: number): Observable<MentoringLimitsReached | null> {
    return this.znApiService.get(`/mentoring-relations/limits-reached/${userId}`);
  }

  /** Where the viewer's mentoring relationship with the member stands; null without one. */
  inRelationship(userId: number): Observable<RequestStatus | null> {
    return this.znApiService.get(`/mentoring-relations/active/${userId}`);
  }

  updateUserTypes(userTypeIds: readonly number[], userId: number): Observable<unknown> {
    return this.znApiService.post(`/UserProfile/${userId}/Affiliation`, userTypeIds);
  }

  updateApprovalStatus(approvalStatus: UserApprovalStatus, userId: number): Observable<unknown> {
    return this.setApproval(userId, approvalStatus, null);
  }

  deleteUser(userId: number, sendNotification: boolean): Observable<unknown> {
    return this.setApproval(userId, UserApprovalStatus.Deleted, sendNotification);
  }

  updateAdminData(adminData: AdminData, userId: number): Observable<unknown> {
    return this.znApiService.post(`/UserProfile/${userId}/updateAdminData`, adminData);
  }

  updateUserProfile(profile: UserProfileForEdit): Observable<unknown> {
    return this.znApiService.post(`/UserProfile/${profile.userProfile.id}/Edit`, profile, emptyRefuses);
  }

  /** Answers the address of the new photo. */
  uploadPhoto(file: File, userId: number): Observable<string | null> {
    return this.znApiService.uploadFile(`/UserProfile/${userId}/UploadUserPhoto`, file);
  }

  private setApproval(
    userId: number,
    approvalStatus: UserApprovalStatus,
    sendNotification: boolean | null,
  ): Observable<unknown> {
    return this.znApiService.post(`/UserProfile/${userId}/ApprovalStatus`, { approvalStatus, sendNotification });
  }

  private mapToUserProfile(profile: UserProfile): UserProfile {
    const items = Object.entries(profile.mentorshipItemsForUser ?? {}).map(([type, list]) => [
      type,
      (list ?? []).map((item) => this.withTitle(item)),
    ]);
    return {
      ...withAllLists(profile),
      mentorshipItemsForUser: Object.fromEntries(items) as Partial<Record<MentorshipItemType, UserMentorshipItem[]>>,
    };
  }

  private withTitle(item: UserMentorshipItem): UserMentorshipItem {
    return { ...item, title: this.languageService.translate(item.translationKey ?? '') };
  }
}
