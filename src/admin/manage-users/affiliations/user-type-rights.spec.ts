/*
 * Checks how the rights of a user type become lists of choices, items for the back end and changed
 * copies of the type. The tests share three user types built once, which works because the
 * functions return new objects instead of writing into the given ones. Two of the types are in
 * use, 2 before 1, and the third is free because its order is below one.
 */
import type { UserTypePermissions } from './user-type-permissions';
import {
  actionItems,
  plainSwitches,
  relationGroups,
  rightsLists,
  withChoices,
  withFirstRights,
} from './user-type-rights';

const right = (eUserActionId: string, isAuthorized = true) => ({ eUserActionId, eTranslationId: 0, isAuthorized });
const userType = (id: number, order: number): UserTypePermissions => ({
  id,
  order,
  translationKey: `userType${id - 1}`,
  membersCount: 3,
  actions: {
    view: [right('Feed'), right('Events'), right('Groups', false)],
    create: [
      right('CreateFeeds', false),
      right('CreateEvents'),
      right('CanSendEventInvitations'),
      right('CreateGroup'),
    ],
    multiSelect: [{ eUserActionId: 'CanMessage', eTranslationId: 0, targetUserTypes: [2, 3, 3] }],
    switch: [right('CanMessageHelpersOnly'), right('Chat')],
  },
});
const types = [userType(1, 2), userType(2, 1), userType(3, -1)];
/**
 * Flattens each choice to words such as "2 on" or "CanSendEventInvitations on CreateEvents"; a
 * missing master or extra mark is dropped.
 */
const choicesOf = (type: UserTypePermissions, index: number) =>
  rightsLists(type, types)[index]!.choices.map(({ id, isOn, masterId, isExtra }) =>
    [id, isOn ? 'on' : 'off', masterId, isExtra && 'extra'].filter(Boolean).join(' '),
  );

describe('the rights of a user type', () => {
  it('offers to post on pages that are seen, and sets what belongs together side by side', () => {
    // CreateGroup is missing because Groups is not seen. The invitations have no "create" in their
    // name, so they hang on CreateEvents, which shares the page Events.
    expect(choicesOf(types[0]!, 1)).toEqual([
      'CreateFeeds off',
      'CreateEvents on',
      'CanSendEventInvitations on CreateEvents',
    ]);
    // Type 3 is a target but free, so it is no choice here.
    expect(choicesOf(types[0]!, 2)).toEqual(['2 on', '1 off', 'CanMessageHelpersOnly on extra']);
    expect(plainSwitches(types[0]!).map(({ eUserActionId }) => eUserActionId)).toEqual(['Chat']);
  });

  it('takes posting away with the page, and leaves it off when the page comes back', () => {
    const see = (type: UserTypePermissions, isOn: boolean) =>
      withChoices(type, 'view', [{ id: 'Events', titleKey: '', isOn }]);
    const without = see(types[0]!, false);
    expect(choicesOf(without, 1)).toEqual(['CreateFeeds off']);
    // CreateGroup started on, yet it goes off as well: any change checks every right to post
    // against its page, and Groups was off already.
    expect(actionItems(without, ['create']).map(({ isActivated }) => isActivated)).toEqual([
      false,
      false,
      false,
      false,
    ]);
    expect(choicesOf(see(without, true), 1)[1]).toBe('CreateEvents off');
  });

  it('tells the back end what is on offer, and how many a right holds towards', () => {
    const shown = (type: UserTypePermissions) =>
      actionItems(type, ['view', 'create'])
        .filter(({ isShown }) => isShown)
        .map(({ id }) => id);
    const pages = ['Feed', 'Events', 'Groups'];
    // Pages are shown even when they are off, as Groups is; CreateGroup is not, because its page
    // is off.
    expect(shown(types[0]!)).toEqual([...pages, 'CreateFeeds', 'CreateEvents', 'CanSendEventInvitations']);
    const choices = [{ id: 'CreateEvents', titleKey: '', isOn: false }];
    expect(shown(withChoices(types[0]!, 'create', choices))).toEqual([...pages, 'CreateFeeds', 'CreateEvents']);
    // With 2 and 1 in use, [2, 3, 3] reaches one of two and gives "Some". The extra switch is on
    // throughout, yet no targets still give "None", so it does not count.
    const labels = [[], [2, 3, 3], [1, 2]].map((targetUserTypes) => {
      const { actions, ...type } = types[0]!;
      const multiSelect = [{ ...actions.multiSelect[0]!, targetUserTypes }];
      return relationGroups({ ...type, actions: { ...actions, multiSelect } }, types)[0]!.label;
    });
    expect(labels).toEqual(['None', 'Some', 'All']);
  });

  it('changes no more of whom a right holds towards than was chosen', () => {
    const changed = withChoices(types[0]!, 'CanMessage', [
      { id: '1', titleKey: '', isOn: true },
      { id: '3', titleKey: '', isOn: false },
    ]);
    // Type 2 was not among the changes and stays, 3 goes with both of its entries, and 1 is added
    // at the end.
    expect(changed.actions.multiSelect[0]!.targetUserTypes).toEqual([2, 1]);
  });

  it('lets a new user type see and post everything and reach everybody, itself included', () => {
    const fresh = withFirstRights(types[2]!, types);
    expect(choicesOf(fresh, 0)).toEqual(['Feed on', 'Events on', 'Groups on']);
    expect(choicesOf(fresh, 1)[2]).toBe('CanSendEventInvitations off CreateEvents');
    // The types in use come first in their order, then type 3 itself, which is still free and so
    // not among them.
    expect(fresh.actions.multiSelect[0]!.targetUserTypes).toEqual([2, 1, 3]);
    expect(fresh.actions.switch.some(({ isAuthorized }) => isAuthorized)).toBe(false);
  });
});
