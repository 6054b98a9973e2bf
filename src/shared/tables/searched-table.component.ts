import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';
import { PaginatorGoToComponent } from '../lists/paginator-go-to.component';
import { SearchComponent } from '../lists/search.component';
import { AwaitedComponent } from '../widgets/awaited.component';
import { BulkActionsComponent } from './bulk-actions.component';
import { ChoosePageComponent } from './choose-page.component';
import type { SearchedList } from './searched-list';

/**
 * Stands around the table of a searched list: the search, the pages, and what is said while there are no rows. Buttons
 * inside it act on the ticked rows; what is marked `beforeSearch` stands before the search.
 */
@Component({
  selector: 'zn-searched-table',
  imports: [
    AwaitedComponent,
    BulkActionsComponent,
    ChoosePageComponent,
    MatIcon,
    PaginatorGoToComponent,
    SearchComponent,
    TranslatePipe,
  ],
  templateUrl: './searched-table.component.html',
  styles: `
    :host {
      display: block;
    }

    zn-search {
      flex: 0 1 320px;
    }

    @media (max-width: 600px) {
      zn-search {
        flex: 1 1 100%;
      }
    }
  `,
})
export class SearchedTableComponent<T extends { id: number }> {
  readonly list = input.required<SearchedList<T>>();
  /** Says in the search what is looked for. */
  readonly searchKey = input('search');
  /** Says that there is nothing to do. */
  readonly emptyKey = input.required<string>();
  readonly canDownload = input(true);
  readonly download = output();

  protected readonly bones = [1, 2, 3, 4, 5];
}
