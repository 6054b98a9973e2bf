import { DigestFrequency, type DigestScheduleDto } from '../model/digest';
import { SendToType } from '../model/send-to-type';

/** Nobody is chosen to get the digest, though it is to go out. What has been deleted since must be left out before. */
export function isForNobody(schedule: DigestScheduleDto): boolean {
  const { frequency, sendTo, mailingListIds, affiliations, sendToPrepopWithoutAffiliation } = schedule;
  const hasRecipients =
    sendTo === SendToType.MailingList ? mailingListIds?.length : affiliations?.length || sendToPrepopWithoutAffiliation;
  return frequency !== DigestFrequency.Never && !hasRecipients;
}
