import { MentoringRoleEnum } from '../model/mentoring-role';
import { declineTexts } from './decline-texts';
import type { MentoringRelationship } from './mentoring-relationship';
import { RequestDirection } from './request-direction';

const texts: Record<string, string> = {
  option3: 'boats',
  declineRequestMessage: String.raw`Dear #firstname#,\nno #MentoringOption#.<br>#FirstNameOfMentor# to #FirstNameOfMentee#`,
  decliningMentoringRequestEmailSubject: '#FirstName# is no mentor for #FirstNameOfMentee#',
  decliningMentoringOfferEmailBody: '#FirstName#: #FirstNameOfMentee# thanks #FirstNameOfMentor#',
  decliningMentoringOfferEmailSubject: '#FirstName# needs no #mentoringType',
};

it.each([
  [
    'a request',
    MentoringRoleEnum.Mentee,
    'Hannah is no mentor for Samuel',
    'Dear Samuel,\nno boats.\nHannah to Samuel',
  ],
  ['an offer', MentoringRoleEnum.Mentor, 'Hannah needs no boats', 'Samuel: Hannah thanks Samuel'],
])('suggests how to decline %s', (_, mentoringRole, subject, message) => {
  const request = {
    mentoringRole,
    requestDirection: RequestDirection.Received,
    mentoringTypeTranslationKey: 'option3',
    user: { firstName: 'Samuel' },
  } as MentoringRelationship;
  expect(declineTexts(request, 'Hannah', (key) => texts[key]!)).toEqual({ subject, message });
});
