import { AppConstants } from '../../../core/environment/app-constants';
import type { RegistrationEntry } from '../../../core/registration/registration-entry';
import type { EducationChange } from '../../../shared/education/education-change';
import type { CroppedImageData } from '../../../shared/files/cropped-image';
import type { LinkedinPerson } from '../linkedin-person';

export interface NewMemberParts {
  entry: RegistrationEntry;
  form: { firstName: string; lastName: string; email: string; password: string; confirmPassword: string };
  pictureUrl: string | null;
  uploadedImage?: CroppedImageData;
  userTypes: readonly { id: number }[];
  degrees: readonly (EducationChange | null)[];
  interests: EducationChange | null;
  personal: EducationChange | null;
  linkedinPerson?: LinkedinPerson;
}

/** The record with which somebody registers; its fields depend on the way they came. */
export function newMember(parts: NewMemberParts): Record<string, unknown> {
  const { entry, form, uploadedImage, linkedinPerson } = parts;
  const { firstName, lastName, email, password, confirmPassword } = form;
  // With it there is no field for a password or an invitation, not even an empty one.
  const isFromLinkedin = entry.provider === 'LinkedIn';
  const defaultPicture = `${AppConstants.legacyCdnUrl}/images/user_icon.png`;
  const common = {
    firstName,
    lastName,
    email,
    pictureUrl: parts.pictureUrl === defaultPicture ? null : parts.pictureUrl,
    ...(uploadedImage && { ImageData: { base64: uploadedImage.base64, fileName: uploadedImage.fileName } }),
    positions: linkedinPerson ? JSON.stringify(linkedinPerson.positions?.values ?? '') : '',
    publicProfileUrl: linkedinPerson?.publicProfileUrl ?? '',
    ...(!isFromLinkedin && { invitedCode: entry.invitedCode }),
  };
  if (entry.provider === 'adminInvite') {
    return { ...common, password, confirmPassword, userTypes: '', company: { key: -1, value: '' } };
  }
  const member = {
    ...common,
    loginProvider: entry.provider,
    returnUrl: globalThis.location.origin,
    userTypes: parts.userTypes,
    userCategoryFieldItems: chosenItems(parts),
    ...(parts.personal?.isValid && parts.personal.personalFields),
  };
  return entry.provider === 'email'
    ? { ...member, password, confirmPassword }
    : {
        ...member,
        ...(!isFromLinkedin && { password: null, confirmPassword: null }),
        userSocialWorkExperience: linkedinPerson?.positions?.values ?? [],
        ...(linkedinPerson && { summary: linkedinPerson.summary }),
        ProviderKey: entry.providerKey,
        Check: entry.check,
      };
}

function chosenItems({ degrees, interests, personal }: NewMemberParts): object[] {
  const ofDegrees = degrees.flatMap((degree, groupIndex) =>
    (degree?.categoryFieldItemIds ?? []).map((item) => ({ ...item, groupIndex })),
  );
  return [
    ...ofDegrees,
    ...(interests?.categoryFieldItemIds ?? []),
    ...((personal?.isValid && personal.categoryFieldItemIds) || []),
  ];
}
