import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { inventPerson } from '../../community/invent-person.ts';
import { addPerson, people } from '../../community/people.ts';
import type { PersonRecord } from '../../community/person.ts';
import { ago } from '../../community/time.ts';
import { settings } from '../../server/settings.ts';
import { companies } from '../companies/companies.ts';

/** Who is known by name among those who wait. */
const named: Partial<PersonRecord>[] = [
  { firstName: 'Marisol', lastName: 'Quintero', email: 'marisol.quintero@post.example', userTypeIds: [1, 4] },
  { firstName: 'Otto', lastName: 'Lindgren', email: 'otto.lindgren@post.example', userTypeIds: [1] },
];

const newCompanies = companies.filter(({ isApproved }) => !isApproved);

/** People who registered lately. Most of them named the company they work for, which then waits as well. */
for (let index = 0; index < 32 * settings.scale; index++) {
  add({
    approvalStatus: UserApprovalStatus.Pending,
    joined: ago(index % 12, 7 + (index % 14), (index * 7) % 60),
    companyId: newCompanies[index]?.id ?? null,
    // Some have not got further than the first step.
    ...(index % 5 === 4 && { answers: {} }),
    ...named[index],
  });
}

/** People whom the college does not know. */
for (let index = 0; index < 24 * settings.scale; index++) {
  add({ approvalStatus: UserApprovalStatus.Denied, joined: ago(20 + index * 3) });
}

function add(details: Partial<PersonRecord>): void {
  addPerson({ ...inventPerson(people.at(-1)!.id + 1), ...details });
}
