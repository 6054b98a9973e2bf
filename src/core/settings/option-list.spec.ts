import type { AdditionalSetting } from './additional-setting';
import {
  addOption,
  arrangeOptions,
  freeTitleKey,
  moveOptions,
  offerOption,
  optionsInUse,
  titleKeysInUse,
} from './option-list';

const record = (id: number, titleTranslationId: string, order: number, userTypeIds?: number[]): AdditionalSetting => ({
  id,
  titleTranslationId,
  order,
  isActive: true,
  userTypeIds,
});

describe('a list of options', () => {
  // Both sides of "jobs" share its title; "talks" is free.
  const options = [
    record(1, 'news', 3, [1]),
    record(2, 'jobs', 1),
    record(3, 'jobs', 1, [2]),
    record(4, 'talks', -1, [1, 2]),
    record(5, 'books', 5),
  ];

  it('shows what is in use, in its order, with the sides of an option together', () => {
    expect(optionsInUse(options).map((sides) => sides.map(({ id }) => id))).toEqual([[2, 3], [1], [5]]);
  });

  it('moves, frees and adds options without a gap in the order', () => {
    const ordersOf = (list: readonly AdditionalSetting[]) => list.map(({ order }) => order);
    expect(ordersOf(arrangeOptions(options, ['books', 'jobs', 'news']))).toEqual([3, 2, 2, -1, 1]);

    // Whoever moves them has seen "talks" before it was removed, and not yet "books".
    expect(ordersOf(moveOptions(options, ['talks', 'news', 'jobs']))).toEqual([1, 2, 2, -1, 3]);

    const withoutJobs = arrangeOptions(options, ['news', 'books']);
    expect(ordersOf(withoutJobs)).toEqual([1, -1, -1, -1, 2]);
    expect(freeTitleKey(withoutJobs)).toBe('jobs');
    const withNewJobs = addOption(withoutJobs, 'jobs', [1, 2, 3]);
    expect(titleKeysInUse(withNewJobs)).toEqual(['news', 'books', 'jobs']);
    expect(withNewJobs.map(({ userTypeIds }) => userTypeIds)).toEqual([[1], [1, 2, 3], [1, 2, 3], [1, 2], undefined]);
    expect(freeTitleKey(arrangeOptions(options, ['news', 'jobs', 'talks', 'books']))).toBeUndefined();
  });

  it('offers one record to a user type, also where none had it', () => {
    expect(offerOption(options, 2, 7, true)[1]!.userTypeIds).toEqual([7]);
    expect(offerOption(options, 3, 2, false).map(({ userTypeIds }) => userTypeIds)).toEqual([
      [1],
      undefined,
      [],
      [1, 2],
      undefined,
    ]);
  });
});
