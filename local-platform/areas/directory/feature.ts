import { DirectorySortType } from '../../../src/directory/model/directory-sort-type.ts';
import { fullName } from '../../community/people.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { pageOf } from '../../server/paging.ts';
import { found } from '../../server/records.ts';
import { flag, list, number, optional, record, text, oneOf, words } from '../../server/shape.ts';
import { storeFile } from '../../server/uploads.ts';
import { fieldIds, fieldRows, itemIdsIn } from '../category-fields/fields.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { prepopulated } from '../prepopulated/prepopulated.ts';
import { directoryUser, findPeople, markersFor } from './search.ts';
import { categoryFilters } from './category-filters.ts';
import { texts } from './texts.ts';

const item = record({ categoryFieldId: number, id: number });
const point = record({ lat: number, lng: number });
const search = record({
  freeText: optional(text(200)),
  firstName: optional(text(200)),
  lastName: optional(text(200)),
  displayLostAlumni: optional(flag),
  sortType: optional(
    oneOf(DirectorySortType.Alphabetically, DirectorySortType.Recently, DirectorySortType.RecentlyOnline),
  ),
  companyIds: optional(list(number)),
  userTypeIds: optional(list(number)),
  additionalSettingIds: optional(list(number)),
  CategoryFieldItems: optional(list(item)),
  coordinates: optional(point),
  bounds: optional(record({ north: number, east: number, south: number, west: number })),
  paginationFilter: record({ pageNumber: number, perPage: number }),
});
const message = record({ recipientUserId: number, subject: text(500), messageBody: text() });

/** Finding the members of the platform, in a list and on a map. */
export default {
  texts,
  routes({ get, post }) {
    post('/Directory/Search', search, ({ me, body: { CategoryFieldItems, paginationFilter, ...filter } }) => {
      const people = findPeople({ ...filter, categoryFieldItems: CategoryFieldItems }, me);
      const { data, totalCount } = pageOf(people, {
        pageNumber: String(paginationFilter.pageNumber),
        perPage: String(paginationFilter.perPage),
      });
      return { data: data.map(directoryUser), totalCount };
    });
    post('/Directory/Map/Search', search, ({ me, body: { CategoryFieldItems, ...filter } }) => {
      const markers = markersFor({ ...filter, categoryFieldItems: CategoryFieldItems }, me);
      return {
        markers: markers.toSorted((a, b) => b.count - a.count).slice(0, MOST_MARKERS),
        totalCount: markers.reduce((sum, { count }) => sum + count, 0),
      };
    });

    get('/Directory/display-map', () => true);
    get('/directory/map-settings', ({ me }) => {
      const { lat, lng } = me.location ?? horizontalSettings.location!;
      return { startLocation: { lat, lng }, hideFullAddress: false };
    });
    get('/user/display-predefined', ({ me }) => ({
      class: itemIdsIn(me.answers, fieldIds.graduationYear).length > 0,
      location: me.location !== null,
      industry: itemIdsIn(me.answers, fieldIds.industry).length > 0,
      mentors: true,
      displayLostAlumni: horizontalSettings.displayLostAlumni,
    }));
    get('/User/category-field-type/:type', ({ me, id }) =>
      fieldRows
        .filter(({ eCategoryFieldType }) => Number(eCategoryFieldType) === id('type'))
        .flatMap((field) => itemIdsIn(me.answers, field.id)),
    );
    get('/User/first-class', ({ me }) =>
      itemIdsIn(me.answers, fieldIds.graduationYear)
        .slice(0, 1)
        .map((categoryFieldItemId) => ({ id: fieldIds.graduationYear, categoryFieldItemId })),
    );
    get('/directory/filters/category-fields', ({ languageId }) => categoryFilters(languageId, true));
    get('/directory/filters/display', () => ({ company: true, location: true }));

    post('/PrepopulatedUsers/message', message, ({ me, body, files }) => {
      const { email } = found(prepopulated, body.recipientUserId);
      if (!email) {
        throw new Failure(400, 'Nobody knows the address of this person.');
      }
      const subject = words(500)(body.subject || `${fullName(me)} writes to you`, 'subject');
      const attached = files.map((file) => `<li><a href="${storeFile(file)}">${escape(file.name)}</a></li>`).join('');
      sendMail(email, subject, `<p>${escape(body.messageBody).replace(/\n/g, '<br />')}</p><ul>${attached}</ul>`);
      return true;
    });
  },
} satisfies Feature;

const MOST_MARKERS = 500;

const escape = (words: string): string => words.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;');
