import type { TranslatedCategoryItem } from '../../core/portal/portal-lookups';

/** The kinds of employment come as a record; lists of choices take them like the options of a profile attribute. */
export const jobTypeItems = (names: Record<number, string>): TranslatedCategoryItem[] =>
  Object.entries(names).map(([key, value]) => ({ key: Number(key), value }));
