import {
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { RestApiService } from '../../core/gateway/rest-api.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RangeFieldsComponent } from './range-fields.component';
import type { ReportPart } from './report-part';
import type { ReportRange } from './report-range';

/**
 * The frame of a report: its period, and the button that saves it as a PDF. What stands directly inside are its
 * sections, which the file keeps whole; `reportTool` marks more filters for the head.
 */
@Component({
  selector: 'analytics-report',
  imports: [MatIcon, PageHeadComponent, RangeFieldsComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="heading()" [isPart]="isPart()">
      @if (range(); as period) {
        <analytics-range [range]="period" (rangeChange)="range.set($event)" />
      }
      <ng-content select="[reportTool]" />
      @if (!isMobileModeOn()) {
        <button class="btn" type="button" [disabled]="!isReady() || isSaving()" (click)="save()">
          @if (isSaving()) {
            <span class="spin"></span>
          } @else {
            <mat-icon class="i">picture_as_pdf</mat-icon>
          }
          {{ 'analytics_SaveAsPdf' | translate }}
        </button>
      }
    </zn-page-head>
    <div #sections class="stack"><ng-content /></div>
  `,
  styleUrl: './report.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'stack' },
})
export class ReportComponent {
  private readonly notices = inject(NoticesService);
  private readonly schoolName = inject(RestApiService).getSchoolName();
  private readonly sections = viewChild.required<ElementRef<HTMLElement>>('sections');

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly heading = input.required<string>();
  /** Of a page that has a title of its own. */
  readonly isPart = input(false);
  /** Such as "engagement", for the title of the file. */
  readonly name = input.required<string>();
  readonly fileName = input.required<string>();
  /** The file is offered once all of them are there. */
  readonly parts = input<readonly ReportPart[]>([]);
  /** Without one the report has no period. */
  readonly range = model<ReportRange>();
  /** What else is chosen in the head, for the file. */
  readonly scope = input<readonly string[]>([]);

  protected readonly isSaving = signal(false);
  protected readonly isReady = computed(() => this.parts().every(({ isLoading }) => !isLoading()));

  protected async save(): Promise<void> {
    // The press may have ended the writing of a day whose figures are still to come.
    if (!this.isReady()) {
      return;
    }
    this.isSaving.set(true);
    const range = this.range();
    try {
      const { writeReport } = await import('../pdf/write-report');
      await writeReport({
        sections: this.sections().nativeElement,
        title: `${this.schoolName} ${this.name()} report`,
        scope: [...(range ? [`From ${range.from} to ${range.to}`] : []), ...this.scope()],
        fileName: this.fileName(),
      });
    } catch {
      this.notices.tell('analytics_PdfFailed');
    } finally {
      this.isSaving.set(false);
    }
  }
}
