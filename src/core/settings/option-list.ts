import { ArrayHelper } from '../helpers/array-helper';
import type { AdditionalSetting } from './additional-setting';

type Options = readonly AdditionalSetting[];

/** The options in use, in their order. Records that share a title are the sides of one option. */
export function optionsInUse(options: Options): AdditionalSetting[][] {
  const used = options.filter(({ order }) => order > -1).toSorted((a, b) => a.order - b.order);
  return [...new Set(used.map(({ titleTranslationId }) => titleTranslationId))].map((key) =>
    used.filter(({ titleTranslationId }) => titleTranslationId === key),
  );
}

export const titleKeysInUse = (options: Options): string[] =>
  optionsInUse(options).map(([option]) => option!.titleTranslationId);

/** These titles are offered in this order; the records of all others become free. */
export const arrangeOptions = (options: Options, titleKeys: readonly string[]): AdditionalSetting[] =>
  options.map((option) => ({ ...option, order: titleKeys.indexOf(option.titleTranslationId) + 1 || -1 }));

/** Puts the options in use into another order. */
export const moveOptions = (options: Options, titleKeys: readonly string[]): AdditionalSetting[] =>
  arrangeOptions(
    options,
    ArrayHelper.inOrder(titleKeysInUse(options), titleKeys, (key) => key),
  );

/** Title key of the record that the next new option takes. */
export const freeTitleKey = (options: Options): string | undefined =>
  options.find(({ order }) => order === -1)?.titleTranslationId;

/** Puts a free record to use, as the last option and for all these user types. */
export const addOption = (options: Options, titleKey: string, userTypeIds: readonly number[]): AdditionalSetting[] =>
  arrangeOptions(options, [...titleKeysInUse(options), titleKey]).map((option) =>
    option.titleTranslationId === titleKey ? { ...option, userTypeIds: [...userTypeIds] } : option,
  );

/** Offers an option to a user type, or no longer. */
export const offerOption = (
  options: Options,
  id: number,
  userTypeId: number,
  isOffered: boolean,
): AdditionalSetting[] =>
  options.map((option) => {
    const others = option.userTypeIds?.filter((other) => other !== userTypeId) ?? [];
    return option.id === id ? { ...option, userTypeIds: isOffered ? [...others, userTypeId] : others } : option;
  });
