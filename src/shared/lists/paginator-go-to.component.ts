import { Component, computed, input, model, output, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatPaginator, MatPaginatorIntl, type PageEvent } from '@angular/material/paginator';
import { debounceTime, Subject } from 'rxjs';
import { TranslatePipe } from '../pipes/translate.pipe';
import { PaginatorTexts } from './paginator-texts';

/** Leafs through a table, with a box to go straight to a page. */
@Component({
  selector: 'zn-paginator-go-to',
  imports: [MatPaginator, TranslatePipe],
  providers: [{ provide: MatPaginatorIntl, useClass: PaginatorTexts }],
  template: `
    @if (lastPage() > 0) {
      <label class="line">
        {{ 'goto' | translate }}
        <input
          #box
          type="number"
          class="input"
          min="1"
          [disabled]="lastPage() === 1"
          [max]="lastPage()"
          [value]="pageIndex() + 1"
          (input)="typed.next(box.value)"
        />
      </label>
    }
    <mat-paginator
      [hidden]="length() === 0"
      [hidePageSize]="hidePageSize()"
      [length]="length()"
      [pageIndex]="pageIndex()"
      [pageSize]="pageSize()"
      [pageSizeOptions]="pageSizeOptions() ?? []"
      [showFirstLastButtons]="showFirstLastButtons()"
      (page)="paginationChange($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      row-gap: var(--s-1);
      align-items: center;
      justify-content: end;
      font: var(--t-small);
      color: var(--text-soft);
    }

    .input {
      inline-size: 72px;
      min-block-size: var(--control);
      padding: 6px 8px;
    }
  `,
})
export class PaginatorGoToComponent {
  readonly length = model(0);
  readonly pageSize = model(50);
  readonly pageIndex = model(0);
  readonly pageSizeOptions = input<readonly number[]>();
  readonly hidePageSize = input(false);
  readonly showFirstLastButtons = input(false);
  readonly page = output<PageEvent>();

  /** A table's data source may follow it. */
  readonly paginator = viewChild.required(MatPaginator);
  readonly lastPage = computed(() => Math.ceil(this.length() / this.pageSize()));

  protected readonly typed = new Subject<string>();

  constructor() {
    this.typed.pipe(debounceTime(600), takeUntilDestroyed()).subscribe((text) => this.goToPage(text));
  }

  protected paginationChange(event: PageEvent): void {
    this.length.set(event.length);
    this.pageIndex.set(event.pageIndex);
    this.pageSize.set(event.pageSize);
    this.page.emit(event);
  }

  /** Through the paginator's own event, so that whatever else listens to it follows. */
  private goToPage(text: string): void {
    const page = parseInt(text, 10);
    if (page >= 1 && page <= this.lastPage()) {
      const paginator = this.paginator();
      paginator.pageIndex = page - 1;
      const { length, pageIndex, pageSize } = paginator;
      paginator.page.emit({ length, pageIndex, pageSize });
    }
  }
}
