import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { MobileService } from '../device/mobile.service';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import { InfoSupportNavbarItem } from '../menu/info-support-navbar-item';
import { InitiativeNavbarItems, InitiativePageTypeLinks } from '../menu/initiative-navbar-items';
import { NavItemsFilter } from '../menu/nav-items-filter';
import type { NavbarItem } from '../menu/navbar-item';
import type { PageTypeLink } from '../menu/page-type-link';
import { PortalNavbarItems, PortalPageTypeLinks } from '../menu/portal-navbar-items';
import { VolunteerNavbarItems, VolunteerPageTypeLinks } from '../menu/volunteer-navbar-items';
import { withPages } from '../menu/with-pages';
import { injectPageCheck } from '../navigation/area-pages';
import type { FeatureSettings } from '../settings/feature-settings';
import { SubscriptionService } from '../settings/subscription.service';
import type { UserType } from '../settings/user-type';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import type {
  CompanyByEmployees,
  CompanyDetails,
  TranslatedCategoryField,
  TranslatedCategoryItem,
  UserBasicInfo,
  ZoomMeeting,
} from './portal-lookups';

/** Builds the menus of the member area, and looks up what its pages share. */
@Service()
export class PortalService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly mobileService = inject(MobileService);
  private readonly hasPage = injectPageCheck();

  getPortalNavbarItems(featureSettings: FeatureSettings | null): NavbarItem[] {
    return this.buildNavbarItems(PortalPageTypeLinks, PortalNavbarItems, featureSettings);
  }

  /** Only members of the volunteer portal and administrators may follow its entries. */
  getVolunteerNavbarItems(isMember: boolean): NavbarItem[] {
    return this.buildNavbarItems(VolunteerPageTypeLinks, this.open(VolunteerNavbarItems, isMember));
  }

  getVolunteerInitiativeNavbarItems(initiativeId: number, isMember: boolean): NavbarItem[] {
    const addressOf = (path: string) => `/volunteer/initiatives/${initiativeId}/${path}`;
    const items = this.open(InitiativeNavbarItems, isMember).map((item) => addressInitiative(item, addressOf));
    const links = InitiativePageTypeLinks.map((link) => ({ ...link, routerLink: addressOf(link.routerLink) }));
    return this.buildNavbarItems(links, items);
  }

  /** A new list of new records: nothing of one member's menu remains for the next. */
  buildNavbarItems(
    pageTypeLinks: readonly PageTypeLink[],
    items: readonly NavbarItem[],
    featureSettings?: FeatureSettings | null,
  ): NavbarItem[] {
    const hiddenLinks = pageTypeLinks
      .filter(({ ePageType }) => !this.znAuthService.hasPermissionForAction(ePageType))
      .map(({ routerLink }) => routerLink);
    if (!this.znAuthService.isSchoolAdmin()) {
      hiddenLinks.push('/admin');
    }
    if (!featureSettings?.isBusinessDirectoryEnabled) {
      hiddenLinks.push('/business-hub');
    }
    const hasInfo = items.some(({ title }) => title === InfoSupportNavbarItem.title);
    const landingPath = this.subscriptionService.platformLandingPagePath;
    const sorted = [...withPages(items, this.hasPage), ...(hasInfo ? [] : [InfoSupportNavbarItem])].sort(
      (a, b) => Number(b.routerLink === landingPath) - Number(a.routerLink === landingPath),
    );
    return NavItemsFilter(sorted, hiddenLinks, [], this.mobileService.isMobileModeOn());
  }

  getIndustries(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/13')
      .pipe(map((items) => items ?? []));
  }

  getJobFunctions(): Observable<TranslatedCategoryItem[]> {
    return this.znApiService
      .get<TranslatedCategoryItem[] | null>('/CategoryFieldItemTranslations/TranslatedCategoryItems/16')
      .pipe(map((items) => items ?? []));
  }

  getCategoryFieldItemTranslation(itemId: number): Observable<TranslatedCategoryItem | null> {
    return this.znApiService.get(`/CategoryFieldItemTranslations/TranslatedCategoryItem/${itemId}`);
  }

  /** Names by id. */
  getJobTypes(): Observable<Record<number, string>> {
    return this.znApiService.get('/JobTypes/UserJobTypes');
  }

  getUserTypes(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((types) => types ?? []));
  }

  getCompanyById(companyId: number): Observable<CompanyDetails> {
    return this.znApiService.get(`/Companies/Company/${companyId}`);
  }

  /** The companies with the most employees. */
  getCompanyByEmployees(count: number): Observable<CompanyByEmployees[]> {
    return this.znApiService
      .get<CompanyByEmployees[] | null>(`/Companies/CompaniesByEmployes/${count}`)
      .pipe(map((companies) => companies ?? []));
  }

  getApprovedAndPendingCompanies(text: string): Observable<{ id: number; title: string }[]> {
    return this.znApiService.post('/Companies/ApprovedAndPendingCompanies/', { text });
  }

  getCategoryFields(): Observable<TranslatedCategoryField[]> {
    const languageId = this.znApiService.hdrSharedLanguageId ?? 1;
    return this.znApiService
      .get<TranslatedCategoryField[] | null>(`/CategoryFieldItemTranslations/Registration/${languageId}`)
      .pipe(map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations'))));
  }

  getUserBasicInfo(userId: number): Observable<UserBasicInfo> {
    return this.znApiService.get(`/User/BasicInfo/${userId}`);
  }

  getUserBasicInfoByCompany(companyId: number): Observable<(UserBasicInfo & { positionName?: string })[]> {
    return this.znApiService.get(`/UserProfile/BasicInfoByCompany/${companyId}`);
  }

  /** A single entry of credentials is not enough to hold meetings. */
  hasVideoIntegration(): Observable<boolean> {
    return this.znApiService
      .get<unknown[] | null>('/zoom-credentials')
      .pipe(map((credentials) => Array.isArray(credentials) && credentials.length > 1));
  }

  createZoomMeeting(entityType: number, entityId: number, zoomUserId: string): Observable<ZoomMeeting> {
    return this.znApiService.post(`/zoom/type/${entityType}/entity/${entityId}/user/${zoomUserId}`, {});
  }

  deleteZoomMeeting(entityType: number, entityId: number): Observable<unknown> {
    return this.znApiService.delete(`/zoom/type/${entityType}/entity/${entityId}`);
  }

  /** Whether the member is due to be asked for a look at the own profile. */
  getUserProfileReminderDueDate(): Observable<{ isAlertDueDate: boolean } | null> {
    return this.znApiService.get('/UserProfile/reminder');
  }

  /** The back end moves the due date on. */
  setUserProfileReminderDueDate(): Observable<unknown> {
    return this.znApiService.post('/UserProfile/reminder', {}, quietly);
  }

  private open(items: readonly NavbarItem[], isMember: boolean): readonly NavbarItem[] {
    return isMember || this.znAuthService.isSchoolAdmin() ? items.map((item) => ({ ...item, disabled: false })) : items;
  }
}

function addressInitiative(item: NavbarItem, addressOf: (path: string) => string): NavbarItem {
  return {
    ...item,
    ...(item.isInitiative && item.routerLink && { routerLink: addressOf(item.routerLink) }),
    ...(item.subitems && { subitems: item.subitems.map((subitem) => addressInitiative(subitem, addressOf)) }),
  };
}
