import { AppConstants } from '../../../core/environment/app-constants';
import type { RegistrationEntry } from '../../../core/registration/registration-entry';
import type { EducationChange } from '../../../shared/education/education-change';
import { newMember, type NewMemberParts } from './new-member';

const answers = (id: number, details: Partial<EducationChange> = {}): EducationChange => ({
  categoryFieldItemIds: [{ categoryFieldItemId: id }],
  personalFields: { userCategoryFieldFreeTexts: [] },
  company: {},
  isValid: true,
  visibleCategoriesCount: 1,
  isEmpty: false,
  ...details,
});
const parts = (entry: Partial<RegistrationEntry>): NewMemberParts => ({
  entry: { invitedCode: '', providerKey: 'key', check: 'c', ...entry } as RegistrationEntry,
  form: { firstName: 'Ana', lastName: 'Lund', email: 'ana@post.example', password: 'P', confirmPassword: 'P' },
  pictureUrl: `${AppConstants.legacyCdnUrl}/images/user_icon.png`,
  userTypes: [{ id: 3 }],
  degrees: [answers(1), answers(2)],
  interests: answers(5),
  personal: answers(7, { personalFields: { userCategoryFieldFreeTexts: [], maidenName: 'Berg' } }),
});

describe('newMember', () => {
  it('sends the choices of each degree with its number, and no picture for the usual avatar', () => {
    expect(newMember(parts({ provider: 'email' }))).toMatchObject({
      password: 'P',
      pictureUrl: null,
      maidenName: 'Berg',
      userTypes: [{ id: 3 }],
      userCategoryFieldItems: [
        { categoryFieldItemId: 1, groupIndex: 0 },
        { categoryFieldItemId: 2, groupIndex: 1 },
        { categoryFieldItemId: 5 },
        { categoryFieldItemId: 7 },
      ],
    });
  });

  it('proves an outside sign-in in place of a password', () => {
    expect(newMember(parts({ provider: 'Google' }))).toMatchObject({
      loginProvider: 'Google',
      password: null,
      ProviderKey: 'key',
      Check: 'c',
    });
  });

  it('leaves out what LinkedIn’s newcomers are not asked for', () => {
    const member = newMember(parts({ provider: 'LinkedIn' }));
    expect(Object.keys(member)).not.toEqual(
      expect.arrayContaining([expect.stringMatching(/^(password|confirmPassword|invitedCode)$/)]),
    );
    expect(member).toMatchObject({ ProviderKey: 'key' });
  });

  it('asks an invited administrator for no affiliation', () => {
    const member = newMember(parts({ provider: 'adminInvite', invitedCode: 'code' }));
    expect(member).toMatchObject({
      invitedCode: 'code',
      password: 'P',
      userTypes: '',
      company: { key: -1, value: '' },
    });
    expect(member).not.toHaveProperty('userCategoryFieldItems');
  });
});
