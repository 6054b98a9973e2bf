import { Component, computed, inject, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { PlotComponent } from '../charts/plot.component';
import { ReportCardComponent } from '../report/report-card.component';
import { csvOf, injectReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import type { VirtualChatDay, VirtualChatOverview } from './virtual-chat-figures';

const base = '/analytics/virtual-chat';

/** How often members see each other in video calls, and for how long. */
@Component({
  selector: 'virtual-chat',
  imports: [PlotComponent, ReportCardComponent, ReportComponent, TranslatePipe],
  templateUrl: './virtual-chat.component.html',
})
export class VirtualChatComponent {
  protected readonly range = signal(lastMonths(3));
  protected readonly overview = injectReportPart<VirtualChatOverview>(
    () => `${base}/overview${rangeQuery(this.range())}`,
  );
  protected readonly groupedOverview = injectReportPart<VirtualChatDay[]>(
    () => `${base}/calls${rangeQuery(this.range())}`,
  );
  protected readonly parts = [this.overview, this.groupedOverview];
  protected readonly csvUrl = computed(() => csvOf(base + rangeQuery(this.range())));

  protected readonly chats = computed(() => this.byDay('Calls', ({ numberOfChats }) => numberOfChats));
  protected readonly minutes = computed(() => this.byDay('Minutes', ({ totalMinutes }) => totalMinutes));

  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_Virtual_Chat_analytics');
  }

  private byDay(name: string, valueOf: (day: VirtualChatDay) => number) {
    const days = this.groupedOverview.value() ?? [];
    return [{ name, series: days.map((day) => ({ name: day.date.slice(0, 10), value: valueOf(day) })) }];
  }
}
