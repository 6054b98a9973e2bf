import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MobileService } from '../../core/device/mobile.service';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import { LabelsService } from './labels.service';

/** Of one press on an arrow, in pixels. */
const SCROLL_STEP = 500;

/** Chooses one label above a board, or all of them. Takes no room while there are no labels. */
@Component({
  selector: 'labels-filter',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './labels-filter.component.html',
  styleUrl: './labels-filter.component.scss',
})
export class LabelsFilterComponent {
  private readonly labelsService = inject(LabelsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly row = viewChild<ElementRef<HTMLElement>>('row');

  readonly entityTypes = input.required<readonly LabelRelatedEntityType[]>();
  /** Shows the labels of one group; null for the platform's. Nothing is asked for until it is known. */
  readonly groupId = input<number | null>();
  readonly activeLabelId = input<number | null>();
  readonly changeLabelId = output<number | null>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly canScroll = signal({ back: false, on: false });
  private readonly answer = rxResource({
    params: () => {
      const entityTypes = this.entityTypes();
      // Groups have the platform's labels only.
      const isOfGroups = entityTypes.length === 1 && entityTypes[0] === LabelRelatedEntityType.Groups;
      const groupId = isOfGroups ? null : this.groupId();
      return groupId === undefined ? undefined : { entityTypes, groupId };
    },
    stream: ({ params }) => this.labelsService.getAll(params.entityTypes, params.groupId),
  });
  protected readonly labels = computed(() => (this.answer.hasValue() ? this.answer.value() : []));

  constructor() {
    afterRenderEffect((onCleanup) => {
      const row = this.row()?.nativeElement;
      if (row && this.labels().length) {
        const observer = new ResizeObserver(() => this.measure(row));
        observer.observe(row);
        onCleanup(() => observer.disconnect());
      }
    });
  }

  /** For a board whose labels may have changed. */
  triggerGetLabels(): void {
    this.answer.reload();
  }

  /** A second press on the chosen label shows everything again. */
  protected choose(labelId: number | null): void {
    const isOff = labelId === this.activeLabelId();
    this.eventLogService.log('userend', 'group_click_label', {
      target: String(labelId ?? 'all'),
      status: isOff ? 'off' : 'on',
    });
    this.changeLabelId.emit(isOff ? null : labelId);
  }

  protected scroll(row: HTMLElement, direction: 1 | -1): void {
    const towardsEnd = getComputedStyle(row).direction === 'rtl' ? -1 : 1;
    row.scrollBy({ left: direction * towardsEnd * SCROLL_STEP, behavior: 'smooth' });
  }

  protected measure({ scrollLeft, scrollWidth, clientWidth }: HTMLElement): void {
    // From right to left the way is counted below zero; browsers round it.
    const passed = Math.abs(scrollLeft);
    this.canScroll.set({ back: passed > 1, on: passed + clientWidth < scrollWidth - 1 });
  }
}
