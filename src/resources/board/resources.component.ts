/*
 * Shows a library's folders and its search results, with the address as the one source of what is
 * on show. Choices go through `change` into the query parameters, `query` is computed from these,
 * and an effect loads the board whenever the query differs. The folders come back through the
 * store as `board`, from which the empty states follow. Coming back through the browser's history
 * can reuse what the store still holds.
 */
import { Component, computed, effect, inject, untracked, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, type Params, Router, RouterLink } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { LabelRelatedEntityType } from '../../core/labels/label';
import { LabelsFilterComponent } from '../../shared/labels/labels-filter.component';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { SingleResourceViewComponent } from '../folder/single-resource-view.component';
import { ResourcesSortType, ResourceType } from '../model/resource';
import { type BoardQuery, isSearch } from '../services/folders.service';
import { injectLibrary } from '../services/library';
import { ResourcesActions } from '../store/resources.actions';
import { resourcesFeature } from '../store/resources-state';
import { FolderBoardCardComponent } from './folder-board-card.component';
import { GridViewCardComponent } from './grid-view-card.component';
import { SortChoiceComponent } from './sort-choice.component';

enum ViewMode {
  /**
   * These values stand in the address as `viewMode`, so changing them would make kept links fall
   * back to the pictures.
   */
  Grid = 'GRID_VIEW',
  List = 'LIST_VIEW',
}

/**
 * Compares by content, since `query` builds a new object at each computation. The JSON text
 * depends on the order of the properties, so both sides must be built in the same order. A null
 * never equals a query.
 */
const isSame = (a: BoardQuery | null, b: BoardQuery): boolean => JSON.stringify(a) === JSON.stringify(b);

/** The folders of a library, as pictures or in a list, and what a search finds in them. */
@Component({
  selector: 'resources',
  imports: [
    FolderBoardCardComponent,
    GridViewCardComponent,
    LabelsFilterComponent,
    MatIcon,
    MobileButtonComponent,
    PageHeadComponent,
    RouterLink,
    ScrollTriggerComponent,
    SearchComponent,
    SingleResourceViewComponent,
    SortChoiceComponent,
    TranslatePipe,
  ],
  templateUrl: './resources.component.html',
  styleUrl: './resources.component.scss',
  host: { class: 'stack' },
})
export class ResourcesComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * The router's parameters emit as soon as they are subscribed to, which `requireSync` relies on:
   * the signal has a value from the start and never holds undefined.
   */
  private readonly parameters = toSignal(this.route.queryParamMap, { requireSync: true });
  private readonly labelsFilter = viewChild(LabelsFilterComponent);

  protected readonly library = injectLibrary();
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly board = this.store.selectSignal(resourcesFeature.selectBoard);
  protected readonly Type = ResourceType;
  protected readonly entityTypes = [LabelRelatedEntityType.Folders, LabelRelatedEntityType.Resources];
  protected readonly views = [
    { mode: ViewMode.Grid, icon: 'grid_view', key: 'showAsPictures' },
    { mode: ViewMode.List, icon: 'format_list_bulleted', key: 'showAsList' },
  ];

  /**
   * A parameter that is missing or no number becomes 0 or NaN, and `||` then picks the default:
   * `labelId=12` gives 12, `labelId=abc` gives null. With `isSame` as equality, a change of
   * `viewMode` alone leaves the query as it was and loads nothing.
   */
  protected readonly query = computed<BoardQuery>(
    () => ({
      groupId: this.library.groupId(),
      sortType: Number(this.parameters().get('sortType')) || ResourcesSortType.MostRecent,
      searchText: this.parameters().get('searchText') ?? '',
      labelId: Number(this.parameters().get('labelId')) || null,
    }),
    { equal: isSame },
  );
  protected readonly isSearching = computed(() => isSearch(this.query()));
  /**
   * Waits for `hasEnded`, so a board still loading is not taken for an empty one.
   */
  protected readonly isEmpty = computed(() => this.board().hasEnded && !this.board().items.length);
  /** There is no folder at all. */
  protected readonly hasNone = computed(() => this.isEmpty() && !this.isSearching());
  /**
   * A search is shown as a list whatever the address says. The parameter itself stays untouched,
   * so the chosen view returns when the search ends.
   */
  protected readonly viewMode = computed(() =>
    this.isSearching() || this.parameters().get('viewMode') === ViewMode.List ? ViewMode.List : ViewMode.Grid,
  );

  constructor() {
    this.library.log('resources_view');
    // Whoever comes back finds the folders as far as they had been read.
    let isBack = this.router.currentNavigation()?.trigger === 'popstate';
    // Runs once at the start and again for each new query.
    effect(() => {
      const query = this.query();
      // Only `query` may trigger the effect. Without `untracked` the store's own query would be a
      // dependency too, and a change of it would run the effect again.
      untracked(() => {
        // Loading is skipped only when the page was reached through the history and the store
        // still holds this very query. With another sort order in the address, the board is loaded
        // even then.
        if (!isBack || !isSame(this.store.selectSignal(resourcesFeature.selectBoardQuery)(), query)) {
          this.load(query);
        }
        // The exception holds for the first run alone. Later changes of the query load, also when
        // the browser's back button caused them within this page.
        isBack = false;
      });
    });
    // A deleted folder may have been the last with some label, so the filter fetches its labels
    // again. The filter need not be on the page, hence the optional call. `takeUntilDestroyed`
    // without an argument works only in an injection context such as this constructor.
    inject(Actions)
      .pipe(ofType(ResourcesActions.deleteFolderSuccessfully), takeUntilDestroyed())
      .subscribe(() => this.labelsFilter()?.triggerGetLabels());
  }

  protected getMore(): void {
    this.store.dispatch(ResourcesActions.getMoreFoldersAndResources());
  }

  /** The address keeps what is on show. */
  protected change(queryParams: Params): void {
    // The empty path with `relativeTo` stays on this page, and 'merge' keeps the parameters that
    // are not named. A value of null takes its parameter out of the address.
    void this.router.navigate([], { relativeTo: this.route, queryParams, queryParamsHandling: 'merge' });
  }

  protected create(): void {
    void this.router.navigate(['create-folder'], { relativeTo: this.route });
  }

  /**
   * Logs the keywords for searches only, then asks the store for the board in either case.
   */
  private load(query: BoardQuery): void {
    if (isSearch(query)) {
      this.library.log('resources_search_bar', { keywords: query.searchText });
    }
    this.store.dispatch(ResourcesActions.getFoldersAndResources({ query }));
  }
}
