import { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';
import { canSee, groupById, holdsIn, isAdminOf, isMemberOf, mayWriteToAll, type Group } from '../community/groups.ts';
import type { Person } from '../community/person.ts';
import { holds } from '../community/rights.ts';
import { Failure } from './answers.ts';

/** Whom an address answers. Throws when it does not answer the one who asks; `group` is the one in the address. */
export type Access = (me: Person | undefined, group: Group | null) => void;

const refuse = (reason: string): never => {
  throw new Failure(401, reason);
};

export const open: Access = () => undefined;

export function signedIn(me: Person | undefined): asserts me is Person {
  if (!me) {
    refuse('Please sign in again.');
  }
}

export function outside(me: Person | undefined): asserts me is Person {
  signedIn(me);
  if (me.approvalStatus !== UserApprovalStatus.Approved) {
    refuse('Your account has to be approved first.');
  }
}

export const members: Access = (me, group) => {
  outside(me);
  if (group && !canSee(group, me)) {
    refuse('This group is for its members.');
  }
};

export const may =
  (right: string): Access =>
  (me, group) => {
    members(me, group);
    if (group ? !isMemberOf(group, me!) && !isAdminOf(group, me!) : !holds(me!, right)) {
      refuse(group ? 'Only members of the group can write here.' : 'You may not do this here.');
    }
    if (group && !holdsIn(group, me!, right)) {
      refuse('You may not do this in the group.');
    }
  };

export const groupAdmin: Access = (me, group) => {
  outside(me);
  if (group ? !isAdminOf(group, me) : !me.isSchoolAdmin) {
    refuse('This is for administrators of the group.');
  }
};

export const groupWriter: Access = (me, group) => {
  outside(me);
  if (group ? !mayWriteToAll(group, me) : !me.isSchoolAdmin) {
    refuse('You may not write to everybody here.');
  }
};

export const admin: Access = (me) => {
  if (!me?.isSchoolAdmin) {
    refuse('This is for administrators only.');
  }
};

/** The group in an address such as "/groups/:groupId/feed". */
export const groupIn = ({ groupId }: Record<string, string>): Group | null =>
  groupId === undefined ? null : groupById(Number(groupId));
