/*
 * Runs the mentorship and prepopulated-user services against a test gateway and checks how they
 * reshape raw answers. The tests share one pattern: `firstValueFrom` subscribes first, `answer`
 * then supplies the response for a path, and only after that is the promise awaited. Awaiting
 * before answering would hang.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { answer, provideTestGateway } from '../../testing/gateway';
import { CategoryFieldSectionType } from '../category-fields/category-field-section-type';
import { MentorshipItemType } from './mentorship-item-type';
import { ZnMentorshipService } from './zn-mentorship.service';
import { ZnPrepopulatedUsersService } from './zn-prepopulated-users.service';

describe('what members offer, and who is expected', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] }));

  it('sorts the items of registration by kind and order', async () => {
    // User id 0 counts as no user, which is why the answer below is given for the registration
    // path.
    const items = firstValueFrom(TestBed.inject(ZnMentorshipService).getMentorshipItemForSelectCollection(0));
    const { OfferHelp, SeekHelp } = MentorshipItemType;
    answer(
      '/mentorship/settings/registration',
      [
        [3, OfferHelp],
        [1, OfferHelp],
        [0, SeekHelp],
        [2, OfferHelp],
      ].map(([order, type]) => ({
        id: order,
        order,
        type,
        isPreselected: order === 1,
      })),
    );
    const collection = await items;
    // The items arrive as 3, 1, 2 and come out by order. Item 0 is missing because it is of the
    // seeking kind, and only item 1 was preselected, so only it starts out selected.
    expect(collection.offerHelpItems.map(({ id, isSelected }) => [id, isSelected])).toEqual([
      [1, true],
      [2, false],
      [3, false],
    ]);
    expect(collection.seekMentoringItems).toEqual([]);
  });

  it('lists the fields that people are matched by: built-in ones, then those of the platform', async () => {
    const fields = firstValueFrom(TestBed.inject(ZnPrepopulatedUsersService).getMatchFieldsForSelect());
    const { MajorFieldsSection, OtherFieldsSection, PersonalFieldsSection } = CategoryFieldSectionType;
    answer(
      '/CategoryFieldExtendeds',
      [
        [7, OtherFieldsSection, 1],
        [8, MajorFieldsSection, 2],
        [9, MajorFieldsSection, 1],
        [10, PersonalFieldsSection, 1],
      ].map(([id, eCategoryFieldSectionType, order]) => ({
        id,
        eCategoryFieldSectionType,
        order,
        categoryFieldTranslations: [],
      })),
    );
    // The first four ids are the built-in kinds. Then 9 and 8 follow from the major section, by
    // order, and 7 from the other section, each raised by 10,000. Field 10 is in the personal
    // section and is left out.
    expect((await fields).map(({ id }) => id)).toEqual([304, 1001, 1002, 1003, 10_009, 10_008, 10_007]);
  });

  it('gives an uploaded profile its one social link, and tells when there is none', async () => {
    const service = TestBed.inject(ZnPrepopulatedUsersService);
    const profile = firstValueFrom(service.getMappedPrepopulatedUserProfile(4));
    // The two empty links are replaced, not added to, and the absent `userTypes` becomes an empty
    // list.
    answer('/User/4/prepopulated-details', { id: 4, linkedInUrl: 'https://in/4', userProfileSocialLinks: [{}, {}] });
    expect(await profile).toMatchObject({
      userTypes: [],
      userProfileSocialLinks: [{ id: 1, socialMediaCategoryType: 6, urlLink: 'https://in/4' }],
    });
    const nobody = firstValueFrom(service.getMappedPrepopulatedUserProfile(5));
    // No body is given here, and the profile ends as false instead of null.
    answer('/User/5/prepopulated-details');
    expect(await nobody).toBe(false);
  });
});
