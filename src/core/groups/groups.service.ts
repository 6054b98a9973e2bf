import { HttpContext } from '@angular/common/http';
import { computed, inject, Service, signal } from '@angular/core';
import { finalize, map, tap, type Observable } from 'rxjs';
import { CategoryFieldSectionType } from '../category-fields/category-field-section-type';
import type { TranslatedCategoryField } from '../category-fields/translated-category-field';
import { failureIsTold } from '../feedback/failure-is-told';
import { emptyRefuses, falseIsAnAnswer, TOLD_BY_CALLER } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { ZnLoadingService } from '../feedback/zn-loading.service';
import { injectNextPageAddress } from '../navigation/page-address';
import type { UserOptionType } from '../settings/user-option-type';
import type { UserType } from '../settings/user-type';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { type Group, GroupMemberStatus, GroupType } from './group';
import { injectGroupRoot } from './group-root';
import { groupScope, membershipScope } from './group-scope';

/** What members can offer and seek, by its title's key. */
export type GroupFilterSettings = Record<
  'willingToHelpOffering' | 'willingToHelpSeeking' | 'mentoringOffering' | 'mentoringSeeking',
  { id: number; translationKey: string | number }[]
>;

/** Sections whose fields can decide who belongs to a group; questions and personal data cannot. */
const filterSections = [
  CategoryFieldSectionType.MajorFieldsSection,
  CategoryFieldSectionType.EducationFieldsSection,
  CategoryFieldSectionType.OtherFieldsSection,
  CategoryFieldSectionType.ProfessionalFieldsSection,
];

/** The platform's groups with the member's standing in them, and what can be asked of one. */
@Service()
export class GroupsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly usersService = inject(UsersService);
  private readonly znLoadingService = inject(ZnLoadingService);
  private readonly address = injectNextPageAddress();
  private readonly groupRoot = injectGroupRoot();
  private readonly list = signal<Group[] | null>(null);

  /** Null until a list has been loaded. */
  readonly groups = this.list.asReadonly();
  readonly myGroupsCount = computed(() => this.list()?.filter(({ isGroupMember }) => isGroupMember).length);
  readonly otherGroupsCount = computed(() => this.list()?.filter(({ isGroupMember }) => !isGroupMember).length);

  /** Counts how often the member's own groups have changed. */
  readonly membershipChanges = signal(0);

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.list.set(null));
  }

  get canViewGroup(): boolean {
    return this.znAuthService.hasPermissionForAction('groups') || this.znAuthService.isSchoolAdmin();
  }

  getGroups(): Observable<Group[]> {
    this.znLoadingService.start();
    return this.znApiService.get<Group[] | null>(this.root).pipe(
      map((groups) => groups ?? []),
      tap((groups) => this.list.set(groups)),
      finalize(() => this.znLoadingService.stop()),
    );
  }

  /** For the menu, which lists ordinary groups wherever it stands. */
  getGroupsCurrentUserMember(count: number): Observable<{ id: number; name: string }[]> {
    return this.znApiService
      .get<{ id: number; name: string }[] | null>(`/groups/user-related-groups/${count}`)
      .pipe(map((groups) => groups ?? []));
  }

  /** An initiative is not part of the list of groups. */
  insertGroupItem(group: object, logo?: File, banner?: File): Observable<Group> {
    const form = new FormData();
    form.append('groupForPostDto', JSON.stringify(group));
    if (logo) {
      form.append('logo', logo, logo.name);
    }
    if (banner) {
      form.append('banner', banner, banner.name);
    }
    return this.znApiService.post<Group>(this.root, form, emptyRefuses).pipe(
      tap((created) => {
        this.membershipChanges.update((count) => count + 1);
        this.updateList((groups) => [...groups, created]);
      }),
    );
  }

  deleteGroup(groupId: number | string): Observable<unknown> {
    return this.znApiService.delete(`${this.root}/${groupId}`, emptyRefuses).pipe(
      tap(() => {
        this.membershipChanges.update((count) => count + 1);
        this.updateList((groups) => groups.filter(({ id }) => String(id) !== String(groupId)));
      }),
    );
  }

  isCurrentUserGroupAdmin(groupId: number | string): Observable<boolean> {
    return this.znApiService.get(`${this.groupRoot(groupId)}/members/is-group-admin`);
  }

  sendEmailsInviteMembers(groupId: number | string, userIds: readonly number[]): Observable<boolean> {
    return this.znApiService
      .post<number>(`${this.root}/${groupId}/widgets/send-members-invitation`, userIds, falseIsAnAnswer)
      .pipe(map((count) => count > 0));
  }

  IsUserMemberOfGroup(userId: number, groupId: number | string): Observable<boolean> {
    const context = new HttpContext().set(TOLD_BY_CALLER, [404]);
    const scope = groupScope(this.address());
    // There is one volunteer portal: its address names neither it nor the member.
    const path = scope === 'volunteers' ? 'members/is-member' : `is-user-member-of-group/${userId}/${groupId}`;
    return this.znApiService.get(`/${scope}/${path}`, { context });
  }

  /** Only ordinary groups can be. */
  getIsPremiumGroup(groupId: number | string): Observable<boolean> {
    return this.znApiService.get(`/groups/${groupId}/is-premium`);
  }

  getPremiumGroupsCount(): Observable<number> {
    return this.znApiService.get(`${this.root}/${GroupType.Premium}/groups-count`);
  }

  /** The profile fields by which a group can choose its members. */
  getCategoryFields(): Observable<TranslatedCategoryField[]> {
    const languageId = this.usersService.currentUser()?.sharedLanguageId ?? 1;
    return this.znApiService
      .get<TranslatedCategoryField[] | null>(`/CategoryFieldItemTranslations/Registration/${languageId}`)
      .pipe(
        map((fields) =>
          (fields ?? [])
            .filter(({ eCategoryFieldSectionType }) => filterSections.includes(eCategoryFieldSectionType))
            .map((field) => withLists(field, 'categoryFieldItemTranslations')),
        ),
      );
  }

  getAffiliations(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((types) => types ?? []));
  }

  getAdditionalSettings(): Observable<GroupFilterSettings> {
    return this.znApiService
      .get<GroupFilterSettings | null>('/mentorship/settings')
      .pipe(
        map((settings) =>
          withLists(
            settings ?? ({} as GroupFilterSettings),
            'willingToHelpOffering',
            'willingToHelpSeeking',
            'mentoringOffering',
            'mentoringSeeking',
          ),
        ),
      );
  }

  getAllActiveAdditionalSettings(): Observable<{ id: number; type: UserOptionType }[]> {
    return this.znApiService
      .get<{ id: number; type: UserOptionType }[] | null>('/GeneralSettings/active-additional-settings')
      .pipe(map((settings) => settings ?? []));
  }

  /** Keeps the list right after the member joined, left or asked to join. */
  notifyGroupStatus(groupId: number | string, status: GroupMemberStatus | null): void {
    this.membershipChanges.update((count) => count + 1);
    if (this.list()) {
      const isGroupMember = status === GroupMemberStatus.Approved;
      this.list.update(
        (groups) =>
          groups?.map((group) => (String(group.id) === String(groupId) ? { ...group, isGroupMember } : group)) ?? null,
      );
    } else if (this.canViewGroup) {
      this.getGroups().subscribe({ error: failureIsTold });
    }
  }

  private get root(): string {
    return `/${membershipScope(this.address())}`;
  }

  private updateList(change: (groups: Group[]) => Group[]): void {
    if (this.root === '/groups') {
      this.list.update((groups) => groups && change(groups));
    }
  }
}
