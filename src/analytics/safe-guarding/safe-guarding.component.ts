import { Component, computed, inject, signal } from '@angular/core';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { toPlainText } from '../../core/helpers/strip-html';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type AffiliationChoice, AffiliationsComponent } from '../report/affiliations.component';
import { ReportCardComponent } from '../report/report-card.component';
import { injectReportPart } from '../report/report-part';
import { lastMonths, rangeQuery } from '../report/report-range';
import { ReportComponent } from '../report/report.component';
import { type ReportColumn, ReportTableComponent } from '../tables/report-table.component';
import { filterMessages, RelationshipFilterType } from './filter-messages';
import type { SafeGuardingMessage } from './safe-guarding-message';

/** What members write to each other, for those who have to keep them safe. */
@Component({
  selector: 'safe-guarding',
  imports: [AffiliationsComponent, ReportCardComponent, ReportComponent, ReportTableComponent, TranslatePipe],
  templateUrl: './safe-guarding.component.html',
})
export class SafeGuardingComponent {
  protected readonly range = signal(lastMonths(3));
  protected readonly affiliations = signal<AffiliationChoice | undefined>(undefined);
  protected readonly relationship = signal(RelationshipFilterType.all);
  protected readonly relationships = [
    { value: RelationshipFilterType.all, title: 'All' },
    { value: RelationshipFilterType.mentoringOnly, title: 'Mentors and mentees only' },
  ];

  protected readonly messages = injectReportPart<SafeGuardingMessage[]>(
    () => `/analytics/safe-guarding/messages${rangeQuery(this.range())}`,
  );
  private readonly readable = computed(() =>
    (this.messages.value() ?? []).map((one) => ({ ...one, message: toPlainText(one.message) })),
  );
  protected readonly filteredMessages = computed(() =>
    filterMessages(this.readable(), this.affiliations(), this.relationship()),
  );
  protected readonly csvFilter = computed(() => ({
    ...this.range(),
    affiliations: this.affiliations()?.ids ?? [],
    mentoringRelationshipOnly: this.relationship() === RelationshipFilterType.mentoringOnly,
  }));

  protected readonly columns: ReportColumn<SafeGuardingMessage>[] = [
    { title: 'From', value: ({ fromName }) => fromName, link: ({ senderUserId }) => `/user/${senderUserId}` },
    { title: 'To', value: ({ toName }) => toName, link: ({ receiverUserId }) => `/user/${receiverUserId}` },
    { title: 'Date', value: ({ formattedDateOnly }) => formattedDateOnly, order: ({ date }) => Date.parse(date) },
    { title: 'Time', value: ({ formattedTimeOnly }) => formattedTimeOnly, order: ({ date }) => Date.parse(date) },
    { title: 'Message', value: ({ message }) => message },
  ];

  constructor() {
    inject(EventLogService).log('adminend', 'insights_view_Safe_Guarding_analytics');
  }

  protected choose(relationship: string): void {
    this.relationship.set(Number(relationship));
  }
}
