/*
 * Loads pending CRM changes through `CrmService` and derives from them the rows, the total and the
 * range on show. Two sources stand side by side, `page` and `list`, and the mobile signal decides
 * which of them gets a query and which gets `undefined`. Search text and page number belong to
 * `BatchFilterService`; the signals are shared with it, so a change to either is what starts a
 * load, and a new text also puts the number back to 1.
 */
import { computed, inject, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map, tap, type Observable } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { PagedList } from '../../../shared/lists/paged-list';
import { CrmService } from '../crm.service';
import { CrmDateType, CrmOrderType, CrmSyncFilter, type CrmBatchEntry } from '../model/crm-log';
import { BatchFilterService } from './batch-filter.service';

const PER_PAGE = 20;

interface BatchPage {
  number: number;
  items: CrmBatchEntry[];
  totalCount: number;
}

/** The changes on the batch board: a page at a time, on a phone as an endless list. Made where `inject` works. */
export class BatchBoard {
  private readonly crmService = inject(CrmService);
  private readonly filter = inject(BatchFilterService);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly searchText = this.filter.searchText;
  readonly pageNumber = this.filter.pageNumber;
  /**
   * `undefined` keeps the resource idle on a phone; otherwise a new number or text starts a
   * request. With page 3 open and 20 changes left, the answer sets the number to min(3, ceil(20 /
   * 20)) = 1, which in turn loads page 1. `|| 1` keeps an empty board on page 1 instead of 0.
   */
  readonly page = rxResource({
    params: () => (this.isMobileModeOn() ? undefined : { number: this.pageNumber(), text: this.searchText() }),
    stream: ({ params: { number, text } }) =>
      this.getPage(number, text).pipe(
        // The last page may have lost its changes.
        tap(({ totalCount }) => this.pageNumber.set(Math.min(number, Math.ceil(totalCount / PER_PAGE) || 1))),
      ),
  });
  readonly list = new PagedList({
    query: () => (this.isMobileModeOn() ? this.searchText() : undefined),
    perPage: PER_PAGE,
    idOf: ({ id }: CrmBatchEntry) => id,
    getPage: (pageNumber, text) => this.getPage(pageNumber, text),
  });

  /** Stays until the next page has come. */
  private readonly shownPage = linkedSignal<BatchPage | undefined, BatchPage | undefined>({
    // `hasValue` is asked first because reading the value of a failed resource throws.
    source: () => (this.page.hasValue() ? this.page.value() : undefined),
    computation: (page, previous) => page ?? previous?.value,
  });

  readonly rows = computed(() => (this.isMobileModeOn() ? this.list.items() : (this.shownPage()?.items ?? [])));
  /** Null before the first answer. */
  readonly totalCount = computed(() =>
    this.isMobileModeOn() ? this.list.totalCount() : (this.shownPage()?.totalCount ?? null),
  );
  /**
   * Counts from the page on show, not from `pageNumber`, which has already moved on while the next
   * page loads. Page 2 with 20 rows gives 20-40.
   */
  readonly range = computed(() => {
    const from = ((this.shownPage()?.number ?? 1) - 1) * PER_PAGE;
    return this.rows().length ? `${from}-${from + this.rows().length}` : '0-0';
  });
  readonly isLastPage = computed(() => this.pageNumber() * PER_PAGE >= (this.totalCount() ?? 0));

  turn(step: 1 | -1): void {
    this.pageNumber.update((pageNumber) => pageNumber + step);
  }

  reload(): void {
    if (this.isMobileModeOn()) {
      this.list.reload();
    } else {
      this.page.reload();
    }
  }

  private getPage(pageNumber: number, text: string): Observable<BatchPage> {
    return this.crmService
      .getBatch({
        dateType: CrmDateType.UpdateDate,
        fromDate: new Date(2016, 0, 1),
        orderType: CrmOrderType.Desc,
        pageNumber,
        perPage: PER_PAGE,
        searchText: text.trim() || null,
        crmSyncFilter: CrmSyncFilter.All,
      })
      .pipe(map((page) => ({ number: pageNumber, items: page?.batchData ?? [], totalCount: page?.totalCount ?? 0 })));
  }
}
