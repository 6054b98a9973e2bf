export type SelectionId = number | string;

const idOf = (selected: unknown, keepsText: boolean): SelectionId | null => {
  const id = selected && typeof selected === 'object' && 'id' in selected ? selected.id : selected;
  if (keepsText && typeof id === 'string') {
    return id;
  }
  const number = isNaN(Number(id)) ? NaN : parseInt(String(id), 10);
  return isNaN(number) ? null : number;
};

/** The ids behind a value that is an id, a record, or a list of either. In a list 0 stands for nothing. */
export function extractSelectionId(selected: unknown, keepsText = false): SelectionId | SelectionId[] | null {
  if (!Array.isArray(selected)) {
    return idOf(selected, keepsText);
  }
  const ids = selected
    .map((entry: unknown) => idOf(entry, keepsText))
    .filter((id): id is SelectionId => id !== null && id !== 0);
  return ids.length ? ids : null;
}
