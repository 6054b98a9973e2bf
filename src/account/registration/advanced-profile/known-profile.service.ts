import { inject, Service } from '@angular/core';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { LocationService } from '../../../core/google/location.service';
import { orElse } from '../../../core/helpers/or-else';
import { ZnPrepopulatedUsersService } from '../../../core/offers/zn-prepopulated-users.service';
import { RegistrationState } from '../../../core/registration/registration-state';
import type { EducationField } from '../../../shared/education/education-field';
import type { LocationRecord } from '../../../shared/location/location-record';
import { LocationComponent } from '../../../shared/location/location.component';
import type { Answer } from './second-page';

/** What the second step can be filled with from the start. */
export interface KnownProfile {
  customCompanyName: string;
  companyIds?: number[];
  phone?: string;
  location: LocationRecord;
  filterCategories: Record<string, Answer>;
  otherEducations?: Record<string, Answer>[];
}

interface UploadedProfile {
  company?: { id: number } | null;
  jobTitle?: string;
  phone?: string;
  location?: LocationRecord | null;
  categoryFieldsForUserProfile?: {
    categoryFieldType: CategoryFieldType;
    valuesForCategoryField: { categoryFieldItemId: number | null; value: string }[];
  }[];
}

/** Gathers what the member's LinkedIn profile and the platform's uploaded lists say of them. */
@Service()
export class KnownProfileService {
  private readonly state = inject(RegistrationState);
  private readonly prepopulatedUsersService = inject(ZnPrepopulatedUsersService);
  private readonly locationService = inject(LocationService);

  read(userId: number, fields: readonly EducationField[]): Observable<KnownProfile> {
    return this.prepopulatedUsersService.getMappedPrepopulatedUserProfile(userId).pipe(
      orElse(null),
      map((profile) => this.combine((profile || {}) as UploadedProfile, fields)),
    );
  }

  /** Uploaded addresses often lack their place on the map. Nothing is answered for an unknown one. */
  locate(location: LocationRecord): Observable<LocationRecord> {
    const address = location.formattedAddress || LocationComponent.buildFormattedAddress(location);
    return address
      ? this.locationService.findLocation(address).pipe(
          map((found) => ({ ...location, ...found })),
          catchError(() => EMPTY),
        )
      : EMPTY;
  }

  private combine(profile: UploadedProfile, fields: readonly EducationField[]): KnownProfile {
    const { linkedinPerson } = this.state;
    const position = linkedinPerson?.positions?.values?.length ? linkedinPerson.currentPosition : undefined;
    const idOf = (type: CategoryFieldType) => fields.find((field) => field.eCategoryFieldType === type)?.id ?? 0;
    const valuesOf = (type: CategoryFieldType) =>
      profile.categoryFieldsForUserProfile?.find((field) => field.categoryFieldType === type)?.valuesForCategoryField ??
      [];
    const itemsOf = (type: CategoryFieldType) =>
      valuesOf(type).flatMap(({ categoryFieldItemId }) => categoryFieldItemId ?? []);
    const companyName = position?.company?.name ?? '';
    return {
      customCompanyName: companyName,
      companyIds: companyName ? [0] : profile.company ? [profile.company.id] : [],
      phone: profile.phone ?? '',
      location: profile.location ?? {},
      filterCategories: {
        [idOf(CategoryFieldType.JobTitleField)]:
          position?.title ?? profile.jobTitle ?? valuesOf(CategoryFieldType.JobTitleField)[0]?.value ?? '',
        [idOf(CategoryFieldType.IndustryField)]: itemsOf(CategoryFieldType.IndustryField),
        [idOf(CategoryFieldType.JobFunctionField)]: itemsOf(CategoryFieldType.JobFunctionField).slice(0, 1),
      },
    };
  }
}
