import { type Label, LabelRelatedEntityType } from '../../src/core/labels/label.ts';
import { nextId } from '../server/records.ts';
import { matches } from './search.ts';

interface KeptLabel extends Label {
  id: number;
  /** What it is on. */
  type: LabelRelatedEntityType;
  /** Folders and resources of a group have labels of their own. */
  groupId: number | null;
}

export const groupLabels: readonly KeptLabel[] = ['Class', 'Sport', 'Music', 'Profession', 'Place', 'Reading'].map(
  (name, index) => ({ id: index + 1, name, type: LabelRelatedEntityType.Groups, groupId: null }),
);

const labels: KeptLabel[] = [...groupLabels];

export const labelsOf = (types: readonly LabelRelatedEntityType[], groupId: number | null, text = ''): Label[] =>
  labels
    .filter((label) => types.includes(label.type) && label.groupId === groupId && matches(label.name, text))
    .map(toLabel);

/** The labels that a record gets: known ones as they are, whatever their case, and new ones with an id. */
export function storeLabels(
  sent: readonly Pick<Label, 'name'>[],
  type: LabelRelatedEntityType,
  groupId: number | null = null,
): Label[] {
  return sent.map(({ name }) => {
    const known = labels.find(
      (label) =>
        label.type === type && label.groupId === groupId && label.name.toLowerCase() === name.trim().toLowerCase(),
    );
    const label = known ?? { id: nextId(labels), name: name.trim(), type, groupId };
    if (!known) {
      labels.push(label);
    }
    return toLabel(label);
  });
}

const toLabel = ({ id, name }: KeptLabel): Label => ({ id, name });
