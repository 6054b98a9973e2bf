import { GroupMemberStatus, GroupPrivacyType, GroupType } from '../../src/core/groups/group.ts';
import type { Label } from '../../src/core/labels/label.ts';
import { MassMessagingPermissionType } from '../../src/groups/admin/settings/group-settings.ts';
import type { MemberFilter } from './find-members.ts';
import { picture } from './pictures/addresses.ts';
import { found } from '../server/records.ts';
import { groupLabels } from './labels.ts';
import { members } from './people.ts';
import type { Person } from './person.ts';
import { Random } from './random.ts';
import { ago } from './time.ts';

export interface Group {
  id: number;
  name: string;
  description: string;
  website: string | null;
  /** Empty for a group without a picture of its own. */
  logoUrl: string;
  bannerUrl: string;
  groupType: GroupType;
  groupPrivacyType: GroupPrivacyType;
  labels: Label[];
  parentId: number | null;
  /** Where everybody stands who has joined or asked to. */
  memberships: Map<number, GroupMemberStatus>;
  adminIds: number[];
  /** Waits for an administrator of the platform; until then nobody else sees it. */
  isPending: boolean;
  /** An administrator refused it, and it stays hidden. */
  isDenied?: boolean;
  created: Date;
  /** When people asked to be let in. */
  asked?: Map<number, Date>;
  /** Whoever fits joins without asking. */
  rules?: MemberFilter;
  /** What its members may not do, by affiliation; others may do what is usual. */
  refusedRights?: Record<number, readonly string[]>;
  /** Who may write to everybody, besides its administrators. */
  writers?: { type: MassMessagingPermissionType; personIds: readonly number[] };
  /** The feed says nothing of those who joined last. */
  hidesNewMembers?: boolean;
}

/** For groups without pictures of their own. */
export const usualPictures = { logoUrl: picture('college/square'), bannerUrl: picture('college/wide') };

/** The group behind the volunteer portal; initiatives are its sub-groups. */
export const VOLUNTEERS_GROUP = 1;

type Row = [name: string, label: string, scene: string, share: number, description: string, options?: Partial<Group>];

const rows: Row[] = [
  [
    'Larkmoor volunteers',
    '',
    'meadow',
    0.5,
    'Everybody who gives an hour now and then. Pick an initiative and say hello.',
    { groupType: GroupType.Volunteers },
  ],
  [
    'Reading room evenings',
    '',
    'books',
    0.05,
    'We keep the library open on Thursday evenings. Two people, one kettle.',
    { parentId: VOLUNTEERS_GROUP },
  ],
  [
    'River clean-up',
    '',
    'lake',
    0.08,
    'Boots, gloves and a picnic, on the first Saturday of each month.',
    { parentId: VOLUNTEERS_GROUP },
  ],
  ['Homework club', '', 'desk', 0.04, 'An hour a week with pupils of the town school.', { parentId: VOLUNTEERS_GROUP }],
  [
    'Larkmoor Rowing',
    'Sport',
    'lake',
    0.42,
    'Anyone who has ever caught a crab on the lake. Training on Tuesdays, tea on Saturdays, regatta in June.',
    { groupType: GroupType.Premium },
  ],
  ['Learn to scull', 'Sport', 'lake', 0.05, 'From zero, in calm water.', { parentId: 5 }],
  ['Veterans’ eight', 'Sport', 'lake', 0.03, 'Slower, wiser, still afloat.', { parentId: 5 }],
  ['Class of 2009', 'Class', 'dusk', 0.2, 'The year with the flood, the bonfire and the missing yearbook.'],
  ['Class of 1996', 'Class', 'college', 0.09, 'Thirty years soon. Somebody has to book the hall.'],
  ['Class of 2018', 'Class', 'college', 0.12, 'Jobs, sofas and reunions.'],
  [
    'Women in Engineering',
    'Profession',
    'stage',
    0.24,
    'Bridges, tunnels, code and acoustics. We meet online on the first Monday and in person twice a year.',
    { groupType: GroupType.Premium },
  ],
  ['First job club', 'Profession', 'desk', 0.16, 'CVs on the table, honest answers, no embarrassment.'],
  [
    'Changing course after forty',
    'Profession',
    'stage',
    0.08,
    'For people who did it, are doing it, or lie awake thinking about it.',
  ],
  ['Teachers’ staff room', 'Profession', 'books', 0.1, 'Lesson ideas, moral support and biscuits.'],
  ['Founders and freelancers', 'Profession', 'city', 0.13, 'First invoice to first employee.'],
  [
    'Health professionals',
    'Profession',
    'desk',
    0.1,
    'A quiet corner for those who work nights.',
    { groupPrivacyType: GroupPrivacyType.Closed },
  ],
  ['Larkmoor choir', 'Music', 'choir', 0.15, 'We sing in the chapel at the Lantern Supper. Tenors are fed for free.'],
  ['Chamber music weekend', 'Music', 'choir', 0.05, 'Bring an instrument and a torch.'],
  ['Ridge walkers', 'Sport', 'ridge', 0.2, 'One walk a month. The next one is flatter, we promise.'],
  ['Slow cycling', 'Sport', 'meadow', 0.09, 'We arrive. Eventually.'],
  ['Chess by post', 'Reading', 'desk', 0.04, 'One move a day keeps the mind awake.'],
  [
    'Friends of the municipal library and reading room',
    'Reading',
    'books',
    0.16,
    'Opening hours, book sales and a roof that no longer leaks.',
    { groupType: GroupType.Premium },
  ],
  ['Book circle', 'Reading', 'books', 0.12, 'A novel every six weeks; nobody checks whether you finished it.'],
  ['London', 'Place', 'city', 0.22, 'Pub on the last Thursday, museum on the second Sunday.'],
  ['Manchester and the hills', 'Place', 'city', 0.12, 'Between the tram and the moor.'],
  ['Berlin and Hamburg', 'Place', 'city', 0.06, 'Stammtisch auf Englisch, Kuchen auf Deutsch.'],
  ['East Asia', 'Place', 'city', 0.1, 'From Tokyo to Singapore, with a call that suits nobody’s clock equally.'],
  ['West Africa', 'Place', 'meadow', 0.08, 'Lagos, Accra and everybody on the way.'],
  ['North America', 'Place', 'city', 0.14, 'Two coasts and a lot in between.'],
  ['Photography walk', 'Reading', 'ridge', 0.09, 'One lens, two hours, three good pictures.'],
  [
    'Parents of students',
    'Class',
    'college',
    0.07,
    'What to pack, when to call, how to let go.',
    { groupPrivacyType: GroupPrivacyType.Closed },
  ],
  [
    'Regatta committee',
    'Sport',
    'dusk',
    0.03,
    'Sandwiches, safety and the loudspeaker.',
    { groupPrivacyType: GroupPrivacyType.Closed },
  ],
];

