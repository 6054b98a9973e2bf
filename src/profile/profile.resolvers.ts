import { inject, Service } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  type MaybeAsync,
  RedirectCommand,
  type ResolveFn,
  Router,
} from '@angular/router';
import { forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import type { CategoryFieldsForSelect } from '../core/category-fields/category-fields-for-select';
import { ZnCategoryFieldsService } from '../core/category-fields/zn-category-fields.service';
import { ZnErrorsService } from '../core/feedback/zn-errors.service';
import { injectPageRefusal } from '../core/guards/refuse-page';
import { UsersService } from '../core/member/users.service';
import { orErrorPage } from '../core/navigation/or-error-page';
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

/** Reads the profile that the address names. */
export function readProfile<T>(
  route: ActivatedRouteSnapshot,
  read: (id: number) => Observable<T | null>,
): MaybeAsync<T | RedirectCommand> {
  const id = memberId(route);
  if (Number.isNaN(id)) {
    inject(ZnErrorsService).notifyGenericError(inject(LanguageService).translate('InvalidIdentityError'));
    return new RedirectCommand(inject(Router).parseUrl('/errors/404'));
  }
  return orErrorPage(read(id));
}

export const userProfileResolver: ResolveFn<UserProfile> = (route) =>
  readProfile(route, (id) => inject(UserProfileService).getUserProfile(id, Boolean(route.data['isForEdit'])));

export const editOptionsResolver: ResolveFn<ProfileOptions> = (route) => {
  const id = memberId(route);
  const userProfileService = inject(UserProfileService);
  return orErrorPage(
    forkJoin({
      categoryFieldForSelectCollection: inject(ZnCategoryFieldsService).getCategoryFieldForSelectCollection(id),
      mentorshipItemForSelectCollection: inject(ZnMentorshipService).getMentorshipItemForSelectCollection(id),
    }).pipe(
      switchMap((options) => {
        if (options.categoryFieldForSelectCollection.categoryFieldsForSelect.length) {
          return of(options);
        }
        // A form without the fields that the profile has would remove their answers.
        return userProfileService
          .getUserProfile(id, true)
          .pipe(map((profile) => (profile?.categoryFieldsForUserProfile.length ? null : options)));
      }),
    ),
  );
};

/** Members edit their own profile, administrators everybody's. */
@Service()
export class EditUserProfileGuard implements CanActivate {
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly refusePage = injectPageRefusal();

  canActivate(route: ActivatedRouteSnapshot): GuardResult {
    const user = this.currentUser();
    return user?.isSchoolAdmin || user?.id === memberId(route) || this.refusePage();
  }
}
