import { type DebugElement, getDebugNode } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import {
  CategoryFieldsForSelect,
  type CategoryFieldForSelect,
} from '../../core/category-fields/category-fields-for-select';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { NoticesService } from '../../core/feedback/notices.service';
import { SocialMediaType } from '../../core/member/social-media-type';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { MentorshipItemsForSelect } from '../../core/offers/mentorship-items-for-select';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import type { UserProfile, UserProfileCategoryField, UserProfileForEdit } from '../model/user-profile';
import { EditUserProfileComponent } from './edit-user-profile.component';
import { editedProfile } from './edited-profile';
import { buildProfileForm } from './profile-form';

const field = (id: number, section: CategoryFieldSectionType, changes: Partial<CategoryFieldForSelect> = {}) => ({
  id,
  title: `Field ${id}`,
  order: id,
  isMandatory: false,
  fieldControlType: FieldControlType.SingleSelectControl,
  categoryFieldType: CategoryFieldType.CustomField,
  categoryFieldSectionType: section,
  categoryFieldItemsForSelect: [1, 2, 3].map((item) => ({ id: item, title: `Item ${item}` })),
  ...changes,
});
const answered = (id: number, section: CategoryFieldSectionType, ...values: [group: number, item: number][]) =>
  ({
    ...field(id, section),
    valuesForCategoryField: values.map(([groupIndex, item]) => ({
      groupIndex,
      categoryFieldItemId: item,
      value: `Item ${item}`,
    })),
  }) as unknown as UserProfileCategoryField;

const { MajorFieldsSection, OtherFieldsSection, ProfessionalFieldsSection } = CategoryFieldSectionType;
const jobTitle = {
  fieldControlType: FieldControlType.FreeTextControl,
  categoryFieldType: CategoryFieldType.JobTitleField,
};
const options = {
  categoryFieldForSelectCollection: new CategoryFieldsForSelect([
    field(1, MajorFieldsSection),
    field(2, MajorFieldsSection),
    field(3, OtherFieldsSection),
    field(4, ProfessionalFieldsSection, jobTitle),
  ]),
  mentorshipItemForSelectCollection: new MentorshipItemsForSelect([]),
};
const profile = {
  id: 7,
  firstName: 'Ada',
  lastName: 'Moor',
  company: { id: 3, name: 'Boats' },
  location: { id: 9, formattedAddress: 'Larkmoor' },
  userProfileSocialLinks: [
    { id: 11, socialMediaCategoryType: SocialMediaType.Skype, urlLink: 'ada' },
    { id: 12, socialMediaCategoryType: SocialMediaType.GooglePlus, urlLink: 'old' },
  ],
  // The second degree has no answer to the first field.
  categoryFieldsForUserProfile: [
    answered(1, MajorFieldsSection, [0, 1]),
    answered(2, MajorFieldsSection, [0, 1], [2, 3]),
    answered(3, OtherFieldsSection, [0, 1], [1, 2]),
  ],
  photoUrl: '/ada.jpg',
  imageGuid: 'ada',
  userWorkExperiences: [
    { position: 'Cox', company: 'Boats', industry: '', startDate: '2021-03-01T00:00:00', endDate: null },
  ],
  mentorshipItemsForUser: { 1: [{ mentorshipItemId: 5 }] },
} as unknown as UserProfile;

const itemsOf = (fields: readonly UserProfileCategoryField[], id: number) =>
  fields
    .find((entry) => entry.id === id)
    ?.valuesForCategoryField.map(({ groupIndex, categoryFieldItemId }) => [groupIndex, categoryFieldItemId]);

it('saves an untouched form as it was, with the blocks numbered anew', () => {
  const edited = editedProfile(profile, buildProfileForm(profile, options).getRawValue(), options, false);
  expect(itemsOf(edited.majorAndEducation, 1)).toEqual([[0, 1]]);
  expect(itemsOf(edited.majorAndEducation, 2)).toEqual([
    [0, 1],
    [1, 3],
  ]);
  // Only the first block of other fields is on show: the second stays.
  expect(itemsOf(edited.otherAndQuestionFields, 3)).toEqual([
    [0, 1],
    [1, 2],
  ]);
  expect(edited.userProfile.company).toEqual({ id: 3, name: 'Boats' });
  expect(edited.workExperiences).toEqual(profile.userWorkExperiences);
  expect(edited.userProfile.userProfileSocialLinks).toEqual(profile.userProfileSocialLinks);
  // The platform has nothing to choose them from.
  expect(edited.mentoringItemsByType).toEqual(profile.mentorshipItemsForUser);

  const company = { id: 0, name: 'My own' };
  const { personal } = buildProfileForm({ ...profile, company }, options).controls;
  expect(personal.controls.company.value).toBe('My own');
});

