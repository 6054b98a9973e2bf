import type {
  PermissionActionGroup,
  UserTypeChangeRequest,
  UserTypeItem,
  UserTypePermissions,
  UserTypeRelationGroup,
} from '../../../src/admin/manage-users/affiliations/user-type-permissions.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { people } from '../../community/people.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { flag, list, number, oneOf, record, text, type Shape } from '../../server/shape.ts';
import { arrangeUserTypes, USER_TYPES, userTypeOf, userTypes } from '../platform-settings/user-types.ts';
import { createRights, reachRights, rightsOf, switchRights, viewRights } from './rights-of-types.ts';
import { texts } from './texts.ts';

const userTypeId: Shape<number> = (value, name) => {
  const id = number(value, name);
  if (!Number.isInteger(id) || id < 1 || id > USER_TYPES) {
    throw new Failure(400, 'There is no such affiliation.');
  }
  return id;
};
const order = list(record({ id: userTypeId, order: number })) as unknown as Shape<UserTypeItem[]>;
const actions = list(
  record({ id: oneOf(...viewRights, ...createRights, ...switchRights), isActivated: flag }),
) as unknown as Shape<PermissionActionGroup['actions']>;
const actionGroup = record({ id: text(60), userTypeId, actions }) as unknown as Shape<PermissionActionGroup>;
const relation = record({
  id: oneOf(...reachRights),
  userTypeId,
  relatedUserTypes: list(record({ id: userTypeId, isActivated: flag })),
  relatedActions: actions,
}) as unknown as Shape<UserTypeRelationGroup>;
const change = record({
  activeUserTypes: order,
  actions: actionGroup,
  related: list(relation),
}) as unknown as Shape<UserTypeChangeRequest>;

/** The kinds of members, called affiliations on the screens, and what each of them may do. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/Permission', () => Array.from({ length: USER_TYPES }, (_, index) => permissionsOf(index + 1)));
    admin.post('/Permission', order, ({ body }) => {
      const freed = body.filter((type) => type.order < 1).map(({ id }) => id);
      const arranged = body.filter((type) => type.order > 0).sort((a, b) => a.order - b.order);
      const ids = arranged.map(({ id }) => id).filter(isInUse);
      // What another administrator has added in the meantime stays, at the end.
      const others = userTypes.map(({ id }) => id).filter((id) => !ids.includes(id) && !freed.includes(id));
      freed.filter(isInUse).forEach(mustBeEmpty);
      arrangeUserTypes([...ids, ...others]);
      return true;
    });
    admin.post('/Permission/Actions', actionGroup, ({ body }) => {
      mustBeInUse(body.userTypeId);
      allow(body.userTypeId, body.actions);
      return true;
    });
    admin.post('/Permission/UserTypeRelations', relation, ({ body }) => {
      mustBeInUse(body.userTypeId);
      relate(body);
      return true;
    });
    admin.post('/Permission/NewUserType', change, ({ body: { actions: group, related } }) => {
      const { id: kind, userTypeId: id } = group;
      const others = userTypes.map((type) => type.id).filter((other) => other !== id);
      if (kind === 'new') {
        if (isInUse(id)) {
          throw new Failure(409, 'Somebody else has just added an affiliation. Please try again.');
        }
        // Everybody's rights hold towards its members too.
        others.forEach((other) => reachRights.forEach((right) => rightsOf(other).reach[right].add(id)));
      } else {
        mustBeEmpty(id);
      }
      allow(id, group.actions);
      related.forEach(relate);
      arrangeUserTypes(kind === 'new' ? [...others, id] : others);
      return true;
    });
    admin.post(
      '/Permission/EditUserType',
      record({ oldType: userTypeId, newType: userTypeId }),
      ({ body: { oldType, newType } }) => {
        mustBeInUse(newType);
        for (const person of people.filter(({ userTypeIds }) => userTypeIds.includes(oldType))) {
          person.userTypeIds = [...new Set(person.userTypeIds.map((id) => (id === oldType ? newType : id)))];
        }
        return true;
      },
    );
  },
} satisfies Feature;

const isInUse = (id: number): boolean => userTypes.some((type) => type.id === id);
/** Also people who wait for approval have an affiliation; those who were refused or have left count no more. */
const countOf = (id: number): number =>
  people.filter(
    ({ userTypeIds, approvalStatus }) =>
      userTypeIds.includes(id) && ![UserApprovalStatus.Denied, UserApprovalStatus.Deleted].includes(approvalStatus),
  ).length;

function mustBeInUse(id: number): void {
  if (!isInUse(id)) {
    throw new Failure(404, 'This affiliation does not exist any more.');
  }
}

function mustBeEmpty(id: number): void {
  if (countOf(id) > 0) {
    throw new Failure(400, 'Somebody has this affiliation. Choose another one for them first.');
  }
  if (userTypes.length === 1) {
    throw new Failure(400, 'The community needs an affiliation.');
  }
}

function allow(id: number, changes: PermissionActionGroup['actions']): void {
  const { allowed } = rightsOf(id);
  changes.forEach((action) => (action.isActivated ? allowed.add(action.id) : allowed.delete(action.id)));
}

function relate({ id, userTypeId: own, relatedUserTypes, relatedActions }: UserTypeRelationGroup): void {
  const on = relatedUserTypes.filter(({ isActivated }) => isActivated).map((type) => type.id);
  rightsOf(own).reach[id as (typeof reachRights)[number]] = new Set(on);
  allow(own, relatedActions);
}

function permissionsOf(id: number): UserTypePermissions {
  const { allowed, reach } = rightsOf(id);
  const toAction = (right: string) => ({
    eUserActionId: right,
    eTranslationId: right,
    isAuthorized: allowed.has(right),
  });
  return {
    id,
    order: userTypes.findIndex((type) => type.id === id) + 1 || -1,
    translationKey: userTypeOf(id).translationKey,
    membersCount: countOf(id),
    actions: {
      view: viewRights.map(toAction),
      create: createRights.map(toAction),
      multiSelect: reachRights.map((right) => ({
        eUserActionId: right,
        eTranslationId: right,
        targetUserTypes: [...reach[right]],
      })),
      switch: switchRights.map(toAction),
    },
  };
}
