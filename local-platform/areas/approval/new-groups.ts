/*
 * Adds 28 groups to the shared list as soon as the module is loaded: 25 that wait for a decision
 * and 3 that were refused. Each gets one founder, who is its only member and administrator.
 */
import { GroupMemberStatus, GroupPrivacyType, GroupType } from '../../../src/core/groups/group.ts';
import { groups } from '../../community/groups.ts';
import { members } from '../../community/people.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { ago } from '../../community/time.ts';
import { nextId } from '../../server/records.ts';

const waiting = [
  'Beekeepers of the moor',
  'Sourdough and science',
  'Night trains',
  'Class of 1988',
  'Lindy hop beginners',
  'Repair café',
  'Larkmoor in Lisbon',
  'Wild swimmers',
  'Board games on Wednesdays',
  'Women in geology',
  'Letter writers',
  'Dads with prams',
  'Old maps and new paths',
  'Bell ringers',
  'Young treasurers',
  'Class of 2023',
  'Open source evenings',
  'Birdwatching before breakfast',
  'Larkmoor in Toronto',
  'Ceramics studio',
  'Amateur astronomers',
  'Carers’ corner',
  'Sketching in museums',
  'Second-hand sailing boats',
  'Allotment neighbours',
];
/**
 * The loop marks a group as denied when its name is in this list, so no name may stand in waiting
 * too.
 */
const refused = ['Larkmoor crypto signals', 'Cheap sunglasses', 'Exam answers 2019'];
const scenes = ['meadow', 'books', 'city', 'ridge', 'desk', 'dusk'];

/** Groups that members created lately: an administrator has not seen them yet, or has refused them. */
for (const [index, name] of [...waiting, ...refused].entries()) {
  // Asked for anew on each pass, so that the groups just pushed are taken into account.
  const id = nextId(groups);
  // Every third member from index 40 on founds a group. The last one, 40 + 27 * 3, is index 121,
  // so at least 122 members are needed.
  const founder = members()[40 + index * 3]!;
  const scene = scenes[index % scenes.length]!;
  groups.push({
    id,
    name,
    description: `<p>${name}: come along and bring a friend.</p>`,
    website: null,
    logoUrl: picture(`${scene}/${id}/square`),
    bannerUrl: picture(`${scene}/${id}/wide`),
    groupType: GroupType.Regular,
    groupPrivacyType: GroupPrivacyType.Open,
    labels: [],
    parentId: null,
    memberships: new Map([[founder.id, GroupMemberStatus.Approved]]),
    adminIds: [founder.id],
    isPending: true,
    isDenied: refused.includes(name),
    created: ago(index % 10, 8 + (index % 12)),
  });
}
