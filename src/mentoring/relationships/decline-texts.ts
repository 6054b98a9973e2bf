import { StringHelper } from '../../core/helpers/string-helper';
import { isOffer, type MentoringRelationship } from './mentoring-relationship';

/** What a member says who declines, as the platform suggests it: a subject, and a message with line breaks. */
export function declineTexts(
  request: MentoringRelationship,
  myFirstName: string,
  translate: (key: string) => string,
): { subject: string; message: string } {
  const isFromMentor = isOffer(request);
  const theirFirstName = request.user.firstName;
  const [mentor, mentee] = isFromMentor ? [theirFirstName, myFirstName] : [myFirstName, theirFirstName];
  const topic = translate(request.mentoringTypeTranslationKey);
  // The subject speaks of the member, the message to the other one.
  const fill = (key: string, firstName: string): string =>
    StringHelper.replaceAll(translate(key), [
      { replace: '#FirstName#', with: firstName },
      { replace: '#FirstNameOfMentor#', with: mentor },
      { replace: '#mentoringType', with: topic },
      { replace: '#MentoringOption#', with: topic },
      { replace: '#FirstNameOfMentee#', with: mentee },
      { replace: '#mentorFirstName', with: mentor },
    ]);
  return {
    subject: fill(
      isFromMentor ? 'decliningMentoringOfferEmailSubject' : 'decliningMentoringRequestEmailSubject',
      myFirstName,
    ),
    message: fill(isFromMentor ? 'decliningMentoringOfferEmailBody' : 'declineRequestMessage', theirFirstName).replace(
      /\\n|<br>/g,
      '\n',
    ),
  };
}
