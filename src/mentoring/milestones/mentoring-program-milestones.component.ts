/*
 * Lists the milestones of one program in sections and lets the user go on to edit or delete them.
 * The list is loaded into a resource, from which the sections are derived, so a change to the
 * resource is enough to update them. A choice from the menu arrives in `choose`, which either
 * opens the edit page or asks before deleting. Each of these steps is also written to the event
 * log with the id of the program.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { ListItemAnimationDirective } from '../../shared/directives/list-item-animation.directive';
import { EditDeleteMenuBuilder } from '../../shared/menus/edit-delete-menu-builder';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { type Milestone, ScheduleTimeSpanRelationType } from '../model/milestone';
import { injectProgramId, injectProgramsPlace } from '../programs/programs-place';
import { MilestonesService, sortMilestoneByDueDateThenNoDueDate } from './milestones.service';
import { TaskCardComponent } from './task-card.component';

/** By the bits of `MentoringRoleEnum`. */
const roleKeys = ['', 'mentor', 'mentee', 'mentorAndMentee'];

/** What the pairs of a program should have done by when: on fixed days, and some time after they have started. */
@Component({
  selector: 'mentoring-program-milestones',
  imports: [AwaitedComponent, ListItemAnimationDirective, MatIcon, RouterLink, TaskCardComponent, TranslatePipe],
  templateUrl: './mentoring-program-milestones.component.html',
  styles: `
    .milestones {
      counter-reset: milestone;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-2);
    }
  `,
})
export class MentoringProgramMilestonesComponent {
  private readonly milestonesService = inject(MilestonesService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly ask = injectAsk();
  private readonly programId = injectProgramId();
  private readonly place = injectProgramsPlace();

  /**
   * Has no `params`, so it loads once by itself; later changes come from `update` after a
   * deletion.
   */
  protected readonly milestones = rxResource({ stream: () => this.milestonesService.getMilestones(this.programId) });
  protected readonly sections = computed(() => {
    // Asks `hasValue()` first, because `value()` throws once loading has failed. While loading or
    // after a failure there are no sections.
    const milestones = this.milestones.hasValue() ? this.milestones.value() : [];
    // Milestones without any date stand in the first section, after the dated ones. A section
    // without milestones is dropped together with its heading.
    return [
      {
        headingKey: 'mentoringMilestones_StaticDates',
        milestones: sortMilestoneByDueDateThenNoDueDate(milestones),
      },
      {
        headingKey: 'mentoringMilestones_DynamicDates',
        milestones: milestones.filter(({ dueDate }) => dueDate?.relativeDueDate),
      },
    ].filter((section) => section.milestones.length);
  });
  protected readonly menu = computed(() =>
    EditDeleteMenuBuilder.buildEditDeleteMenu(
      this.languageService.translate('mentoringMilestones_EditMilestone'),
      this.languageService.translate('mentoringMilestones_DeleteMilestone'),
    ),
  );

  constructor() {
    // Runs after the field initializers, so `programId` and `place` are set, but does not wait for
    // the list to load.
    this.log('view_all');
  }

  protected roleKeyOf({ assignTo }: Milestone): string {
    // The sum of the roles is the index: 1 + 2 = 3 gives "mentorAndMentee". A sum beyond the list
    // gives an empty key.
    return roleKeys[assignTo] ?? '';
  }

  protected noticeKeyOf({ notifyDate }: Milestone): string {
    // Without a `notifyDate` the comparison fails as well, so such a milestone shows as not
    // notified.
    return notifyDate?.scheduleTimeSpanRelationType === ScheduleTimeSpanRelationType.FromCurrentInstance
      ? 'mentoringMilestones_UsersAreNotifiedOnDueDate'
      : 'mentoringMilestones_UsersAreNotNotified';
  }

  protected logCreation(): void {
    this.log('create_form_begin');
  }

  protected choose(action: string, { id }: Milestone): void {
    // Anything but "edit" leads to the deletion, so a further menu entry needs its own branch
    // here.
    if (action === 'edit') {
      this.log('edit_form_begin', id);
      // Relative to the route of this list, which leads to its sibling `edit/:milestoneId`.
      void this.router.navigate(['edit', id], { relativeTo: this.route });
    } else {
      void this.delete(id);
    }
  }

  private async delete(milestoneId: string): Promise<void> {
    // Logged before the question, so a deletion that the user calls off leaves a "delete_begin"
    // without a "delete_end".
    this.log('delete_begin', milestoneId);
    const isSure = await this.ask({
      dialogTitleKey: 'mentoringMilestones_AreYouSureDeleteMilestone',
      dialogContentKey: 'mentoringMilestones_MilestoneWillBeRemovedForAllRelationships',
      approveButtonTextKey: 'mentoringMilestones_DeleteMilestoneCapitals',
      isWarning: true,
    });
    if (isSure) {
      // Marks the consent of the user, not the success: the request has not been answered at this
      // point.
      this.log('delete_end', milestoneId);
      // The milestone leaves the list only after the back end has answered, without loading the
      // list again. On failure the list stays as it is and the error goes to `failureIsTold`.
      this.milestonesService.deleteMilestone(this.programId, milestoneId).subscribe({
        next: () => this.milestones.update((milestones) => milestones?.filter(({ id }) => id !== milestoneId)),
        error: failureIsTold,
      });
    }
  }

  private log(event: string, milestoneId?: string): void {
    // Spreading an undefined id adds nothing, so events about the whole list carry just
    // `programId`.
    const target = { programId: this.programId, ...(milestoneId && { milestoneId }) };
    // The prefix makes "view_all" into "milestone_view_all". The channel is read anew for each
    // event.
    this.eventLogService.log(this.place().channel, `milestone_${event}`, { target });
  }
}
