/*
 * Works out how the pairs of one program are getting on with its milestones. Two kinds of figures
 * are kept apart: some count completions by their date, others look at the pairs that ran in the
 * period and ask which have a milestone done or still open. The first kind rests on done and
 * doneBy, the second on pairsIn, isDone and openIn. Pairs and milestones are looked up once in the
 * constructor, while completions are read from the shared list whenever a figure is asked for.
 */
import type { ChartSeries, TopPerformingItem } from '../../../../src/analytics/model/figures.ts';
import type {
  IncompleteMilestone,
  MilestoneByDate,
  MilestonesOverview,
  PendingMilestone,
} from '../../../../src/analytics/program/milestones/milestone-figures.ts';
import { MentoringRoleEnum } from '../../../../src/mentoring/model/mentoring-role.ts';
import { RequestStatus } from '../../../../src/profile/model/request-status.ts';
import { type MentoringProgram, pairsOf } from '../../../community/mentoring/programs.ts';
import type { Relationship } from '../../../community/mentoring/relationships.ts';
import { fullName, personById } from '../../../community/people.ts';
import { dayText } from '../../../community/time.ts';
import {
  type Completion,
  completionOf,
  completions,
  dueDayOf,
  milestonesOf,
  type StoredMilestone,
  told,
} from '../../milestones/milestones.ts';
import { isWithin, overTime, type Period, shareOf } from '../over-time.ts';
import type { MentoringSide } from '../mentoring/mentoring-figures.ts';

/**
 * These values are used as bits against assignTo, so a milestone meant for both sides matches
 * either one.
 */
const roleOf = { mentor: MentoringRoleEnum.Mentor, mentee: MentoringRoleEnum.Mentee };

/** What the pairs of a program have done of its milestones. */
export class MilestoneFigures {
  private readonly pairs: readonly Relationship[];
  private readonly milestones: readonly StoredMilestone[];

  constructor(
    program: MentoringProgram,
    private readonly period: Period,
    private readonly languageId: number,
  ) {
    this.pairs = pairsOf(program);
    this.milestones = milestonesOf(program.id);
  }

  /**
   * Takes completions of any date, while breakdown, byDate and top keep to the period.
   */
  get overview(): MilestonesOverview {
    return { totalCompleted: this.milestones.flatMap((milestone) => this.allDone(milestone)).length };
  }

  /**
   * Splits the completions of the period by who made them. One made by somebody who is neither the
   * mentor nor the mentee of the pair is in neither bar.
   */
  breakdown(): ChartSeries[] {
    return this.milestones.map((milestone) => ({
      name: this.titleOf(milestone),
      series: [
        { name: 'Mentors', value: this.doneBy('mentor', milestone).length },
        { name: 'Mentees', value: this.doneBy('mentee', milestone).length },
      ],
    }));
  }

  /**
   * The value and the series come from the same completions, so the points add up to the value.
   */
  byDate(): MilestoneByDate[] {
    return this.milestones.map((milestone) => {
      const done = this.done(milestone);
      const entries = done.map(({ date }) => ({ day: dayText(date), value: 1 }));
      return { name: this.titleOf(milestone), value: done.length, series: overTime(this.period, entries) };
    });
  }

  /** The busiest ones, with how many there are for their side as the whole. */
  top(side: MentoringSide): TopPerformingItem[] {
    const done = this.milestones.flatMap((milestone) => this.doneBy(side, milestone));
    // How many milestones are meant for this side, whether or not for the other side too.
    const own = this.milestones.filter(({ assignTo }) => assignTo & roleOf[side]).length;
    // One group per person, whose size is the number of completions. People who completed nothing
    // in the period do not appear.
    return [...Map.groupBy(done, ({ personId }) => personId)]
      .map(([id, { length: value }]) => {
        const { photoUrl, jobTitle } = personById(id);
        // The most that the person could complete: the milestones of their side, once for each
        // pair they are in. 3 milestones and 2 pairs make 6. All pairs of the program count here,
        // not just those of the period.
        const maxValue = own * this.pairs.filter((pair) => pair[`${side}Id`] === id).length;
        return { name: fullName(personById(id)), value, maxValue, imageUrl: photoUrl, info: jobTitle };
      })
      .sort((a, b) => b.value - a.value)
      .slice(0, 5);
  }

  /** In percent of the pairs: who did it at all, and who in time. */
  popular(): TopPerformingItem[] {
    // The whole for each milestone is the pairs that ran in the period. Without such pairs shareOf
    // gives 0.
    const pairs = this.pairsIn();
    return this.milestones.map((milestone) => {
      const done = pairs.filter((pair) => this.isDone(milestone, pair));
      // A milestone without a due day is never late. Otherwise days are compared without the time,
      // so one due on 10 May and done that evening is in time. The completion must exist here,
      // because done holds only pairs that passed isDone.
      const inTime = done.filter((pair) => {
        const due = dueDayOf(milestone, pair);
        return !due || dayText(completionOf(milestone.id, pair)!.date) <= due.slice(0, 10);
      });
      // The percentage is the value and the plain number the extra: 3 of 4 pairs give 75 and 3.
      // Both the main bar and the one for the due date have this shape.
      const share = (name: string, { length }: readonly Relationship[]) => ({
        name,
        value: shareOf(length, pairs.length),
        extraValue: length,
        maxValue: 100,
      });
      return { ...share(this.titleOf(milestone), done), connectedItem: share('By due date', inTime) };
    });
  }

