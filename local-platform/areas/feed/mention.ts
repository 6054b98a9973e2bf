import { fullName } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';

/** A person's name inside a text, as the client writes it. */
export const mention = (person: Person): string =>
  `<a href="/user/${person.id}" style="color:black"><b>@${fullName(person)}</b></a>`;
