import { Component, computed, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, switchMap } from 'rxjs';
import type { MapArea } from '../../core/google/map-view';
import { orElse } from '../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TabBarDirective } from '../../shared/page-layout/tab-bar.directive';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SearchComponent } from '../../shared/lists/search.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { DirectoryFilterComponent } from '../filter/directory-filter.component';
import { countFilters, type DirectoryFilter } from '../model/directory-filter';
import type { DirectorySortType } from '../model/directory-sort-type';
import { type DirectoryTab, directoryTabs } from '../model/directory-tab';
import { DirectoryView } from '../model/directory-view';
import { UsersListComponent } from '../results/users-list.component';
import { directoryFeature } from '../state/directory-state';
import { DirectoryActions, DirectoryFormActions } from '../state/directory.actions';
import { searchInAddress } from './address-search';
import { DirectoryOrderSelectComponent } from './directory-order-select.component';
import { DirectoryViewSelectorComponent } from './directory-view-selector.component';
import { MembersMapComponent } from './members-map.component';

/** Finds members: by name, by filters, by searches that stand ready, in a list or on a map. */
@Component({
  selector: 'directory',
  imports: [
    DirectoryFilterComponent,
    DirectoryOrderSelectComponent,
    DirectoryViewSelectorComponent,
    LoadFailureComponent,
    MatIcon,
    MembersMapComponent,
    PageHeadComponent,
    SearchComponent,
    TabBarDirective,
    TranslatePipe,
    TwoColLayoutComponent,
    UsersListComponent,
  ],
  templateUrl: './directory.component.html',
  styles: `
    zn-search {
      flex: 0 1 260px;
    }

    @media (max-width: 1024px) {
      zn-search {
        flex: 1 1 180px;
      }
    }
  `,
})
export class DirectoryComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly eventLogService = inject(EventLogService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);

  protected readonly View = DirectoryView;
  protected readonly state = this.store.selectSignal(directoryFeature.selectDirectoryState);
  protected readonly recentlyOnlineEnabled = computed(() =>
    Boolean(this.horizontalSettingsService.horizontalSettings()?.enableRecentlyOnline),
  );
  protected readonly tabs = computed(() => {
    const flags = this.state().settings?.tabs;
    return Object.entries(directoryTabs)
      .map(([name, titleKey]) => ({ name: name as DirectoryTab, titleKey }))
      .filter(({ name }) => name === 'all' || flags?.[name]);
  });
  protected readonly totalCount = computed(() => {
    const { directoryView, users, mapCount } = this.state();
    return directoryView === DirectoryView.Map ? mapCount : users.totalCount;
  });
  protected readonly filterCount = computed(() => countFilters(this.state().directoryFilter));

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        filter((_, index) => index > 0 || !this.isComingBack()),
        switchMap((query) =>
          this.horizontalSettingsService.getGeneralSettings().pipe(
            orElse(null),
            map((settings) => searchInAddress(query, Boolean(settings?.enableRecentlyOnline))),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((search) => this.store.dispatch(DirectoryActions.openDirectory(search)));
    inject(DestroyRef).onDestroy(() => this.store.dispatch(DirectoryActions.leaveDirectory()));
  }

  protected openTab(tab: DirectoryTab): void {
    this.store.dispatch(DirectoryActions.setCurrentTab({ tab }));
  }

  protected search(freeText: string): void {
    this.store.dispatch(DirectoryActions.changeSearchFilter({ freeText }));
  }

  protected updateFilter(criteria: Partial<DirectoryFilter>): void {
    this.store.dispatch(DirectoryActions.updateDirectoryFilterFromForm({ criteria }));
  }

  protected resetFilter(): void {
    this.store.dispatch(DirectoryActions.resetDirectoryFilter());
  }

  protected sort(sortType: DirectorySortType): void {
    this.store.dispatch(DirectoryActions.updateDirectorySort({ sortType }));
  }

  protected changeView(view: DirectoryView): void {
    this.eventLogService.log('userend', 'directory_view_type_click', { type: DirectoryView[view] });
    this.store.dispatch(DirectoryActions.setDirectoryView({ view }));
  }

  protected lookAround(bounds: MapArea): void {
    this.store.dispatch(DirectoryActions.setLocationBounds({ bounds }));
  }

  protected getMore(): void {
    this.store.dispatch(DirectoryActions.getMoreDirectory());
  }

  protected getFormInputs(): void {
    this.store.dispatch(DirectoryFormActions.getFormInputs());
  }

  /** From a profile, or with the browser's own buttons: then the search is as it was left. */
  private isComingBack(): boolean {
    const navigation = this.router.currentNavigation();
    const isReturn =
      navigation?.trigger === 'popstate' || navigation?.extras.state?.['cancelDirectoryResetState'] === true;
    return isReturn && this.state().directoryView !== null;
  }
}