  /**
   * Looks at relationships that are current now and ran in the period. Lateness is measured
   * against today, even if the period ended earlier.
   */
  pending(): PendingMilestone[] {
    return this.openIn(RequestStatus.Current).map(({ milestone, pairs, open }) => {
      const late = open.filter((pair) => isLate(milestone, pair)).length;
      const label = `${open.length} of ${pairs.length} relationships have this before them\n${late} are past the due date`;
      return { name: this.titleOf(milestone), value: open.length, label };
    });
  }

  /**
   * The same question for relationships that are over. Open ones are a part of pairs, so the two
   * bars add up to all of them: 2 open out of 5 leave 3 completed.
   */
  incomplete(): IncompleteMilestone[] {
    return this.openIn(RequestStatus.Past).map(({ milestone, pairs, open }) => ({
      name: this.titleOf(milestone),
      label: `${open.length} of ${pairs.length} relationships ended without this`,
      series: [
        { name: 'Incomplete', value: open.length },
        { name: 'Completed', value: pairs.length - open.length },
      ],
    }));
  }

  /**
   * One row per completion in the period. The pair has to be found among those of the program; a
   * completion for an unknown pair would make rowOf fail.
   */
  completionRows(): object[] {
    return this.milestones.flatMap((milestone) =>
      this.done(milestone).map(({ pairId, personId, date }) => ({
        ...this.rowOf(
          milestone,
          this.pairs.find(({ id }) => id === pairId)!,
        ),
        by: fullName(personById(personId)),
        date: dayText(date),
      })),
    );
  }

  /**
   * Rows of current relationships come before those of past ones, and a relationship with three
   * open milestones has three rows. Without a due day the column stays blank.
   */
  pendingRows(): object[] {
    return [RequestStatus.Current, RequestStatus.Past].flatMap((status) =>
      this.openIn(status).flatMap(({ milestone, open }) =>
        open.map((pair) => ({
          ...this.rowOf(milestone, pair),
          due: dueDayOf(milestone, pair)?.slice(0, 10) ?? '',
          relationship: status === RequestStatus.Current ? 'Active' : 'Completed',
        })),
      ),
    );
  }

  private rowOf(milestone: StoredMilestone, { mentorId, menteeId }: Relationship): object {
    return {
      milestone: this.titleOf(milestone),
      mentor: fullName(personById(mentorId)),
      mentee: fullName(personById(menteeId)),
    };
  }

  private titleOf(milestone: StoredMilestone): string {
    return told(milestone, this.languageId).translations.title;
  }

  private allDone({ id }: StoredMilestone): Completion[] {
    return completions.filter(({ milestoneId }) => milestoneId === id);
  }

  /**
   * The completions whose date lies in the period, whoever made them.
   */
  private done(milestone: StoredMilestone): Completion[] {
    return this.allDone(milestone).filter(({ date }) => isWithin(this.period, date));
  }

  /**
   * The person has to be on the given side of the very pair the completion belongs to. Somebody
   * who mentors in one pair and is a mentee in another is thus counted on the right side each
   * time.
   */
  private doneBy(side: MentoringSide, milestone: StoredMilestone): Completion[] {
    return this.done(milestone).filter(({ pairId, personId }) =>
      this.pairs.some((pair) => pair.id === pairId && pair[`${side}Id`] === personId),
    );
  }

  /** Whose relationship ran in the period. */
  private pairsIn(): Relationship[] {
    // A relationship counts if it overlaps the period by at least a day, even if it began before
    // or ended after. One that never started is left out.
    const { from, to } = this.period;
    return this.pairs.filter(
      ({ started, ended }) => started && dayText(started) <= to && (!ended || dayText(ended) >= from),
    );
  }

  /**
   * Only the end of the period matters. A milestone completed before the period began is done as
   * well and must not show up as open.
   */
  private isDone({ id }: StoredMilestone, pair: Relationship): boolean {
    const completion = completionOf(id, pair);
    return completion !== undefined && dayText(completion.date) <= this.period.to;
  }

  /**
   * For each milestone, pairs holds all with the status and open those that still lack it. The
   * callers need both, to write texts such as 2 of 5.
   */
  private openIn(status: RequestStatus): { milestone: StoredMilestone; pairs: Relationship[]; open: Relationship[] }[] {
    const pairs = this.pairsIn().filter((pair) => pair.status === status);
    return this.milestones.map((milestone) => ({
      milestone,
      pairs,
      open: pairs.filter((pair) => !this.isDone(milestone, pair)),
    }));
  }
}

/**
 * A milestone due today is not late yet; it becomes so tomorrow. Without a due day it never does.
 */
const isLate = (milestone: StoredMilestone, pair: Relationship): boolean => {
  const due = dueDayOf(milestone, pair);
  return due !== null && due.slice(0, 10) < dayText(new Date());
};
