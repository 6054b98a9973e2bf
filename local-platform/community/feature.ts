import { PrivacySettingType } from '../../src/profile/model/privacy-setting-type.ts';
import { AutoCompleteEntityType } from '../../src/shared/user-picker/auto-complete-entity-type.ts';
import { badgeById, holdersOf } from '../areas/badges/badges.ts';
import { fieldIds, itemIdsIn } from '../areas/category-fields/fields.ts';
import { joinMatchingGroups } from '../areas/groups/rules.ts';
import { admin as forAdmins, members as forMembers } from '../server/access.ts';
import { content } from '../server/answers.ts';
import type { Call, Feature } from '../server/feature.ts';
import { baseUser, userCard, userOption } from './cards.ts';
import { groupById, membersOf } from './groups.ts';
import { programOf } from './mentoring/programs.ts';
import { members, personById } from './people.ts';
import type { Person } from './person.ts';
import { admits } from './privacy.ts';
import { searchPeople } from './search.ts';

const SUGGESTIONS = 12;

interface UserSearch {
  partOfFullName: string;
  groupId?: number;
  /** 4 and above look among the group's members, 1 and 2 among everybody else, 0 among all. */
  groupTaggableUsersType?: number;
  /** What the people are searched for, and its id. */
  AutoCompleteEntityType?: AutoCompleteEntityType | null;
  EntityId?: number | string | null;
}

/** Looking people up. */
export default {
  routes({ get, post, open, admin }) {
    get('/User/Base', () => members().map(baseUser));
    open.get('/User/Recent/:count', ({ id }) => recentMembers().slice(0, id('count')).map(baseUser));
    get('/User/BasicInfo/:id', ({ id }) => userCard(personById(id())));
    get('/User/user-data/:id', ({ id }) => {
      const person = personById(id());
      return { ...userCard(person), email: person.email };
    });
    get('/UserProfile/GetUserJobInfo/:id', ({ id }) => {
      const { jobTitle, company, jobFunctions, answers } = personById(id());
      return { jobTitle, companyName: company, jobFunctions, jobFunction: itemIdsIn(answers, fieldIds.jobFunction) };
    });
    get('/UserProfile/user-location', ({ me }) => me.location);
    post('/User/search-autocomplete-users', ({ body, me }: Call<UserSearch>) => {
      if (body.AutoCompleteEntityType !== AutoCompleteEntityType.UserBadgesForDelete) {
        return suggest(body, me);
      }
      forAdmins(me, null);
      return searchPeople(holdersOf(badgeById(String(body.EntityId))), body.partOfFullName)
        .slice(0, SUGGESTIONS)
        .map(userOption);
    });
    admin.post('/zoom/search-users', ({ body, me }: Call<UserSearch>) =>
      searchPeople(members().slice(0, 40), body.partOfFullName).map((person) => ({
        ...userOption(person),
        tooltip: admits(person, me, PrivacySettingType.Email) ? person.email : '',
      })),
    );
    post('/user/join-matching-groups/:id', ({ me }) => {
      joinMatchingGroups(me);
      return content({});
    });
  },
} satisfies Feature;

export function recentMembers() {
  return members().sort((a, b) => b.joined.getTime() - a.joined.getTime());
}

function suggest(search: UserSearch, me: Person): object[] {
  const { partOfFullName, groupId, groupTaggableUsersType = 0 } = search;
  const group = groupId ? groupById(groupId) : null;
  forMembers(me, group);
  const inGroup = group ? membersOf(group) : [];
  const wantsMembers = group && groupTaggableUsersType >= 4;
  const list = wantsMembers
    ? inGroup
    : members().filter((person) => groupTaggableUsersType === 0 || !inGroup.includes(person));
  const isWanted = wantedFor(search, me);
  return searchPeople(list, partOfFullName)
    .filter(({ id }) => id !== me.id && isWanted(id))
    .slice(0, SUGGESTIONS)
    .map(userOption);
}

/** A mentoring program matches its participants, and is joined by others. */
function wantedFor({ AutoCompleteEntityType: type, EntityId }: UserSearch, me: Person): (userId: number) => boolean {
  const isForMatches = type === AutoCompleteEntityType.MentoringProgramsForMatches;
  if (!isForMatches && type !== AutoCompleteEntityType.MentoringProgramsForAddParticipants) {
    return () => true;
  }
  const { participantIds } = programOf({ me, params: { programId: String(EntityId) } });
  return (userId) => participantIds.includes(userId) === isForMatches;
}
