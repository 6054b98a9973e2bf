import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { MapArea, MapPoint } from '../../core/google/map-view';
import { LanguageService } from '../../core/translations/language.service';
import type { MapPlace } from '../../shared/map/map-place';
import { MapComponent } from '../../shared/map/map.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { DirectoryFilter } from '../model/directory-filter';
import type { DirectoryMarker } from '../model/directory-marker';
import { MarkerUsersListComponent } from '../results/marker-users-list.component';

/** The back end answers no more places than this. */
const MARKERS_LIMIT = 500;

/** Where the members live whom a search found. */
@Component({
  selector: 'members-map',
  imports: [MapComponent, MarkerUsersListComponent, MatIcon, TranslatePipe],
  template: `
    @if (isLimited()) {
      <div class="banner" role="status">
        <mat-icon class="i">info</mat-icon>
        <p>{{ 'directoryMapLimitMessage' | translate: '' : counts() }}</p>
      </div>
    }
    <zn-map
      [focus]="focus()"
      [hasListBeside]="true"
      [label]="'mapOfMembers' | translate"
      [maxZoom]="hideFullAddress() ? 12 : 17"
      [places]="places()"
      (boundsChanged)="boundsChanged.emit($event)"
    >
      <ng-template let-places>
        <marker-users-list [coordinates]="places[0]" [count]="places[0].count" [directoryFilter]="directoryFilter()" />
      </ng-template>
    </zn-map>
  `,
  host: { class: 'stack' },
})
export class MembersMapComponent {
  private readonly languageService = inject(LanguageService);

  readonly markers = input.required<readonly DirectoryMarker[]>();
  readonly directoryFilter = input.required<DirectoryFilter>();
  readonly startLocation = input<MapPoint | null>();
  readonly hideFullAddress = input(false);
  readonly totalCount = input<number | null>(null);
  readonly boundsChanged = output<MapArea>();

  protected readonly isLimited = computed(() => (this.totalCount() ?? 0) > MARKERS_LIMIT);
  protected readonly counts = computed(() => [
    { replace: '#markersLimit#', with: MARKERS_LIMIT },
    { replace: '#totalCount#', with: this.totalCount() },
  ]);
  protected readonly places = computed<MapPlace[]>(() =>
    this.markers().map(({ coordinates: { lat, lng }, count }) => ({
      lat,
      lng,
      count,
      icon: 'person',
      name: this.languageService.mapTranslateParameter(count === 1 ? 'memberHere' : 'membersHere', count),
    })),
  );

  /** The place that is searched for, or else where the map begins. It stays there when the search lets go of its place. */
  protected readonly focus = linkedSignal<MapPoint | null, MapPoint | null>({
    source: () => {
      const { lat, lng } = this.directoryFilter().locations[0] ?? {};
      return lat !== undefined && lng !== undefined ? { lat, lng } : null;
    },
    computation: (place, previous) => place ?? previous?.value ?? this.startLocation() ?? null,
    equal: (a, b) => a?.lat === b?.lat && a?.lng === b?.lng,
  });
}
