/*
 * Talks to the back end for the directory and evens out its answers, so that callers get lists and
 * defaults where an answer is null. The two searches share the body that `searchOf` builds and
 * differ in the place they add to it. `getCriteria` turns a tab into a partial filter, which has
 * to be part of the filter before a search can reflect that tab. Settings and filter inputs are
 * each gathered from several requests and emitted once, when the last has completed.
 */
import { inject, Service } from '@angular/core';
import { forkJoin, map, type Observable, of } from 'rxjs';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { MapArea, MapPoint } from '../../core/google/map-view';
import { GroupsService } from '../../core/groups/groups.service';
import { orElse } from '../../core/helpers/or-else';
import { withLists } from '../../core/helpers/with-lists';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import type { LocationRecord } from '../../shared/location/location-record';
import type { CategoryFilter } from '../model/category-filter';
import type { DirectoryFilter } from '../model/directory-filter';
import type { DirectoryMarker } from '../model/directory-marker';
import type { DirectoryTab, DirectoryTabFlags } from '../model/directory-tab';
import type { DirectoryUser } from '../model/directory-user';
import { DirectoryView } from '../model/directory-view';
import type { FilterInputs } from '../model/filter-inputs';

export const MEMBERS_PER_PAGE = 20;

/** Under this id the back end keeps what members answer about their industry. */
const INDUSTRY_FIELD = 13;

/**
 * A null answer becomes an empty `data` with a `totalCount` of 0.
 */
export interface DirectorySearchResult {
  data: DirectoryUser[];
  totalCount: number;
}

export interface DirectoryMapSearchResult {
  markers: DirectoryMarker[];
  /** Of all members in the area, also of those without a marker. */
  totalCount: number;
}

/** What the directory of this platform looks like. */
export interface DirectorySettings {
  displayMap: boolean;
  /**
   * `Map` only if the map is displayed at all: with `displayMap` false the list opens, even where
   * the features name the map as default.
   */
  defaultView: DirectoryView;
  /**
   * Null when the request for them failed.
   */
  tabs: DirectoryTabFlags | null;
  startLocation: MapPoint | null;
  /** The map then comes no closer than to a town. */
  hideFullAddress: boolean;
}

