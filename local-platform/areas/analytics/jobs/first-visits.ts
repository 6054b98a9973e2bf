import { activitiesBetween } from '../../../community/activity.ts';
import { Random } from '../../../community/random.ts';
import { usageEvents } from '../../../community/usage-events.ts';
import { jobs } from '../../jobs/jobs.ts';

/** Who looked at the jobs of the board and applied, before anybody signs in. */
export function inventJobVisits(): void {
  for (const { day, personId, counts } of activitiesBetween()) {
    const random = new Random(`jobs ${personId} ${day}`);
    const onBoard = counts.jobView ? jobs.filter(({ postDate, endDate }) => postDate <= day && endDate >= day) : [];
    for (let visit = 0; visit < (counts.jobView ?? 0); visit++) {
      const by = { day, personId };
      usageEvents.push({ ...by, name: 'job_main_view' });
      // The more there is to find, the more often somebody opens a job.
      if (random.chance(Math.min(0.55, onBoard.length / 10))) {
        const { id: target, applyViaSite } = random.pick(onBoard);
        usageEvents.push({ ...by, name: 'job_post_view', target });
        if (random.chance(0.2)) {
          usageEvents.push(
            applyViaSite
              ? { ...by, name: 'job_apply_click', target, type: 'external' }
              : { ...by, name: 'job_apply_send', target },
          );
        }
      }
    }
  }
}
