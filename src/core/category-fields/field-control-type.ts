/** The control in which a field is filled in. */
export enum FieldControlType {
  FreeTextControl = 1,
  SingleSelectControl = 2,
  MultiSelectControl = 3,
  ComboBoxControl = 4,
  CalendarControl = 5,
  GoogleMapsControl = 6,
  CheckBox = 7,
  label = 8,
  button = 9,
}

/** Keys of the controls' names; those that administrators cannot choose have none. */
export const FieldControlTypeNames: ReadonlyMap<FieldControlType, string> = new Map([
  [FieldControlType.FreeTextControl, 'FreeText'],
  [FieldControlType.SingleSelectControl, 'SingleSelect'],
  [FieldControlType.MultiSelectControl, 'MultiSelect'],
  [FieldControlType.ComboBoxControl, 'ComboBox'],
  [FieldControlType.CalendarControl, 'Calendar'],
  [FieldControlType.GoogleMapsControl, 'GoogleMaps'],
]);
