/*
 * Checks how one side of a search is turned into the filter that is sent and into a line of words.
 * One side is varied by kind and audience against a small set of options, so each expectation
 * shows which of its parts count.
 */
import type { MatchingOptions } from '../matching.service';
import { MatchingStatusType } from '../model/matching-filter';
import { type MatchingFilterForm, type MatchingSide, MentoringFilterTypeEnum as Kind } from '../model/matching-side';
import { filterSummary, sideFilter } from './side-filter';

/**
 * Holds just the options these tests need, hence the cast through unknown. Two offerings against
 * one seeking entry make it visible which list was used.
 */
const options = {
  groups: [
    { id: 1, name: 'Rowing' },
    { id: 2, name: 'Choir' },
  ],
  userTypes: [{ id: 5, eTranslationId: 52 }],
  additionalSettings: {
    mentoringOffering: [
      { id: 301, translationKey: 'career' },
      { id: 302, translationKey: 'family' },
    ],
    mentoringSeeking: [{ id: 401, translationKey: 'career' }],
  },
  categoryFields: [
    {
      categoryFieldId: 13,
      categoryFieldTranslation: 'Industry',
      categoryFieldItemTranslations: [{ categoryFieldItemId: 9, value: 'Finance' }],
    },
  ],
} as unknown as MatchingOptions;

const filter: MatchingFilterForm = {
  matchingStatusId: MatchingStatusType.Unmatched,
  groupIds: [2],
  userTypeIds: [],
  location: { formattedAddress: 'Dublin' },
  companyIds: [],
  additionalSettingIds: { mentoringOffering: [302], mentoringSeeking: [] },
  categoryFields: { 13: [9] },
};
/**
 * Carries both a picked user and a full filter, so each kind has something that it must leave out.
 */
const side: MatchingSide = { kind: Kind.Filter, users: [{ id: '7', value: 'Priya' }], filter };

describe('A side of a search', () => {
  it('is sent with what belongs to its kind, and with every kind of mentoring where none is chosen', () => {
    const nothing = { categoryFieldItems: [], groupIds: [], locations: [], matchingStatusId: MatchingStatusType.All };
    expect(sideFilter({ ...side, kind: Kind.All }, 'mentors', options)).toMatchObject({
      ...nothing,
      userIds: [],
      additionalSettingIds: [301, 302],
    });
    // The id '7' is sent as the number 7, and mentees fall back to the seeking list, which gives
    // 401.
    expect(sideFilter({ ...side, kind: Kind.User }, 'mentees', options)).toMatchObject({
      ...nothing,
      userIds: [7],
      additionalSettingIds: [401],
    });
    expect(sideFilter(side, 'mentors', options)).toMatchObject({
      userIds: [],
      groupIds: [2],
      locations: [{ formattedAddress: 'Dublin' }],
      categoryFieldItems: [{ id: 9, categoryFieldId: 13 }],
      additionalSettingIds: [302],
      matchingStatusId: MatchingStatusType.Unmatched,
    });
    // A filter of null counts as nothing chosen, and participants get both lists, offerings first.
    expect(sideFilter({ ...side, filter: null }, 'participants', options).additionalSettingIds).toEqual([
      301, 302, 401,
    ]);
  });

  it('is told in words', () => {
    // String stands in for the translation, so each key comes back as its own text.
    const summaryOf = (told: MatchingSide) => filterSummary(told, 'mentors', options, String);
    // Affiliation is missing because no user type is chosen.
    expect(summaryOf(side)).toBe('Group: Choir. Offering: family. Industry: Finance. Location: Dublin');
    expect(summaryOf({ ...side, kind: Kind.All })).toBe('');
  });
});
