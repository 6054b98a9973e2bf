import type { PlatformEvent } from '../../src/core/usage-events/platform-event.ts';
import type { Call } from '../server/feature.ts';
import { type ActivityKind, noteActivity } from './activity.ts';
import { dayText } from './time.ts';

/** What a member did in the client, under the name that the client gives it. */
export interface UsageEvent {
  /** YYYY-MM-DD */
  day: string;
  personId: number;
  name: string;
  /** The id of what it is about, such as a job. */
  target?: number;
  type?: string;
}

export const usageEvents: UsageEvent[] = [];

/** What also counts among the things that members do every day. */
const activities: Partial<Record<string, ActivityKind>> = { job_main_view: 'jobView' };

/** Keeps what a client reports of somebody who is signed in. */
export function keepUsageEvent({ me, body }: Call<PlatformEvent>): boolean {
  const { event_name: name, extra_fields: fields } = body;
  if (me as typeof me | undefined) {
    const { target, type } = fields ?? {};
    usageEvents.push({
      day: dayText(new Date()),
      personId: me.id,
      name,
      ...(target != null && { target: Number(target) }),
      ...(typeof type === 'string' && { type }),
    });
    const kind = activities[name];
    if (kind) {
      noteActivity(me, kind);
    }
  }
  return true;
}

/** Days as YYYY-MM-DD, both included. */
export const usageBetween = ({ from, to }: { from: string; to: string }, ...names: readonly string[]): UsageEvent[] =>
  usageEvents.filter(({ name, day }) => names.includes(name) && day >= from && day <= to);
