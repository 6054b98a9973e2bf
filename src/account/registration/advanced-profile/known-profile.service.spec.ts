import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { CategoryFieldSectionType as Section } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType as Type } from '../../../core/category-fields/category-field-type';
import { FieldControlType as Control } from '../../../core/category-fields/field-control-type';
import { LocationService } from '../../../core/google/location.service';
import { ZnPrepopulatedUsersService } from '../../../core/offers/zn-prepopulated-users.service';
import type { EducationField } from '../../../shared/education/education-field';
import { RegisterService, type SavedProfile } from '../../register.service';
import type { LinkedinPerson } from '../linkedin-person';
import { RegistrationState } from '../registration-state';
import { KnownProfileService } from './known-profile.service';

const fields = [
  [1, Type.JobTitleField, Control.FreeTextControl, Section.ProfessionalFieldsSection],
  [2, Type.IndustryField, Control.MultiSelectControl, Section.ProfessionalFieldsSection],
  [3, Type.CustomField, Control.SingleSelectControl, Section.EducationFieldsSection],
].map(([id, eCategoryFieldType, eFieldControlType, eCategoryFieldSectionType]) => ({
  id,
  eCategoryFieldType,
  eFieldControlType,
  eCategoryFieldSectionType,
})) as EducationField[];
const answers = (id: number, ...values: [item: number | null, value: string, groupIndex?: number][]) => ({
  id,
  valuesForCategoryField: values.map(([categoryFieldItemId, value, groupIndex]) => ({
    categoryFieldItemId,
    value,
    groupIndex,
  })),
});
const uploaded: SavedProfile = {
  company: { id: 12 },
  phone: '+44 20',
  jobTitle: 'Diver',
  categoryFieldsForUserProfile: [answers(2, [7, 'Sea'], [8, 'Rescue'])],
};
const saved: SavedProfile = {
  company: { id: 5 },
  categoryFieldsForUserProfile: [answers(1, [null, 'Pilot']), answers(3, [31, 'Law', 0], [32, 'Art', 1])],
};
const linkedin: LinkedinPerson = {
  positions: { values: [{}] },
  currentPosition: { company: { name: 'Tidewater' }, title: 'Cartographer' },
};

describe('KnownProfileService', () => {
  it.each([
    ['the uploaded record', undefined, null, { companyIds: [12], customCompanyName: '' }, 'Diver'],
    ['LinkedIn first', linkedin, null, { companyIds: [0], customCompanyName: 'Tidewater' }, 'Cartographer'],
    [
      'what was saved before all',
      linkedin,
      saved,
      { companyIds: [5], customCompanyName: '', otherEducations: [{ 3: 31 }, { 3: 32 }] },
      'Pilot',
    ],
  ])('takes %s', async (_, linkedinPerson, profile, expected, jobTitle) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: RegistrationState, useValue: { draft: () => ({ linkedinPerson }) } },
        { provide: RegisterService, useValue: { getUserProfile: () => of(profile) } },
        { provide: ZnPrepopulatedUsersService, useValue: { getMappedPrepopulatedUserProfile: () => of(uploaded) } },
        { provide: LocationService, useValue: {} },
      ],
    });
    expect(await firstValueFrom(TestBed.inject(KnownProfileService).read(5, fields))).toMatchObject({
      ...expected,
      phone: '+44 20',
      filterCategories: { 1: jobTitle, 2: [7, 8] },
    });
  });
});
