import { fullName, onlineStatus } from './people.ts';
import type { Person } from './person.ts';

// The short forms in which answers carry a member.

export const baseUser = (person: Person) => ({
  id: person.id,
  firstName: person.firstName,
  maidenName: person.maidenName,
  lastName: person.lastName,
  photoUrl: person.photoUrl,
  pronouns: person.pronouns,
});

/** With work and online status, as lists and posts show people. */
export const userCard = (person: Person) => ({
  ...baseUser(person),
  userFullName: fullName(person),
  jobTitle: person.jobTitle,
  positionName: person.jobTitle,
  companyName: person.company,
  status: onlineStatus(person),
  onlineStatus: onlineStatus(person),
});

/** An entry of a list of suggestions. */
export const userOption = (person: Person) => ({
  id: person.id,
  value: fullName(person),
  imageUrl: person.photoUrl,
});
