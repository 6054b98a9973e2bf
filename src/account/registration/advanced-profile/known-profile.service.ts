import { inject, Injector, Service } from '@angular/core';
import { catchError, EMPTY, filter, forkJoin, map, type Observable, switchMap, take } from 'rxjs';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { LocationService } from '../../../core/google/location.service';
import { ZnGoogleMapsApiLoaderService } from '../../../core/google/zn-google-maps-api-loader.service';
import { orElse } from '../../../core/helpers/or-else';
import { ZnPrepopulatedUsersService } from '../../../core/offers/zn-prepopulated-users.service';
import type { EducationField } from '../../../shared/education/education-field';
import type { LocationRecord } from '../../../shared/location/location-record';
import { LocationComponent } from '../../../shared/location/location.component';
import { RegisterService, type SavedProfile } from '../../register.service';
import { RegistrationState } from '../registration-state';
import type { KnownProfile } from './known-profile';
import type { Answer } from './second-page';

/** Gathers what the member has saved before, and what LinkedIn and the platform's uploaded lists say of them. */
@Service()
export class KnownProfileService {
  private readonly injector = inject(Injector);
  private readonly state = inject(RegistrationState);
  private readonly registerService = inject(RegisterService);
  private readonly prepopulatedUsersService = inject(ZnPrepopulatedUsersService);
  private readonly locationService = inject(LocationService);

  read(userId: number, fields: readonly EducationField[]): Observable<KnownProfile> {
    return forkJoin([
      this.registerService.getUserProfile(userId).pipe(orElse(null)),
      this.prepopulatedUsersService.getMappedPrepopulatedUserProfile(userId).pipe(orElse(null)),
    ]).pipe(map(([saved, uploaded]) => this.combine(saved ?? {}, uploaded || {}, fields)));
  }

  /** Uploaded addresses often lack their place on the map. Nothing is answered for an unknown one. */
  locate(location: LocationRecord): Observable<LocationRecord> {
    const address = location.formattedAddress || LocationComponent.buildFormattedAddress(location);
    if (!address || (location.formattedAddress && typeof location.lat === 'number')) {
      return EMPTY;
    }
    // The maps library is loaded only for whom it is needed.
    return this.injector.get(ZnGoogleMapsApiLoaderService).isApiLoaded$.pipe(
      filter(Boolean),
      take(1),
      switchMap(() => this.locationService.lookUp(address)),
      filter((found) => found !== null),
      map(({ lat, lng, formattedAddress }) => ({ ...location, lat, lng, formattedAddress })),
      catchError(() => EMPTY),
    );
  }

  private combine(saved: SavedProfile, uploaded: SavedProfile, fields: readonly EducationField[]): KnownProfile {
    const { linkedinPerson } = this.state.draft();
    const position = linkedinPerson?.positions?.values?.length ? linkedinPerson.currentPosition : undefined;
    const answerTo = (field: EducationField): Answer => {
      const isJobTitle = field.eCategoryFieldType === CategoryFieldType.JobTitleField;
      const isText = field.eFieldControlType === FieldControlType.FreeTextControl;
      return (
        answerIn(saved, field) ||
        (isJobTitle && position?.title) ||
        answerIn(uploaded, field) ||
        (isJobTitle && isText && uploaded.jobTitle) ||
        ''
      );
    };
    const isEducation = (field: EducationField) =>
      field.eCategoryFieldSectionType === CategoryFieldSectionType.EducationFieldsSection;
    const educationFields = fields.filter(isEducation);
    const educations = Math.max(...educationFields.flatMap((field) => valuesOf(saved, field).map(groupOf)), -1) + 1;
    return {
      ...companyOf(saved, uploaded, position?.company?.name, fields),
      phone: saved.phone || uploaded.phone || '',
      location: saved.location ?? uploaded.location ?? {},
      filterCategories: Object.fromEntries(
        fields.filter((field) => !isEducation(field)).map((field) => [field.id, answerTo(field)]),
      ),
      ...(educations > 0 && {
        otherEducations: Array.from({ length: educations }, (_, index) =>
          Object.fromEntries(educationFields.map((field) => [field.id, answerIn(saved, field, index)])),
        ),
      }),
    };
  }
}

type SavedValue = ReturnType<typeof valuesOf>[number];

const groupOf = ({ groupIndex }: SavedValue): number => groupIndex ?? 0;

function valuesOf(profile: SavedProfile, field: EducationField | undefined) {
  return profile.categoryFieldsForUserProfile?.find(({ id }) => id === field?.id)?.valuesForCategoryField ?? [];
}

function answerIn(profile: SavedProfile, field: EducationField, group = 0): Answer {
  const values = valuesOf(profile, field).filter((value) => groupOf(value) === group);
  const ids = values.flatMap(({ categoryFieldItemId }) => categoryFieldItemId ?? []);
  switch (field.eFieldControlType) {
    case FieldControlType.FreeTextControl:
      return values[0]?.value ?? '';
    case FieldControlType.SingleSelectControl:
      return ids[0] ?? '';
    default:
      return ids.length > 0 ? ids : '';
  }
}

/** A company that the platform does not know has a name, but no record. */
function companyOf(
  saved: SavedProfile,
  uploaded: SavedProfile,
  told: string | undefined,
  fields: readonly EducationField[],
): Pick<KnownProfile, 'companyIds' | 'customCompanyName'> {
  const field = fields.find(({ eCategoryFieldType }) => eCategoryFieldType === CategoryFieldType.CompanyField);
  const customCompanyName = saved.company ? '' : valuesOf(saved, field)[0]?.value || told || '';
  const company = saved.company ?? uploaded.company;
  return { customCompanyName, companyIds: customCompanyName ? [0] : company ? [company.id] : [] };
}
