/*
 * Shows one folder and the resources in it, with the address as the source of what is on show.
 * Folder id, group, order and search text are joined into one query, and an effect dispatches a
 * load to the store when that query changes. The list is read back from the store, while the
 * folder itself is fetched apart from it, by folder and group alone. Searching and sorting just
 * navigate, and the new address sets off the rest.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, type Params, Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { namePage } from '../../core/navigation/page-name';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { FolderAuthorComponent } from '../board/folder-author.component';
import { FolderMenuComponent } from '../board/folder-menu.component';
import { SortChoiceComponent } from '../board/sort-choice.component';
import { CoverImageComponent } from '../cover/cover-image.component';
import { coverOf } from '../model/cover-image';
import { ResourcesSortType } from '../model/resource';
import { FoldersService } from '../services/folders.service';
import { injectLibrary } from '../services/library';
import type { FolderQuery } from '../services/resources.service';
import { ResourcesActions } from '../store/resources.actions';
import { resourcesFeature } from '../store/resources-state';
import { SingleResourceViewComponent } from './single-resource-view.component';

/**
 * Compares by content, and the order of the keys counts too. A null on the left never equals a
 * query.
 */
const isSame = (a: FolderQuery | null, b: FolderQuery): boolean => JSON.stringify(a) === JSON.stringify(b);

/** A folder: what it is, and the files, pictures and links in it. */
@Component({
  selector: 'folder-preview',
  imports: [
    AwaitedComponent,
    CoverImageComponent,
    FolderAuthorComponent,
    FolderMenuComponent,
    FormattedDatePipe,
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
  templateUrl: './folder-preview.component.html',
  styleUrl: './folder-preview.component.scss',
  host: { class: 'stack' },
})
export class FolderPreviewComponent {
  private readonly foldersService = inject(FoldersService);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * requireSync holds because the route's observables emit as soon as they are subscribed to;
   * without a first value toSignal would throw.
   */
  private readonly parameters = toSignal(this.route.queryParamMap, { requireSync: true });
  private readonly path = toSignal(this.route.paramMap, { requireSync: true });

  protected readonly library = injectLibrary();
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly resources = this.store.selectSignal(resourcesFeature.selectFolderResources);
  /**
   * A missing or unreadable sortType, such as "abc", becomes NaN or 0 and falls back to
   * MostRecent. Because equal content counts as the same query, a change to some other parameter
   * in the address does not load the list again.
   */
  protected readonly query = computed<FolderQuery>(
    () => ({
      folderId: Number(this.path().get('folderId')),
      groupId: this.library.groupId(),
      sortType: Number(this.parameters().get('sortType')) || ResourcesSortType.MostRecent,
      searchText: this.parameters().get('searchText') ?? '',
    }),
    { equal: isSame },
  );
  /**
   * Waits for hasEnded, so that a list still being loaded does not pass for an empty folder.
   */
  protected readonly isEmpty = computed(() => this.resources().hasEnded && !this.resources().items.length);
  /** It stays the same while the member searches and sorts. */
  private readonly place = computed(
    () => {
      // This runs again with each search, but the comparison below keeps the former object, so the
      // folder is not fetched again.
      const { folderId, groupId } = this.query();
      return { folderId, groupId };
    },
    { equal: (a, b) => a.folderId === b.folderId && a.groupId === b.groupId },
  );
  protected readonly answer = rxResource({
    params: this.place,
    stream: ({ params: { folderId, groupId } }) => this.foldersService.getFolderForEdit(folderId, groupId),
    // An answer with the same content keeps the old object, and folder and cover are not worked
    // out anew.
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  /**
   * hasValue comes first because value() throws after a failed request; loading and failure both
   * give null here.
   */
  protected readonly folder = computed(() => (this.answer.hasValue() ? this.answer.value() : null));
  protected readonly cover = computed(() => this.folder() && coverOf(this.folder()!));

  /**
   * The trigger is read here, while the navigation is still under way; the router drops its
   * current navigation once that has finished.
   */
  constructor() {
    namePage(() => this.folder()?.name);
    // Whoever comes back finds the resources as far as they had been read.
    let isBack = this.router.currentNavigation()?.trigger === 'popstate';
    let before: FolderQuery | null = null;
    effect(() => {
      const query = this.query();
      // Keeps query as the one dependency: the store's own query is read inside, and tracking it
      // would run the effect again after its own dispatch.
      untracked(() => {
        // The load is skipped just when the member came back and the store still holds the list of
        // this very query.
        if (!isBack || !isSame(this.store.selectSignal(resourcesFeature.selectFolderQuery)(), query)) {
          // Another folder starts with no earlier search. Within one folder, going from "abc" to
          // "" is logged as a search, while a new order with "abc" kept is not.
          this.load(query, before?.folderId === query.folderId ? before.searchText : '');
        }
        before = query;
        // Only the first run may reuse the stored list; later changes of the query load.
        isBack = false;
      });
    });
  }

  protected getMore(): void {
    this.store.dispatch(ResourcesActions.getMoreFolderResources());
  }

  /** The address keeps what is on show. */
  protected change(queryParams: Params): void {
    // Merging keeps the other parameters, so a new sortType leaves searchText in place. The empty
    // path stays on this route.
    void this.router.navigate([], { relativeTo: this.route, queryParams, queryParamsHandling: 'merge' });
  }

  protected addFiles(): void {
    this.library.log('resources_add_files_btn', { target: String(this.query().folderId) });
    void this.router.navigate(['upload'], { relativeTo: this.route });
  }

  /** Once the folder is deleted. */
  protected leave(): void {
    this.library.log('resources_delete_folder', { target: String(this.query().folderId) });
    void this.router.navigateByUrl(this.library.address());
  }

  /** A search that is emptied counts as one, another order does not. */
  private load(query: FolderQuery, searchedBefore: string): void {
    if (query.searchText !== searchedBefore) {
      this.library.log('resources_search_bar', { keywords: query.searchText, target: String(query.folderId) });
    }
    this.store.dispatch(ResourcesActions.getFolderResources({ query }));
  }
}
