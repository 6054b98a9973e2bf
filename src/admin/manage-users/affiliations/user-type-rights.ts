import { upperFirst } from '../../../core/translations/find-text';
import { levelOf, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import type {
  ActionAuthorization,
  PermissionActionItem,
  RelationAuthorization,
  UserTypePermissions,
  UserTypeRelationGroup,
} from './user-type-permissions';

type UserTypes = readonly UserTypePermissions[];

/** Rights of one user type that are chosen together: a column of the table. */
export interface RightsList {
  /** "view", "create", or the name of a right that holds towards other user types. */
  id: string;
  titleKey: string;
  choices: readonly PermissionChoice[];
}

export const inUse = (types: UserTypes): UserTypePermissions[] =>
  types.filter(({ order }) => order > 0).toSorted((a, b) => a.order - b.order);

/** These user types are in use, in this order; the others are free. */
export const arrangeTypes = (types: UserTypes, ids: readonly number[]): UserTypePermissions[] =>
  types.map((type) => ({ ...type, order: ids.indexOf(type.id) + 1 || -1 }));

const isCreate = ({ eUserActionId }: ActionAuthorization): boolean => /create/i.test(eUserActionId);

/** The page on which something is written: "CreateJobs" needs "Jobs", "CreateGroup" needs "Groups". */
const pageOf = (right: ActionAuthorization, { actions }: UserTypePermissions): ActionAuthorization | undefined =>
  actions.view.find(({ eUserActionId }) =>
    right.eUserActionId.toLowerCase().includes(eUserActionId.slice(0, -1).toLowerCase()),
  );

/** A right without "create" in its name hangs on the one that creates something on the same page. */
const masterOf = (right: ActionAuthorization, type: UserTypePermissions): ActionAuthorization | undefined =>
  type.actions.create.find((other) => isCreate(other) && pageOf(other, type) === pageOf(right, type));

/** Offered is what can be written on a page that is seen, and with it what hangs on that. */
const isOffered = (right: ActionAuthorization, type: UserTypePermissions): boolean =>
  (pageOf(right, type)?.isAuthorized ?? true) && (isCreate(right) || (masterOf(right, type)?.isAuthorized ?? true));

const choiceOf = ({ eUserActionId, isAuthorized }: ActionAuthorization): PermissionChoice => ({
  id: eUserActionId,
  titleKey: eUserActionId,
  isOn: isAuthorized,
});

/** What can be posted on the pages that the user type sees. */
function createChoices(type: UserTypePermissions): PermissionChoice[] {
  return type.actions.create
    .filter((right) => pageOf(right, type)?.isAuthorized)
    .flatMap((right) => {
      const masterId = isCreate(right) ? undefined : masterOf(right, type)?.eUserActionId;
      return isCreate(right) || masterId ? { ...choiceOf(right), masterId } : [];
    });
}

/** Switches that narrow a right down bear its name: "CanMessageHelpersOnly" belongs to "CanMessage". */
const narrowing = (relation: string, { actions }: UserTypePermissions): ActionAuthorization[] =>
  actions.switch.filter(({ eUserActionId }) => eUserActionId.toLowerCase().includes(relation.toLowerCase()));

export function rightsLists(type: UserTypePermissions, types: UserTypes): RightsList[] {
  return [
    { id: 'view', titleKey: 'canViewPages', choices: type.actions.view.map(choiceOf) },
    { id: 'create', titleKey: 'canPostContentOn', choices: createChoices(type) },
    ...type.actions.multiSelect.map(({ eUserActionId: id, targetUserTypes }) => ({
      id,
      titleKey: id,
      choices: [
        ...inUse(types).map((other) => ({
          id: String(other.id),
          titleKey: other.translationKey,
          isOn: targetUserTypes.includes(other.id),
        })),
        ...narrowing(id, type).map((right) => ({ ...choiceOf(right), isExtra: true })),
      ],
    })),
  ];
}

/** Rights with a switch of their own in the table. */
export const plainSwitches = ({ actions }: UserTypePermissions): ActionAuthorization[] =>
  actions.switch.filter(
    ({ eUserActionId }) => !/helpersonly|viewfulladdress|showprepopcontactdetails/i.test(eUserActionId),
  );

/** The user type once these changes in a list are in force. Who no longer sees a page posts nothing there either. */
export function withChoices(
  type: UserTypePermissions,
  listId: string,
  choices: readonly PermissionChoice[],
): UserTypePermissions {
  const chosen = new Map(choices.map(({ id, isOn }) => [id, isOn]));
  const turn = (rights: readonly ActionAuthorization[]) =>
    rights.map((right) => ({ ...right, isAuthorized: chosen.get(right.eUserActionId) ?? right.isAuthorized }));
  const { view, create, multiSelect, switch: switches } = type.actions;
  const turned = {
    ...type,
    actions: { ...type.actions, view: turn(view), create: turn(create), switch: turn(switches) },
  };
  turned.actions.create = turned.actions.create.map((right) => ({
    ...right,
    isAuthorized: right.isAuthorized && (pageOf(right, turned)?.isAuthorized ?? true),
  }));
  const added = choices.filter(({ id, isOn }) => isOn && Number(id)).map(({ id }) => Number(id));
  const targetsOf = ({ targetUserTypes }: RelationAuthorization) =>
    [...new Set([...targetUserTypes, ...added])].filter((id) => chosen.get(String(id)) !== false);
  turned.actions.multiSelect = multiSelect.map((right) =>
    right.eUserActionId === listId ? { ...right, targetUserTypes: targetsOf(right) } : right,
  );
  return turned;
}

/** A user type that has just come into use: its members see and post everything, and reach everybody. */
export const withFirstRights = (type: UserTypePermissions, types: UserTypes): UserTypePermissions =>
  withRights(type, (right, kind) => kind === 'view' || (kind === 'create' && isCreate(right)), [
    ...inUse(types).map(({ id }) => id),
    type.id,
  ]);

/** A user type that nobody uses any more keeps no rights for the next one in its place. */
export const withoutRights = (type: UserTypePermissions): UserTypePermissions => withRights(type, () => false, []);

type RightKind = 'view' | 'create' | 'switch';

function withRights(
  type: UserTypePermissions,
  isOn: (right: ActionAuthorization, kind: RightKind) => boolean,
  targetUserTypes: number[],
): UserTypePermissions {
  const set = (kind: RightKind) => type.actions[kind].map((right) => ({ ...right, isAuthorized: isOn(right, kind) }));
  const multiSelect = type.actions.multiSelect.map((right) => ({ ...right, targetUserTypes }));
  return { ...type, actions: { view: set('view'), create: set('create'), switch: set('switch'), multiSelect } };
}

/** A user type that is free offers nothing. */
export const actionItems = (type: UserTypePermissions, kinds: readonly RightKind[]): PermissionActionItem[] =>
  kinds.flatMap((kind) =>
    type.actions[kind].map((right) => ({
      id: right.eUserActionId,
      translationKey: right.eTranslationId,
      isActivated: right.isAuthorized,
      isShown: type.order > 0 && (kind !== 'create' || isOffered(right, type)),
    })),
  );

/** A user type that is free reaches nobody, and says so in small letters. */
export const relationGroups = (type: UserTypePermissions, types: UserTypes): UserTypeRelationGroup[] =>
  type.actions.multiSelect.map(({ eUserActionId, eTranslationId, targetUserTypes }) => {
    const group = { id: eUserActionId, userTypeId: type.id, translationKey: eTranslationId };
    if (type.order < 1) {
      return { ...group, label: 'none', relatedUserTypes: [], relatedActions: [] };
    }
    const { choices } = rightsLists(type, types).find(({ id }) => id === eUserActionId)!;
    const names = new Set(narrowing(eUserActionId, type).map((right) => right.eUserActionId));
    return {
      ...group,
      label: upperFirst(levelOf(choices)),
      relatedUserTypes: inUse(types).map(({ id, translationKey }) => ({
        id,
        translationKey,
        isActivated: targetUserTypes.includes(id),
      })),
      relatedActions: actionItems(type, ['switch']).filter(({ id }) => names.has(id)),
    };
  });
