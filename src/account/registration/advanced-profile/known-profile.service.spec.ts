import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { LocationService } from '../../../core/google/location.service';
import { ZnPrepopulatedUsersService } from '../../../core/offers/zn-prepopulated-users.service';
import { type LinkedinPerson, RegistrationState } from '../../../core/registration/registration-state';
import type { EducationField } from '../../../shared/education/education-field';
import { KnownProfileService } from './known-profile.service';

const { JobTitleField, IndustryField, JobFunctionField } = CategoryFieldType;
const fields = [JobTitleField, IndustryField, JobFunctionField].map((eCategoryFieldType, index) => ({
  id: index + 1,
  eCategoryFieldType,
})) as EducationField[];
const uploaded = {
  company: { id: 12 },
  phone: '+44 20',
  categoryFieldsForUserProfile: [
    { categoryFieldType: JobTitleField, valuesForCategoryField: [{ categoryFieldItemId: null, value: 'Diver' }] },
    {
      categoryFieldType: IndustryField,
      valuesForCategoryField: [
        { categoryFieldItemId: 7, value: 'Sea' },
        { categoryFieldItemId: 8, value: 'Rescue' },
      ],
    },
  ],
};
const linkedin: LinkedinPerson = {
  positions: { values: [{}] },
  currentPosition: { company: { name: 'Tidewater' }, title: 'Cartographer' },
};

describe('KnownProfileService', () => {
  it.each([
    ['the uploaded record', undefined, { companyIds: [12], customCompanyName: '' }, 'Diver'],
    ['LinkedIn first', linkedin, { companyIds: [0], customCompanyName: 'Tidewater' }, 'Cartographer'],
  ])('takes %s', async (_, linkedinPerson, company, jobTitle) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: RegistrationState, useValue: { linkedinPerson } },
        { provide: ZnPrepopulatedUsersService, useValue: { getMappedPrepopulatedUserProfile: () => of(uploaded) } },
        { provide: LocationService, useValue: {} },
      ],
    });
    expect(await firstValueFrom(TestBed.inject(KnownProfileService).read(5, fields))).toMatchObject({
      ...company,
      phone: '+44 20',
      filterCategories: { 1: jobTitle, 2: [7, 8], 3: [] },
    });
  });
});