it('takes what was typed', () => {
  const form = buildProfileForm(profile, options);
  const location = { formattedAddress: 'Oakwood' };
  form.patchValue({ personal: { company: 'My own', jobTitle: 'Rower', website: '', location } });
  form.controls.links.controls[SocialMediaType.Skype]!.setValue('');
  form.controls.majors.removeAt(0);
  const edited = editedProfile(profile, form.getRawValue(), options, false);
  expect(edited.userProfile).toMatchObject({
    company: { id: 0, name: 'My own' },
    website: null,
    location: { id: 9, formattedAddress: 'Oakwood' },
  });
  expect(edited.userProfile.userProfileSocialLinks.map(({ id }) => id)).toEqual([12]);
  expect(edited.majorAndEducation.map(({ id }) => id)).toEqual([2]);

  form.patchValue({ personal: { company: ' ', jobTitle: ' ' } });
  const { company, jobTitle } = form.controls.personal.controls;
  expect([company.valid, jobTitle.valid]).toEqual([false, false]);
});

const openForm = (userProfileForEdit = profile, optionsForSelect = options) => {
  const data = of({ userProfileForEdit, optionsForSelect });
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      { provide: ActivatedRoute, useValue: { data } },
      { provide: EventLogService, useValue: { log: vi.fn() } },
      { provide: NoticesService, useValue: { tell: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(EditUserProfileComponent);
  fixture.detectChanges();
  return fixture.nativeElement as HTMLElement;
};

it('saves what was written here over what others have changed, and keeps what is written meanwhile', () => {
  const page = openForm();
  const write = (text: string) => {
    const summary = page.querySelector<HTMLTextAreaElement>('#editUserProfileSummary')!;
    summary.value = text;
    summary.dispatchEvent(new Event('input'));
  };
  const save = () => {
    TestBed.tick();
    page.querySelector<HTMLButtonElement>('zn-save-bar button')!.click();
  };
  const hasChanges = () => TestBed.inject(UnsavedChangesService).exist();
  write('One line.');
  save();
  write('One line. A paragraph.');
  const job = { ...profile.userWorkExperiences![0]!, position: 'Coach' };
  const stored = {
    ...profile,
    lastName: 'Lane',
    userWorkExperiences: [...profile.userWorkExperiences!, job],
    mentorshipItemsForUser: { 1: null },
  };
  answer('/UserProfile/ForEdit/7', stored);
  const { userProfile, workExperiences } = answer('/UserProfile/7/Edit', true).request.body as UserProfileForEdit;
  expect(userProfile).toMatchObject({ summary: 'One line.', lastName: 'Lane' });
  expect(workExperiences.map(({ position }) => position)).toEqual(['Cox', 'Coach']);
  expect(hasChanges()).toBe(true);
  save();
  answer('/UserProfile/ForEdit/7', { ...stored, summary: 'One line.' });
  expect(answer('/UserProfile/7/Edit', true).request.body).toMatchObject({
    userProfile: { summary: 'One line. A paragraph.' },
  });
  expect(hasChanges()).toBe(false);
});

it('does not take a photo that is on its way for the one that was removed', () => {
  const page = openForm();
  const photo = page.querySelector('zn-image-select-and-crop')!;
  const picker = getDebugNode(photo) as DebugElement;
  const dataUrl = 'data:image/png;base64,AAAA';
  picker.triggerEventHandler('removeImage');
  picker.triggerEventHandler('changed', { dataUrl, fileName: 'ada.png' });
  TestBed.tick();
  page.querySelector<HTMLButtonElement>('zn-save-bar button')!.click();
  answer('/UserProfile/ForEdit/7', profile);
  expect(answer('/UserProfile/7/Edit', true).request.body).toMatchObject({ isRemoveImage: false });
  TestBed.tick();
  expect(photo.querySelector('img')!.src).toBe(dataUrl);
  // Without a new one the former still is to go.
  answer('/UserProfile/7/UploadUserPhoto');
  TestBed.tick();
  expect(photo.querySelector('img')).toBeNull();
});

it('tells the fields of each school apart, and lets a school go that was emptied, but for the last', () => {
  const school = field(5, CategoryFieldSectionType.EducationFieldsSection, {
    fieldControlType: FieldControlType.FreeTextControl,
  });
  const valuesForCategoryField = ['Oakwood', 'Larkmoor', 'Vallmark'].map((value, groupIndex) => ({
    groupIndex,
    value,
  }));
  const page = openForm(
    { ...profile, categoryFieldsForUserProfile: [{ ...school, valuesForCategoryField }] } as unknown as UserProfile,
    { ...options, categoryFieldForSelectCollection: new CategoryFieldsForSelect([school]) },
  );
  const schools = () => [...page.querySelectorAll<HTMLInputElement>('[id^=field-5]')];
  const names = () => schools().map(({ value }) => value);
  const empty = (index: number, relatedTarget?: Element) => {
    const input = schools()[index]!;
    input.value = '';
    input.dispatchEvent(new Event('input'));
    input.dispatchEvent(new FocusEvent('focusout', { bubbles: true, relatedTarget }));
    return input;
  };
  expect(new Set(schools().map(({ id }) => id)).size).toBe(3);
  empty(1, schools()[1]!.closest('li')!.querySelector('button')!);
  TestBed.tick();
  expect(names()).toEqual(['Oakwood', '', 'Vallmark']);
  // A tap on the button beside the field leaves the field, too.
  empty(1).closest('li')!.querySelector('button')!.click();
  TestBed.tick();
  expect(names()).toEqual(['Oakwood', 'Vallmark']);
  empty(1);
  TestBed.tick();
  expect(names()).toEqual(['Oakwood', '']);
  empty(0);
  TestBed.tick();
  expect(names()).toEqual(['']);
});
