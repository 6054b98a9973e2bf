/** Something that can be allowed, in a list of check boxes. */
export interface PermissionChoice {
  id: string;
  /** Text key of its name. */
  titleKey: string;
  isOn: boolean;
  /** A switch that belongs to another choice and shows while that one is on. */
  masterId?: string;
  /** A switch below the list that narrows the whole of it down. */
  isExtra?: boolean;
}

/** Text keys of how much of a list is allowed. */
export type PermissionLevel = 'all' | 'some' | 'none';

/** The check boxes alone decide. */
export function levelOf(choices: readonly PermissionChoice[]): PermissionLevel {
  const boxes = choices.filter(isBox);
  const count = boxes.filter(({ isOn }) => isOn).length;
  return count === 0 ? 'none' : count === boxes.length ? 'all' : 'some';
}

export const isBox = ({ masterId, isExtra }: PermissionChoice): boolean => !masterId && !isExtra;

/** The choices that differ from what they were. */
export const changedChoices = (
  before: readonly PermissionChoice[],
  after: readonly PermissionChoice[],
): PermissionChoice[] => after.filter(({ id, isOn }) => before.find((choice) => choice.id === id)?.isOn !== isOn);