const CHOIR = 17;
// The groups in which the demo accounts and their friends are.
const favourites = [VOLUNTEERS_GROUP, 5, 8, 11, CHOIR, 19, 22];

export const groups: Group[] = rows.map(([name, label, scene, share, description, options], index) => {
  const id = index + 1;
  const random = new Random(`group ${name}`);
  const everybody = members();
  const joined = random.sample(everybody.slice(3), Math.round(everybody.length * share)).map((person) => person.id);
  const adminIds = id === CHOIR ? [1] : [4 + (id % 8)];
  const memberIds = new Set([...adminIds, ...(favourites.includes(id) ? [1, 2, 4, 5, 6] : []), ...joined]);
  return {
    id,
    name,
    description: `<p>${description}</p>`,
    website: null,
    logoUrl: picture(`${scene}/${id}/square`),
    bannerUrl: picture(`${scene}/${id}/wide`),
    groupType: GroupType.Regular,
    groupPrivacyType: GroupPrivacyType.Open,
    labels: groupLabels.filter(({ name }) => name === label).map(({ id, name }) => ({ id, name })),
    parentId: null,
    memberships: new Map([...memberIds].map((personId) => [personId, GroupMemberStatus.Approved])),
    adminIds,
    isPending: false,
    created: ago(400 - id * 11),
    ...options,
  };
});

/** Addresses of a service that serves groups, the volunteer portal and its initiatives alike, such as "/:groupId/feed". */
export const groupPaths = (path: string): string[] =>
  ['/groups', '/volunteers', '/volunteers/initiatives'].map((prefix) => prefix + path);

/** An address of the portal with its twins for groups, the volunteer portal and initiatives. */
export const everywhere = (path: string): string[] => [path, ...groupPaths(`/:groupId${path}`)];

/** Which of an operation's paths serves a group. For the volunteer portal it is the first of two, for initiatives the last. */
export function pathFor(group: Group, paths: readonly string[]): string | undefined {
  const own = paths.filter((path) => path.startsWith(isOrdinary(group) ? '/groups/' : '/volunteers/'));
  return group.id === VOLUNTEERS_GROUP ? own[0] : own.at(-1);
}

export const groupById = (id: number): Group => found(groups, id);

export function isMemberOf(group: Group, person: Person): boolean {
  return group.memberships.get(person.id) === GroupMemberStatus.Approved;
}

export function mayWriteToAll(group: Group, person: Person): boolean {
  const { type, personIds = [] } = group.writers ?? {};
  const isChosen = type === MassMessagingPermissionType.All || personIds.includes(person.id);
  return isAdminOf(group, person) || (isMemberOf(group, person) && isChosen);
}

/** Whoever looks after the volunteer portal looks after its initiatives too. */
export function isAdminOf({ adminIds, parentId }: Group, person: Person): boolean {
  const isPortalAdmin = parentId === VOLUNTEERS_GROUP && groupById(VOLUNTEERS_GROUP).adminIds.includes(person.id);
  return person.isSchoolAdmin || adminIds.includes(person.id) || isPortalAdmin;
}

export function membersOf(group: Group): Person[] {
  return members().filter((person) => isMemberOf(group, person));
}

/** When somebody joined a group or asked to. */
export const joinedOn = ({ asked, created }: Group, { id, joined }: Person): Date =>
  asked?.get(id) ?? (joined > created ? joined : created);

/** Closed groups are for their members and for administrators of the platform. */
export function canSee(group: Group, person: Person): boolean {
  const isOpen = group.groupPrivacyType === GroupPrivacyType.Open && !group.isPending;
  return isOpen || isMemberOf(group, person) || isAdminOf(group, person);
}

/** Invitations by e-mail are for administrators, until they let others send them. */
export const refusedIn = ({ refusedRights }: Group, userTypeId: number): readonly string[] =>
  refusedRights?.[userTypeId] ?? ['CanSendEventInvitations'];

/** Whether one of somebody's affiliations has a right in this group. */
export const holdsIn = (group: Group, person: Person, right: string): boolean =>
  isAdminOf(group, person) || person.userTypeIds.some((id) => !refusedIn(group, id).includes(right));

/** The volunteer portal and its initiatives have pages and a menu of their own. */
export function isOrdinary({ id, parentId }: Group): boolean {
  return id !== VOLUNTEERS_GROUP && parentId !== VOLUNTEERS_GROUP;
}

/** The ordinary groups that a person is in. One that was refused is none. */
export function groupsOf(person: Person): Group[] {
  return groups.filter((group) => isOrdinary(group) && !group.isDenied && isMemberOf(group, person));
}
