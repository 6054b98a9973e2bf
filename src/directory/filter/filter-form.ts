/*
 * Builds the form of the filter panel and translates between it and the directory's filter. The
 * filter keeps offers and attribute options in two flat lists, while the form has a control for
 * each list of offers and for each attribute. criteriaOf flattens them, and showFilter sorts them
 * back into their controls.
 */
import { FormArray, FormControl, FormGroup, FormRecord } from '@angular/forms';
import type { LocationRecord } from '../../shared/location/location-record';
import type { DirectoryFilter } from '../model/directory-filter';
import type { FilterInputs } from '../model/filter-inputs';

const text = () => new FormControl('', { nonNullable: true });
const ids = () => new FormControl<readonly number[]>([], { nonNullable: true });
export const locationControl = (location: LocationRecord = {}) => new FormControl(location, { nonNullable: true });

/** The part of a search that the filter panel shows. */
export type FilterForm = ReturnType<typeof filterForm>;

export function filterForm({ categoryFields }: FilterInputs) {
  return new FormGroup({
    firstName: text(),
    lastName: text(),
    userTypeIds: ids(),
    locations: new FormArray([locationControl()]),
    companyIds: ids(),
    additionalSettingIds: new FormGroup({
      willingToHelpOffering: ids(),
      willingToHelpSeeking: ids(),
      mentoringOffering: ids(),
      mentoringSeeking: ids(),
    }),
    /** The chosen options of each profile attribute, by its id. */
    categoryFields: new FormRecord(Object.fromEntries(categoryFields.map((field) => [field.categoryFieldId, ids()]))),
  });
}

/**
 * Places without an address are dropped. Options chosen as 50 and 51 under attribute 5 become two
 * items, each with categoryFieldId 5; the record's keys are strings, hence the Number. Some of the
 * lists are built anew on each call, so two results are not identical even when nothing changed.
 */
export function criteriaOf(form: FilterForm): Partial<DirectoryFilter> {
  const { locations, additionalSettingIds, categoryFields, ...others } = form.getRawValue();
  return {
    ...others,
    locations: locations.filter(({ formattedAddress }) => formattedAddress),
    additionalSettingIds: Object.values(additionalSettingIds).flat(),
    CategoryFieldItems: Object.entries(categoryFields).flatMap(([fieldId, itemIds]) =>
      itemIds.map((id) => ({ id, categoryFieldId: Number(fieldId) })),
    ),
  };
}

/** Shows a search that began elsewhere, such as with a tab. Nobody is told of it. */
export function showFilter(form: FilterForm, filter: DirectoryFilter, { additionalSettings }: FilterInputs): void {
  const silently = { emitEvent: false };
  const { firstName, lastName, userTypeIds, companyIds, locations, additionalSettingIds, CategoryFieldItems } = filter;
  // One empty field always stays, so that there is somewhere to type a first place.
  const places = locations.length ? locations : [{}];
  // The array is replaced as a whole because patching would not change how many fields it has.
  form.setControl('locations', new FormArray(places.map(locationControl)), silently);
  form.patchValue({ firstName, lastName, userTypeIds, companyIds }, silently);
  // The filter does not say which list an offer came from, so each control picks the ids among its
  // own options: of 2 and 31, a list with offers 1 and 2 takes only 2. An id that is in none of
  // the lists is not shown.
  for (const [list, control] of Object.entries(form.controls.additionalSettingIds.controls)) {
    const options = additionalSettings[list as keyof typeof additionalSettings];
    control.setValue(
      additionalSettingIds.filter((id) => options.some((option) => option.id === id)),
      silently,
    );
  }
  // Each control is set, also to an empty list, so that nothing of the previous search remains.
  for (const [fieldId, control] of Object.entries(form.controls.categoryFields.controls)) {
    const chosen = CategoryFieldItems.filter(({ categoryFieldId }) => categoryFieldId === Number(fieldId));
    control.setValue(
      chosen.map(({ id }) => id),
      silently,
    );
  }
}
