/*
 * Lets the platform and its groups keep, page through, delete and download their mailing lists.
 * Each route exists under two paths, and groupOf turns the call into the owner whose lists are
 * looked at, so the handlers are the same for both. A list is stored as a filter in the shared
 * mailingLists; the people on it are worked out by peopleOn when they are downloaded. What is
 * answered after paging or saving passes through withHistory, which adds the mails sent to that
 * list.
 */
import { ApiErrorCode } from '../../../src/core/gateway/api-response.ts';
import type { UserFilterDto } from '../../../src/mail/model/distribution-list.ts';
import { fullName } from '../../community/people.ts';
import { groupOf } from '../../community/rights.ts';
import { Refusal } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { sliceOf } from '../../server/paging.ts';
import { drop, found, keep } from '../../server/records.ts';
import { date, list, number, oneOf, optional, record, whole, words } from '../../server/shape.ts';
import { sentMails } from '../admin-mail/sent-mails.ts';
import { listsOf, type MailingList, mailingLists, peopleOn } from './mailing-lists.ts';
import { texts } from './texts.ts';

const filter = record<UserFilterDto>({
  userTypeIds: list(number),
  additionalSettingIds: list(number),
  categoryFieldItems: list(record({ id: number, categoryFieldId: number })),
  companyIds: list(number),
  locations: list(whole<UserFilterDto['locations'][number]>()),
  userIds: list(number),
  dateRanges: optional(whole<NonNullable<UserFilterDto['dateRanges']>>()) as never,
});

/** Saved questions about who receives a message: the platform's, and those of each group. */
export default {
  texts,
  routes({ groupWriter }) {
    const both = (path: string): string[] => [
      `/distribution-lists${path}`,
      `/groups/:groupId/distribution-lists${path}`,
    ];
    // Looks among the owner's lists rather than in mailingLists as a whole, so the id of another
    // group's list is not found.
    const listIn = (call: Call): MailingList => found(listsOf(groupOf(call)), call.id());

    groupWriter.get(both('/mailing-view'), (call) => listsOf(groupOf(call)).map(({ id, name }) => ({ id, name })));
    groupWriter.post(both('/next-page'), record({ pageNumber: number, perPage: number }), (call) => {
      const { pageNumber, perPage } = call.body;
      // The filters are left out of the pages; a client fetches them for one list through the
      // user-filters route.
      return sliceOf(listsOf(groupOf(call)), { pageNumber: `${pageNumber}`, perPage: `${perPage}` }).map((entry) => ({
        ...withHistory(entry),
        recipientsFilters: null,
      }));
    });
    groupWriter.post(
      both(''),
      record({
        id: number,
        name: words(50),
        recipientsType: oneOf(1, 2, 3, 4, 5, 6, 7),
        recipientsFilters: filter,
        distributionListType: oneOf(0, 1),
        updateDate: date,
      }),
      (call) => {
        const groupId = groupOf(call);
        const { id, name, recipientsType, recipientsFilters, distributionListType, updateDate } = call.body;
        // Id 0 stands for a new list and skips this check. With another id the result is dropped:
        // the call matters for failing when the owner has no such list.
        if (id) {
          found(listsOf(groupId), id);
        }
        // Names are compared within one owner and without regard to case. List 2, “Alumni”, may be
        // saved again as “ALUMNI” because its own id is passed over, but a new list called
        // “alumni” is refused.
        if (listsOf(groupId).some((other) => other.id !== id && other.name.toLowerCase() === name.toLowerCase())) {
          throw new Refusal(ApiErrorCode.DuplicatedKey, `There is a mailing list called “${name}” already.`);
        }
        // The owner comes from the call and not from the body, so saving cannot hand a list to
        // another group.
        const changed = { id, groupId, name, recipientsType, recipientsFilters, distributionListType, updateDate };
        return withHistory(keep(mailingLists, [changed as MailingList])[0]!);
      },
    );
    groupWriter.delete(both('/:id'), (call) => drop(mailingLists, listIn(call).id));
    groupWriter.get(both('/:id/user-filters'), (call) => listIn(call).recipientsFilters);
    groupWriter.get(both('/:id/download-recipients'), (call) =>
      csv('recipients.csv', [
        ['Name', 'E-mail'],
        ...peopleOn(listIn(call)).map((person) => [fullName(person), person.email]),
      ]),
    );
  },
} satisfies Feature;

/**
 * The history is derived from sentMails at each call and is not stored with the list, so it needs
 * no upkeep when a mail is sent.
 */
const withHistory = (entry: MailingList): object => ({
  ...entry,
  mailingHistory: sentMails
    .filter(({ listIds }) => listIds.includes(entry.id))
    .map(({ id, subject, type, sentDate }) => ({ id, subject, type, sentDate })),
});
