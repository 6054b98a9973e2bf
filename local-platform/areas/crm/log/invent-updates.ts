import { CategoryFieldType } from '../../../../src/core/category-fields/category-field-type.ts';
import { CrmFieldSyncStatus, CrmSyncStatusCode } from '../../../../src/admin/crm/model/crm-log.ts';
import { members } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { Random } from '../../../community/random.ts';
import { ago } from '../../../community/time.ts';
import type { CrmLink } from '../link.ts';
import { addUpdate, type FieldUpdate, send } from '../updates.ts';
import { type FieldValue, inWords, valueOf } from './field-values.ts';

const COUNT = 420;
const WEEKS = 6;
/** So many changes have come in since the last synchronisation. */
const WAITING = 45;
/** So many days ago the CRM was out of reach. */
const OUTAGE = 9;
const HOUR = 3_600_000;

/** What members have changed in the last weeks, and what came of it. */
export function inventUpdates(link: CrmLink): void {
  const random = new Random(`crm ${link.crmType}`);
  const everybody = members();
  const changes = everybody
    .flatMap((person) => link.fields.map((field) => ({ person, field, value: valueOf(person, field) })))
    .filter(({ value }) => inWords(value));
  const chosen = random.sample(changes, COUNT);
  const days = chosen.map(() => 1 + Math.floor(random.next() ** 2 * (WEEKS * 7 - 1))).sort((a, b) => b - a);

  for (const [index, change] of chosen.entries()) {
    const isWaiting = index >= chosen.length - WAITING;
    const minute = random.between(0, 59);
    const updated = isWaiting
      ? new Date(Date.now() - (chosen.length - index) * 60_000)
      : ago(days[index]!, random.between(6, 22), minute);
    const update = addUpdate(link, { ...change, oldValue: formerValue(change, everybody, random), updated });
    if (!isWaiting) {
      const synced = new Date(updated.getTime() + HOUR - minute * 60_000 + random.between(0, 50) * 1000);
      send(link, update, synced);
      if (days[index] === OUTAGE) {
        Object.assign(update, { status: CrmFieldSyncStatus.Failure, code: CrmSyncStatusCode.ConnectionError });
      }
    }
  }
}

/** What somebody else says there now, or nothing. */
function formerValue(
  { person, field }: Pick<FieldUpdate, 'person' | 'field'>,
  everybody: readonly Person[],
  random: Random,
): FieldValue {
  if (field.fieldTypeId === Number(CategoryFieldType.EmailField)) {
    return `${person.email.split('@')[0]}@post.example`;
  }
  return random.chance(0.3) ? '' : valueOf(random.pick(everybody), field);
}
