import { EnumHelper } from '../../../core/helpers/enum-helper';
import { FiltersValidationType } from './filters-validation-type';

/** Without any finding nothing stands in the way either. */
export const hasConflict = (findings: number): boolean =>
  Boolean(findings) && !EnumHelper.isEnumValueIncluded(findings, FiltersValidationType.None);

export const hasMatches = (findings: number): boolean =>
  !EnumHelper.isEnumValueIncluded(findings, FiltersValidationType.noSuggestedMatches);

/** Text keys of what stands in the way. */
export const conflictsIn = (findings: number): string[] =>
  EnumHelper.toKeyValuePairList(FiltersValidationType)
    .filter(({ key, value }) => value.startsWith('mentoring_') && EnumHelper.isEnumValueIncluded(findings, key))
    .map(({ value }) => value);
