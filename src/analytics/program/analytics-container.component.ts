/*
 * Shows one of two reports on a program, with a pair of buttons above to change between them. A
 * press sets the mode, and the template builds the matching report while the other is destroyed,
 * so what was chosen in a report is gone on coming back to it. Both take the same program id.
 */
import { Component, inject, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectProgramId, injectProgramsPlace } from '../../mentoring/programs/programs-place';
import { ProgramsMilestonesAnalyticsComponent } from './milestones/programs-milestones-analytics.component';
import { ProgramsAnalyticsComponent } from './programs-analytics.component';

type ReportMode = 'program' | 'milestones';

/** The reports of a program: on its mentoring, and on its milestones. */
@Component({
  selector: 'analytics-container',
  imports: [ProgramsAnalyticsComponent, ProgramsMilestonesAnalyticsComponent],
  template: `
    <div aria-label="Report" class="toggle center" role="group">
      @for (option of options; track option.mode) {
        <button
          type="button"
          [attr.aria-pressed]="option.mode === mode()"
          [class.on]="option.mode === mode()"
          (click)="setMode(option.mode)"
        >
          {{ option.title }}
        </button>
      }
    </div>
    @if (mode() === 'milestones') {
      <programs-milestones-analytics [programId]="programId" />
    } @else {
      <programs-analytics [programId]="programId" />
    }
  `,
  host: { class: 'stack' },
})
export class AnalyticsContainerComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly place = injectProgramsPlace();

  protected readonly programId = injectProgramId();
  protected readonly mode = signal<ReportMode>('program');
  protected readonly options: { mode: ReportMode; title: string }[] = [
    { mode: 'program', title: 'Programme' },
    { mode: 'milestones', title: 'Milestones' },
  ];

  protected setMode(mode: ReportMode): void {
    this.mode.set(mode);
    // Pressing the button that is already on changes nothing on the page but is logged again. The
    // mode becomes part of the event's name, so 'milestones' gives
    // program_view_analytics_milestones_click: renaming a mode renames its event.
    this.eventLogService.log(this.place().channel, `program_view_analytics_${mode}_click`, { target: this.programId });
  }
}
