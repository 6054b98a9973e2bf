import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  RedirectCommand,
  type ResolveFn,
  Router,
} from '@angular/router';
import { catchError, defaultIfEmpty, forkJoin, map, of, type Observable } from 'rxjs';
import type { CategoryFieldsForSelect } from '../core/category-fields/category-fields-for-select';
import { ZnCategoryFieldsService } from '../core/category-fields/zn-category-fields.service';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { UsersService } from '../core/member/users.service';
import type { MentorshipItemsForSelect } from '../core/offers/mentorship-items-for-select';
import { ZnMentorshipService } from '../core/offers/zn-mentorship.service';
import { LanguageService } from '../core/translations/language.service';
import type { UserProfile } from './model/user-profile';
import { UserProfileService } from './user-profile.service';

/** What the platform lets this member fill in and offer. */
export interface ProfileOptions {
  categoryFieldForSelectCollection: CategoryFieldsForSelect;
  mentorshipItemForSelectCollection: MentorshipItemsForSelect;
}

const memberId = ({ paramMap }: ActivatedRouteSnapshot): number => Number.parseInt(paramMap.get('id') ?? '', 10);

/** Without an answer the error page opens in place of the profile. */
function orErrorPage<T>(answer$: Observable<T | null>): Observable<T | RedirectCommand> {
  const errorPage = new RedirectCommand(inject(Router).parseUrl('/errors/500'));
  return answer$.pipe(
    map((answer) => answer ?? errorPage),
    defaultIfEmpty(errorPage),
    catchError(() => of(errorPage)),
  );
}

export const userProfileResolver: ResolveFn<UserProfile> = (route) => {
  const id = memberId(route);
  if (Number.isNaN(id)) {
    inject(ZnErrorsService).notifyGenericError(inject(LanguageService).translate('InvalidIdentityError'));
    return new RedirectCommand(inject(Router).parseUrl('/errors/404'));
  }
  return orErrorPage(inject(UserProfileService).getUserProfile(id, Boolean(route.data['isForEdit'])));
};

export const editOptionsResolver: ResolveFn<ProfileOptions> = (route) => {
  const id = memberId(route);
  return orErrorPage(
    forkJoin({
      categoryFieldForSelectCollection: inject(ZnCategoryFieldsService).getCategoryFieldForSelectCollection(id),
      mentorshipItemForSelectCollection: inject(ZnMentorshipService).getMentorshipItemForSelectCollection(id),
    }),
  );
};

/** Members edit their own profile, administrators everybody's. */
@Service()
export class EditUserProfileGuard implements CanActivate {
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);

  canActivate(route: ActivatedRouteSnapshot): boolean {
    const user = this.currentUser();
    if (user?.isSchoolAdmin || user?.id === memberId(route)) {
      return true;
    }
    this.znErrorsService.notifyGenericError(this.languageService.translate('NoPermissionError'));
    return false;
  }
}
