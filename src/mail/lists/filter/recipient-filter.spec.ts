/*
 * Checks that a saved filter can be turned into lines and back without losing anything. The sample
 * mixes ids that have a kind with ids that have none, and fields that no line can show.
 * RecipientFilter is used directly, without a component or a gateway.
 */
import type { UserFilterDto } from '../../model/distribution-list';
import { type FilterKind, UserFilterOptionType } from './filter-kind';
import { RecipientFilter } from './recipient-filter';

const { AdditionalSetting, Affiliation, CategoryField, Location } = UserFilterOptionType;
/**
 * Gives every kind the title "Degree", so that the tests can tell kinds apart by id alone.
 */
const kind = (id: string, type: UserFilterOptionType, ids: number[], categoryFieldId?: number): FilterKind => ({
  id,
  type,
  title: 'Degree',
  options: ids.map((optionId) => ({ id: optionId, title: `${optionId}` })),
  categoryFieldId,
});
const kinds = [
  kind('field 7', CategoryField, [71, 72], 7),
  kind('field 3', CategoryField, [31], 3),
  kind('help', AdditionalSetting, [1]),
  kind('mentoring', AdditionalSetting, [2]),
  kind('affiliation', Affiliation, [1, 2]),
  kind('location', Location, []),
];
const oslo = { formattedAddress: 'Oslo, Norway', city: 'Oslo' };
const noDates = {
  dateFrom: null,
  dateTo: null,
  updatedFrom: null,
  updatedTo: null,
  lastLoggedInFrom: null,
  lastLoggedInTo: null,
};
/**
 * User type 99, setting 98 and attribute 97 match no kind above, and companies and users have no
 * kind at all. They must survive without a line.
 */
const saved: UserFilterDto = {
  userTypeIds: [2, 99],
  additionalSettingIds: [1, 2, 98],
  categoryFieldItems: [
    { id: 72, categoryFieldId: 7 },
    { id: 31, categoryFieldId: 3 },
    { id: 5, categoryFieldId: 97 },
  ],
  companyIds: [4],
  locations: [oslo],
  userIds: [6],
  dateRanges: { ...noDates, dateFrom: '2024-03-01T00:00:00Z' },
};

describe('RecipientFilter', () => {
  it('says in lines what was saved, and loses nothing that has no line', () => {
    const filter = new RecipientFilter(kinds, saved);
    // Settings 1 and 2 come from one saved array but belong to two kinds, so they make two lines.
    // The kinds with options appear in the reverse of their order above, and the location comes
    // last.
    expect(filter.lines.getRawValue()).toEqual([
      { kindId: 'affiliation', optionIds: [2], location: null },
      { kindId: 'mentoring', optionIds: [2], location: null },
      { kindId: 'help', optionIds: [1], location: null },
      { kindId: 'field 3', optionIds: [31], location: null },
      { kindId: 'field 7', optionIds: [72], location: null },
      { kindId: 'location', optionIds: [], location: oslo },
    ]);
    const again = filter.toUserFilterDto();
    // Entries may come back in another order than they were saved in, so arrays are compared as
    // sorted texts. The date ranges are compared as they are.
    const sorted = (list: readonly unknown[]) => list.map((entry) => JSON.stringify(entry)).sort();
    for (const [name, value] of Object.entries(saved)) {
      const kept = again[name as keyof UserFilterDto];
      expect(Array.isArray(value) ? sorted(kept as unknown[]) : kept).toEqual(
        Array.isArray(value) ? sorted(value) : value,
      );
    }
  });

  it('keeps the dates when a line is added, and leaves out lines that say nothing', () => {
    const filter = new RecipientFilter(kinds, saved);
    // Clearing the lines drops user type 2, which had one, while 99 stays because it never did.
    filter.lines.clear();
    filter.addLine();
    filter.addLine();
    // One line stays as it was added and the other has a place without any details. Neither may
    // add anything, so `locations` ends up empty.
    filter.lines.at(1).patchValue({ kindId: 'location', location: {} });
    expect(filter.toUserFilterDto()).toMatchObject({
      userTypeIds: [99],
      locations: [],
      dateRanges: { ...noDates, dateFrom: '2024-03-01T00:00:00Z' },
    });
  });

  it('tells attributes of the same name apart', () => {
    const filter = new RecipientFilter(kinds);
    filter.addLine();
    filter.lines.at(0).patchValue({ kindId: 'field 7', optionIds: [71] });
    // The attribute's number goes along with the option, so 71 is stored under attribute 7
    // although attribute 3 has the same title.
    expect(filter.toUserFilterDto().categoryFieldItems).toEqual([{ id: 71, categoryFieldId: 7 }]);
  });
});
