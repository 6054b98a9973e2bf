/*
 * Checks how the rights of a user type become choices on the page and how edited choices become
 * the update for the back end, above all which rights fall together with another.
 */
import { UserActionType } from '../../../core/permissions/user-action-type';
import { choicesOf, type GroupUserTypePermissions, updateOf } from './group-rights';

const right = (name: keyof typeof UserActionType, isActivated = true) => ({
  id: UserActionType[name],
  translationKeyEnum: name,
  eUserActionEnum: `e${name}`,
  isActivated,
});
/**
 * Jobs is hidden while CreateJobs is on, which lets the tests see that a right to post does not
 * count without its page.
 */
const alumni: GroupUserTypePermissions = {
  id: 1,
  translationKey: 'userType0',
  membersCount: 12,
  actions: {
    view: [right('Feed'), right('Events'), right('Jobs', false)],
    create: [right('CreateFeeds'), right('CreateEvents'), right('CanSendEventInvitations', false), right('CreateJobs')],
  },
};
/**
 * A single choice leaves unrelated rights as they are stored, so the result holds both the rights
 * just switched off and those that were off before.
 */
const switchedOff = (choices: { id: string; isOn: boolean }[], kind: 'view' | 'create') =>
  updateOf(
    alumni,
    kind,
    choices.map((choice) => ({ ...choice, titleKey: '' })),
  )
    .actions.filter(({ isActivated }) => !isActivated)
    .map(({ id }) => id);

it('offers to post on pages that are seen, and invitations with the events', () => {
  expect(choicesOf(alumni, 'create').map(({ id, masterId }) => [id, masterId])).toEqual([
    ['CreateFeeds', undefined],
    ['CreateEvents', undefined],
    ['CanSendEventInvitations', 'CreateEvents'],
  ]);
});

// In the first row eJobs is off from the start and CreateJobs goes because its page is hidden;
// CreateFeeds is the one that falls with Feed.
it.each<[string, 'view' | 'create', string[]]>([
  ['Feed', 'view', ['eFeed', 'eJobs', 'CreateFeeds', 'CreateJobs']],
  ['CreateEvents', 'create', ['CreateEvents', 'CanSendEventInvitations']],
])('switches off %s, and what cannot be without it', (id, kind, expected) =>
  expect(switchedOff([{ id, isOn: false }], kind)).toEqual(expected),
);

it('tells the back end what is on offer, and what hangs on another right', () =>
  expect(updateOf(alumni, 'create', []).actions).toMatchObject([
    { id: 'CreateFeeds', isShown: true },
    { id: 'CreateEvents', isShown: true },
    { id: 'CreateJobs', isShown: false },
    { id: 'CanSendEventInvitations', isShown: true, masterActionId: 'CreateEvents' },
  ]));

it('lets nobody post on a page that somebody else has hidden meanwhile', () => {
  const stored = { ...alumni, actions: { ...alumni.actions, create: [right('CreateJobs', false)] } };
  // CreateJobs is wanted on, but the stored view still has Jobs off, and that decides.
  const { actions } = updateOf(stored, 'create', [{ id: 'CreateJobs', titleKey: '', isOn: true }]);
  expect(actions.map(({ isActivated }) => isActivated)).toEqual([false]);
});
