import { USER_TYPES } from '../platform-settings/user-types.ts';

/** Pages that a user type can see. */
export const viewRights = [
  'Feed',
  'Directory',
  'Events',
  'Jobs',
  'Album',
  'Groups',
  'Businesses',
  'Resources',
  'Comments',
  'Mentoring',
];

/** What it can write there. */
export const createRights = [
  'CreateFeeds',
  'CreateComments',
  'CreateEvents',
  'CanSendEventInvitations',
  'CreateJobs',
  'CreateAlbums',
  'CreateGroup',
  'CreateBusinesses',
  'CreateResources',
];

/** Rights that hold towards members of chosen user types. */
export const reachRights = ['CanMessage', 'SeeContactDetails'] as const;

export type ReachRight = (typeof reachRights)[number];

/** The last two narrow a right down to members who offer help. */
export const switchRights = ['ShareContactDetails', 'CanMessageHelpersOnly', 'SeeContactDetailsHelpersOnly'];

/** What members themselves are told of. */
export const memberRights: readonly string[] = [...viewRights, ...createRights];

interface TypeRights {
  /** Everything that is switched on. */
  allowed: Set<string>;
  reach: Record<ReachRight, Set<number>>;
}

const everyType = Array.from({ length: USER_TYPES }, (_, index) => index + 1);

/** Students look, others also post; parents and friends of the college leave jobs and files to those who studied here. */
const refused: Record<number, readonly string[]> = {
  2: ['CreateJobs', 'CreateEvents', 'CanSendEventInvitations', 'CreateBusinesses'],
  5: ['CreateJobs', 'CreateResources'],
  6: ['CreateJobs', 'CreateResources'],
};

const rights = new Map<number, TypeRights>(
  everyType.map((id) => [
    id,
    {
      allowed: new Set([...memberRights, 'ShareContactDetails'].filter((right) => !refused[id]?.includes(right))),
      reach: {
        CanMessage: new Set(everyType),
        // Students are not for parents to ring up.
        SeeContactDetails: new Set(everyType.filter((other) => id !== 5 || other !== 2)),
      },
    },
  ]),
);

export const rightsOf = (userTypeId: number): TypeRights => rights.get(userTypeId)!;
