/*
 * Checks when the service finds that a digest would reach nobody, with a test gateway that answers
 * its three requests. A row gives the schedule, the ids of the lists and user types that still
 * exist, and the expected result.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import { DigestFrequency } from '../model/digest';
import { SendToType } from '../model/send-to-type';
import { DigestService } from './digest.service';

const toLists = { sendTo: SendToType.MailingList, mailingListIds: [7], affiliations: null };
const toMembers = { sendTo: SendToType.Registered, mailingListIds: null, affiliations: [7] };

// The deleted cases offer id 7 among the records of the other kind, so mixing up lists and user
// types would fail the test.
it.each([
  ['a mailing list that is there', toLists, [7], [], false],
  ['a deleted mailing list', toLists, [8], [7], true],
  ['an affiliation that is there', toMembers, [], [7], false],
  ['a deleted affiliation', toMembers, [7], [8], true],
  ['expected people without one', { ...toMembers, sendToPrepopWithoutAffiliation: true }, [], [], false],
  ['nobody, as it never goes out', { ...toLists, frequency: DigestFrequency.Never }, [], [], false],
])('knows whether somebody gets a digest for %s', (_, schedule, lists, userTypes, expected) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const isForNobody = vi.fn();
  TestBed.inject(DigestService).isScheduledForNobody().subscribe(isForNobody);
  const records = (ids: number[]) => ids.map((id) => ({ id }));
  // A time zone is given, so the general settings are not asked for. The row is spread last, which
  // lets its Never replace Weekly.
  answer('/digests/schedule', { frequency: DigestFrequency.Weekly, timeZone: 'UTC', ...schedule });
  answer('/distribution-lists/mailing-view', records(lists));
  answer('/UserTypes', records(userTypes));
  expect(isForNobody).toHaveBeenCalledExactlyOnceWith(expected);
});
