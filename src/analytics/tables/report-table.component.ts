import {
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  linkedSignal,
  model,
  signal,
  viewChild,
} from '@angular/core';
import { MatSort, MatSortHeader, type Sort } from '@angular/material/sort';
import { RouterLink } from '@angular/router';
import { PaginatorGoToComponent } from '../../shared/lists/paginator-go-to.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { formatNumber } from '../charts/format-number';

export interface ReportPerson {
  photoUrl: string;
  position: string;
}

export interface ReportColumn<T> {
  title: string;
  value: (row: T) => string | number;
  /** Stands behind a number, such as "%". */
  unit?: string;
  /** In percent, behind a number. */
  share?: (row: T) => number;
  /** Whose name the value is. */
  person?: (row: T) => ReportPerson;
  /** Marks the value, such as that of a status. */
  colour?: (row: T) => string;
  /** The page to which the value leads. */
  link?: (row: T) => string;
  /** What the column is sorted by, if not by its value. */
  order?: (row: T) => string | number;
}

const { compare } = new Intl.Collator(undefined, { numeric: true });
let nextId = 0;

/** Rows of a report. On a phone each of them is a block. */
@Component({
  selector: 'zn-report-table',
  imports: [AvatarComponent, MatSort, MatSortHeader, PaginatorGoToComponent, RouterLink],
  templateUrl: './report-table.component.html',
  styleUrl: './report-table.component.scss',
})
export class ReportTableComponent<T extends object> {
  readonly rows = input.required<readonly T[]>();
  readonly columns = input.required<readonly ReportColumn<T>[]>();
  /** Without it all rows are there, in the order given. */
  readonly pageSize = model<number>();
  readonly pageSizes = input<readonly number[]>([]);
  /** Only what is paged can be sorted, and not if its order has a meaning. */
  readonly isSortable = input(true);
  /** With a row here, another one can be chosen in its place. */
  readonly chosen = model<T>();

  /** The rows need not move sideways. */
  protected readonly hasRoom = signal(false);
  protected readonly canSort = computed(() => Boolean(this.pageSize()) && this.isSortable());
  protected readonly groupName = `zn-report-table-${nextId++}`;
  protected readonly sort = signal<Sort>({ active: '', direction: '' });
  protected readonly pageIndex = linkedSignal({ source: this.rows, computation: () => 0 });

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly sorted = computed(() => {
    const { active, direction } = this.sort();
    const column = this.columns().find(({ title }) => title === active);
    if (!column || !direction) {
      return this.rows();
    }
    const valueOf = column.order ?? column.value;
    const sign = direction === 'desc' ? -1 : 1;
    return [...this.rows()].sort((one, other) => {
      const [a, b] = [valueOf(one), valueOf(other)];
      return sign * (typeof a === 'number' && typeof b === 'number' ? a - b : compare(String(a), String(b)));
    });
  });

  protected readonly page = computed(() => {
    const size = this.pageSize();
    const start = (size ?? 0) * this.pageIndex();
    return size ? this.sorted().slice(start, start + size) : this.sorted();
  });

  constructor() {
    effect((onCleanup) => {
      const box = this.box().nativeElement;
      if (typeof ResizeObserver !== 'undefined') {
        const observer = new ResizeObserver(() => this.hasRoom.set(box.scrollWidth <= box.clientWidth));
        [box, box.firstElementChild!].forEach((element) => observer.observe(element));
        onCleanup(() => observer.disconnect());
      }
    });
  }

  protected isNumeric({ value }: ReportColumn<T>): boolean {
    const [first] = this.rows();
    return first !== undefined && typeof value(first) === 'number';
  }

  protected textOf({ value, unit = '' }: ReportColumn<T>, row: T): string {
    const one = value(row);
    return typeof one === 'number' ? formatNumber(one) + unit : one;
  }
}
