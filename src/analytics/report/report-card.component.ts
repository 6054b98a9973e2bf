import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import { formatNumber } from '../charts/format-number';
import { NoFiguresComponent } from '../charts/no-figures.component';
import type { ReportPart } from './report-part';

/**
 * A chart of a report with its title. While the figures are on their way it shows that, and why they did not come.
 * The chart itself stands inside, below `@if (part.value(); as figures)`; what carries `reportTool`, in the head, and
 * what `reportFilter`, above the figures, also when there are none.
 */
@Component({
  selector: 'analytics-card',
  imports: [CsvDownloadComponent, MatIcon, NoFiguresComponent, TranslatePipe],
  template: `
    <div class="card-head">
      <h2>{{ heading() }}</h2>
      <ng-content select="[reportTool]" />
      @if (csvUrl(); as url) {
        <zn-csv-download
          [about]="csvLabel() ? undefined : heading()"
          [body]="csvBody()"
          [fileName]="fileName()"
          [label]="csvLabel()"
          [url]="url"
        />
      }
    </div>
    @if (subTitle(); as text) {
      <p class="small soft">
        <bdi>{{ text }}</bdi>
      </p>
    }
    <ng-content select="[reportFilter]" />
    @if (part(); as part) {
      @if (part.failure() !== null) {
        <div class="empty compact" role="alert">
          <mat-icon class="i">bar_chart</mat-icon>
          <h3>{{ 'analytics_FailedToLoad' | translate }}</h3>
          @if (part.failure(); as reason) {
            <p dir="auto">{{ reason }}</p>
          }
          <button class="btn" type="button" (click)="part.reload()">{{ 'tryAgain' | translate }}</button>
        </div>
      } @else if (part.isLoading()) {
        <div class="bone wait"></div>
      } @else if (isEmpty()) {
        <zn-no-figures />
      }
    }
    @if (!isEmpty()) {
      @if (hasTotal() && !part()?.isLoading()) {
        <p class="stat">
          <b>{{ totalText() }}</b>
        </p>
      }
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: grid;
      align-content: start;
      gap: var(--s-3);
      min-inline-size: 0;
    }
    .card-head {
      margin: 0;
    }
    @media (min-width: 1025px) {
      /* Titles side by side are level though only one has a download. */
      .card-head {
        min-block-size: 29px;
      }
    }
    .wait {
      block-size: 240px;
    }
  `,
  host: { class: 'card' },
})
export class ReportCardComponent {
  readonly heading = input.required<string>();
  readonly subTitle = input<string>();
  readonly part = input<ReportPart>();
  /** The number above the chart. */
  readonly total = input<number | null | undefined>(null);
  /** Without a file name the back end sends the file by mail. */
  readonly csvUrl = input<string>();
  readonly csvBody = input<unknown>();
  /** Where the file has more than the card. */
  readonly csvLabel = input<string>();
  readonly fileName = input<string>();

  protected readonly hasTotal = computed(() => typeof this.total() === 'number');
  protected readonly totalText = computed(() => formatNumber(this.total() ?? 0));
  protected readonly isEmpty = computed(() => {
    const value = this.part()?.value();
    return value === null || (Array.isArray(value) && value.length === 0);
  });
}