/** Finds members, and what there is to find them by. */
@Service()
export class DirectoryService {
  private readonly znApiService = inject(ZnApiService);
  private readonly groupsService = inject(GroupsService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly subscriptionService = inject(SubscriptionService);

  /** One page of members; with a point only those who live there. */
  getDirectoryByFilter(
    filter: DirectoryFilter,
    pageNumber: number,
    coordinates: MapPoint | null = null,
  ): Observable<DirectorySearchResult> {
    // The coordinates are spread after the filter, so they win over a key of the same name.
    // Spreading null adds nothing, so without a point the body gets no `coordinates` from here.
    return this.znApiService
      .post<DirectorySearchResult | null>('/Directory/Search', {
        ...searchOf(filter, pageNumber),
        ...(coordinates && { coordinates: { lat: coordinates.lat, lng: coordinates.lng } }),
        bounds: null,
      })
      .pipe(map((result) => withLists(result ?? { data: [], totalCount: 0 }, 'data')));
  }

  /**
   * The area limits this search, not paging: the page number is 1 on every call.
   */
  getDirectoryMarkersByFilter(filter: DirectoryFilter, bounds: MapArea): Observable<DirectoryMapSearchResult> {
    return this.znApiService
      .post<DirectoryMapSearchResult | null>('/Directory/Map/Search', {
        ...searchOf(filter, 1),
        coordinates: null,
        bounds,
      })
      .pipe(map((result) => withLists(result ?? { markers: [], totalCount: 0 }, 'markers')));
  }

  /** Whatever does not arrive is left out: the list works without all of it. */
  getSettings(): Observable<DirectorySettings> {
    // `forkJoin` fails as soon as one of its sources does, so each request has its own `orElse`.
    // One around the whole would lose the three other answers along with the failed one.
    return forkJoin({
      displayMap: this.znApiService.get<boolean>('/Directory/display-map').pipe(orElse(false)),
      tabs: this.znApiService.get<DirectoryTabFlags>('/user/display-predefined').pipe(orElse(null)),
      map: this.znApiService
        .get<Pick<DirectorySettings, 'startLocation' | 'hideFullAddress'>>('/directory/map-settings')
        .pipe(orElse(null)),
      features: this.subscriptionService.getFeatureSettings().pipe(orElse(null)),
    }).pipe(
      map(({ displayMap, tabs, map: mapSettings, features }) => ({
        displayMap: Boolean(displayMap),
        defaultView: displayMap && features?.isDefaultDirectoryDisplayMap ? DirectoryView.Map : DirectoryView.List,
        tabs,
        startLocation: mapSettings?.startLocation ?? null,
        hideFullAddress: mapSettings?.hideFullAddress ?? false,
      })),
    );
  }

  /**
   * Unlike in `getSettings`, nothing stands in for a failed request here: one failure fails the
   * whole, and the caller has to handle it. Only null answers are replaced, by no fields or by
   * filters that are switched off.
   */
  getFilterInputs(): Observable<FilterInputs> {
    return forkJoin({
      userTypes: this.horizontalSettingsService.getUserTypes(),
      additionalSettings: this.groupsService.getAdditionalSettings(),
      categoryFields: this.znApiService
        .get<CategoryFilter[] | null>('/directory/filters/category-fields')
        .pipe(map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemTranslations')))),
      displayFilters: this.znApiService
        .get<FilterInputs['displayFilters'] | null>('/directory/filters/display')
        .pipe(map((filters) => filters ?? { company: false, location: false })),
    });
  }

  /** What a tab looks for, in the member's own words where it has "my" in its name. */
  getCriteria(tab: DirectoryTab): Observable<Partial<DirectoryFilter>> {
    // Each case yields only the keys that its tab is about, and `all` yields none.
    switch (tab) {
      case 'class':
        // The ids change their names on the way: `{ id: 5, categoryFieldItemId: 42 }` becomes `{
        // categoryFieldId: 5, id: 42 }`, so `id` means the field before and the item after.
        return this.znApiService.get<{ id: number; categoryFieldItemId: number }[] | null>('/user/first-class').pipe(
          map((items) => ({
            CategoryFieldItems: (items ?? []).map(({ id, categoryFieldItemId }) => ({
              categoryFieldId: id,
              id: categoryFieldItemId,
            })),
          })),
        );
      case 'location':
        // A member without a location gets an empty list rather than a list with null in it.
        return this.znApiService
          .get<LocationRecord | null>('/UserProfile/user-location')
          .pipe(map((location) => ({ locations: location ? [location] : [] })));
      case 'industry':
        // The answer holds bare item ids, so the field is added to each: `[3, 8]` becomes two
        // items, both with `categoryFieldId` 13.
        return this.znApiService
          .get<number[] | null>(`/User/category-field-type/${CategoryFieldType.IndustryField}`)
          .pipe(
            map((ids) => ({ CategoryFieldItems: (ids ?? []).map((id) => ({ categoryFieldId: INDUSTRY_FIELD, id })) })),
          );
      case 'mentors':
        return this.groupsService
          .getAdditionalSettings()
          .pipe(map(({ mentoringOffering }) => ({ additionalSettingIds: mentoringOffering.map(({ id }) => id) })));
      case 'displayLostAlumni':
        return of({ displayLostAlumni: true });
      case 'all':
        return of({});
    }
  }
}

/**
 * The trimmed text has to follow the spread to replace the raw one: " anna " is sent as "anna". A
 * missing text becomes null, but one of spaces only becomes an empty string, since `??` replaces
 * just null and undefined.
 */
const searchOf = (filter: DirectoryFilter, pageNumber: number) => ({
  ...filter,
  freeText: filter.freeText?.trim() ?? null,
  paginationFilter: { pageNumber, perPage: MEMBERS_PER_PAGE },
});
