import { CoupledActionMasterMap, CreateActionViewMap } from '../../../core/permissions/action-maps';
import type { UserActionType } from '../../../core/permissions/user-action-type';
import type { PermissionChoice } from '../../../shared/permissions/permission-choice';

/** Something that members of an affiliation may do in a group, or not. */
export interface PermissionAction {
  id: UserActionType;
  /** Text key of its name. */
  translationKeyEnum: string;
  eUserActionEnum: string;
  isActivated: boolean;
}

/** An affiliation whose members are in the group, and what they may do there. */
export interface GroupUserTypePermissions {
  id: number;
  translationKey: string;
  membersCount: number;
  actions: {
    /** Pages that they see. */
    view: PermissionAction[];
    /** What they write there. */
    create: PermissionAction[];
  };
}

/** The back end takes rights by their names. */
interface NamedAction extends Omit<PermissionAction, 'id'> {
  id: string;
  originalId: UserActionType;
  /** For what can be written: whether it is on offer, and the right that it hangs on. */
  isShown?: boolean;
  masterActionId?: string;
}

export interface UserTypePermissionUpdate {
  userTypeId: number;
  actions: NamedAction[];
  id: '';
  label: '';
  translationKey: '';
}

export type RightsKind = keyof GroupUserTypePermissions['actions'];

const choiceOf = ({ translationKeyEnum: key, isActivated }: PermissionAction): PermissionChoice => ({
  id: key,
  titleKey: key,
  isOn: isActivated,
});

/** What can be allowed. Nobody posts on a page that they do not see. */
export function choicesOf({ actions }: GroupUserTypePermissions, kind: RightsKind): PermissionChoice[] {
  if (kind === 'view') {
    return actions.view.map(choiceOf);
  }
  const isSeen = (action: PermissionAction) =>
    actions.view.some(({ id, isActivated }) => isActivated && id === CreateActionViewMap.get(action.id));
  return actions.create.flatMap((action) => {
    const masterId = CoupledActionMasterMap.get(action.id);
    const master = actions.create.find(({ id }) => id === masterId);
    if (!isSeen(master ?? action)) {
      return [];
    }
    return { ...choiceOf(action), masterId: master?.translationKeyEnum };
  });
}

/** The rights with these changes, as far as they are on offer still. With a page goes what can be written there. */
export function updateOf(
  type: GroupUserTypePermissions,
  kind: RightsKind,
  changes: readonly PermissionChoice[],
): UserTypePermissionUpdate {
  const { id: userTypeId, actions } = type;
  const offered = choicesOf(type, kind).map(({ id }) => id);
  const choices = changes.filter(({ id, isOn }) => !isOn || offered.includes(id));
  const chosen = actions[kind].map((action) => ({
    ...action,
    isActivated: choices.find(({ id }) => id === action.translationKeyEnum)?.isOn ?? action.isActivated,
  }));
  const hidden = kind === 'view' ? chosen.filter(({ isActivated }) => !isActivated).map(({ id }) => id) : [];
  const lost = actions.create
    .filter(({ id, isActivated }) => isActivated && hidden.includes(CreateActionViewMap.get(id)!))
    .map((action) => ({ ...action, isActivated: false }));
  return {
    userTypeId,
    actions: [
      ...(kind === 'view' ? chosen.map((action) => named(action, action.eUserActionEnum)) : toPost(chosen, offered)),
      ...lost.map((action) => named(action)),
    ],
    id: '',
    label: '',
    translationKey: '',
  };
}

const named = (action: PermissionAction, id = action.translationKeyEnum) => ({ ...action, originalId: action.id, id });

/** What can be written, and whether that is on offer. Rights that hang on another one name it, and come last. */
function toPost(create: readonly PermissionAction[], offered: readonly string[]): NamedAction[] {
  const masters = create
    .filter(({ id }) => !CoupledActionMasterMap.has(id))
    .map((action) => ({ ...named(action), isShown: offered.includes(action.translationKeyEnum) }));
  const coupled = create.flatMap((action) => {
    const master = masters.find(({ originalId }) => originalId === CoupledActionMasterMap.get(action.id));
    return master ? { ...named(action), isShown: master.isActivated, masterActionId: master.id } : [];
  });
  return [...masters, ...coupled];
}
