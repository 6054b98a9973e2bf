/*
 * Shows one milestone as a card, for a program or within a relationship. Whether the record has a
 * status decides between the two, and the look, the icon and the line about the date all derive
 * from it. The card never changes the record: it emits what the user wants, and the owner passes a
 * new `task` in return. The only state that it keeps itself is whether it is open.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { DateHelper } from '../../core/dates/date-helper';
import type { DateValue } from '../../core/dates/date-value';
import { PeriodType } from '../../core/dates/period-type';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { MobileService } from '../../core/device/mobile.service';
import { LanguageService } from '../../core/translations/language.service';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ReadMoreComponent } from '../../shared/widgets/read-more.component';
import {
  type Milestone,
  type MilestoneTimeSpan,
  type RelationshipMilestone,
  ScheduleTimeSpanRelationType,
  TaskStatusType,
} from '../model/milestone';
import { dueDay } from './due-day';

/**
 * Classes for the host element, and also the keys by which `icon` finds its symbol, so a renamed
 * class has to change there too.
 */
const looks = {
  [TaskStatusType.Active]: '',
  [TaskStatusType.Completed]: 'done',
  [TaskStatusType.Incomplete]: 'missed',
};

/**
 * A milestone, as a step of `<ol class="milestones">`. Within a relationship it has a status and opens to its
 * description; that of a program is always open and has a menu. What stands inside the element follows the description.
 */
@Component({
  selector: 'li[zn-task-card]',
  imports: [ItemMenuComponent, MatIcon, NgTemplateOutlet, ReadMoreComponent, SafeHtmlPipe, TranslatePipe],
  templateUrl: './task-card.component.html',
  styleUrl: './task-card.component.scss',
  host: { class: 'milestone', '[class]': 'look()' },
})
export class TaskCardComponent {
  private readonly languageService = inject(LanguageService);
  private readonly dateTimeService = inject(ZnDateTimeService);

  readonly task = input.required<Milestone | RelationshipMilestone>();
  /** With which the ids of its parts end. */
  readonly automationId = input<string>();
  readonly canUpdateStatus = input(true);
  readonly isBusy = input(false);
  readonly menuGroups = input<readonly (readonly MenuItem[])[]>([]);
  /** Key of the chosen entry. */
  readonly notifyMenuItemClick = output<string>();
  readonly notifyTaskComplete = output<{ isCompleted: boolean }>();
  readonly notifyExpandTask = output();

  protected readonly TaskStatusType = TaskStatusType;
  /**
   * Measured once when the card is created, so a later change of the window's width has no effect.
   * A width of exactly 1500 still gives 140.
   */
  protected readonly textMaxLength = inject(MobileService).getDeviceWidth(false) > 1500 ? 255 : 140;
  protected readonly status = computed(() => {
    const task = this.task();
    // `Active` is 0, so the status has to be compared with null and not tested for truth. Null
    // stands for a milestone of a program.
    return 'status' in task ? (task.status ?? null) : null;
  });
  protected readonly isDone = computed(() => this.status() === TaskStatusType.Completed);
  protected readonly look = computed(() => {
    const status = this.status();
    return status === null ? 'plain' : looks[status];
  });
  /**
   * Undefined for the looks "plain" and "", which have no symbol.
   */
  protected readonly icon = computed(() => ({ done: 'check', missed: 'close' })[this.look()]);
  /**
   * Starts closed and closes again when the card is given another milestone; in between `toggle`
   * sets it.
   */
  protected readonly isOpen = linkedSignal({ source: () => this.task().id, computation: () => false });

  protected readonly statusText = computed(() => {
    const { dueDate } = this.task();
    const status = this.status();
    // A missing day passes through `&&` to `formatted`, which turns it into an empty text.
    const dueOn = this.formatted(dueDate?.absoluteDueDate && dueDay(dueDate.absoluteDueDate));
    // A milestone of a program shows its span or its day without a label, and nothing if it has
    // neither.
    if (status === null) {
      return dueDate?.relativeDueDate ? this.textOf(dueDate.relativeDueDate) : dueOn;
    }
    // Without a date the label is left out as well, so "dueOn" never stands alone.
    const say = (key: string, date: string): string => date && `${this.languageService.translate(key)} ${date}`;
    // All three texts are built before one is picked. The cast holds because a status other than
    // null occurs only on a `RelationshipMilestone`.
    return {
      [TaskStatusType.Active]: say('dueOn', dueOn),
      [TaskStatusType.Completed]: say(
        'completedOn',
        this.formatted((this.task() as RelationshipMilestone).dateCompleted),
      ),
      [TaskStatusType.Incomplete]: this.languageService.translate('incomplete'),
    }[status];
  });

  protected toggle({ open }: HTMLDetailsElement): void {
    // Emits only on the step from closed to open. The check has to come before `isOpen` is set
    // below, or it would always find the card open.
    if (open && !this.isOpen()) {
      this.notifyExpandTask.emit();
    }
    this.isOpen.set(open);
  }

  /** The box follows the record, which its owner changes once the back end has answered. */
  protected onMarkAsComplete(event: Event): void {
    // Comes before the check, so the browser does not flip the box even when the click is ignored.
    event.preventDefault();
    if (this.canUpdateStatus() && !this.isBusy()) {
      // Carries the wanted state, the opposite of the present one: a finished milestone asks for
      // `false`.
      this.notifyTaskComplete.emit({ isCompleted: !this.isDone() });
    }
  }

  private formatted(date: DateValue): string {
    return date ? this.dateTimeService.getFormattedDate(date) : '';
  }

  private textOf({ timeSpan, scheduleTimeSpanRelationType }: MilestoneTimeSpan): string {
    const period = DateHelper.getPeriodTimeAndType(timeSpan);
    // A span that cannot be read gives an empty text instead of half a sentence.
    if (!period) {
      return '';
    }
    const { periodTime, periodType } = period;
    // For one unit the name of the enum member loses its last letter and serves as the key, so
    // `Weeks` gives "Week"; new members need a name that works this way. Other numbers are put
    // into the translated text in place of "#NumberOf#".
    const length =
      periodTime === 1
        ? `1 ${this.languageService.translate(PeriodType[periodType].slice(0, -1))}`
        : this.languageService
            .translate(DateHelper.periodTypeToTranslationKey(periodType))
            .replace('#NumberOf#', () => String(periodTime));
    // Every relation other than `AfterInitial` reads as counting from the last completed
    // milestone.
    const start =
      scheduleTimeSpanRelationType === ScheduleTimeSpanRelationType.AfterInitial
        ? 'mentoringMilestones_SinceRelationshipStarted'
        : 'mentoringMilestones_SinceLastMilestoneWasCompleted';
    return `${length} ${this.languageService.translate(start)}`;
  }
}
