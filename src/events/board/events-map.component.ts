/*
 * Shows the events near a point on a map and in a list below it. The point comes from the search
 * field or, before anything is chosen, from the platform's settings. From it follow, as computed
 * signals, the nearby events, their markers and the part of the map to show, so one change of the
 * place or the events renews them together.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LocationComponent } from '../../shared/location/location.component';
import type { LocationRecord } from '../../shared/location/location-record';
import type { MapPlace } from '../../shared/map/map-place';
import { MapComponent } from '../../shared/map/map.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EventDetails } from '../model/event-details';
import { EventSideBarListComponent } from './event-side-bar-list.component';
import { eventsNear } from './events-near';

/**
 * Carries the event along with its marker, so that the map's template can show times and address
 * of the places it is handed.
 */
interface EventPlace extends MapPlace {
  event: EventDetails;
}

/** The events around a place, on a map and as a list: at first around the platform's own. */
@Component({
  selector: 'events-map',
  imports: [EventSideBarListComponent, LocationComponent, MapComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <div class="card stack">
      <zn-location iconName="place" placeholder="searchByLocation" [forFilter]="true" [formControl]="freeText" />
      <zn-map
        class="small"
        [focus]="focus()"
        [hasListBeside]="true"
        [label]="'nearbyEvents' | translate"
        [mark]="searchPoint()"
        [places]="places()"
        [zoom]="6"
      >
        <ng-template let-places>
          @for (place of places; track place.event.id) {
            @if (places.length > 1) {
              <p class="strong">
                <bdi>{{ place.name }}</bdi>
              </p>
            }
            <p>{{ place.event.times }}</p>
            <p>
              <bdi>{{ place.event.location?.formattedAddress }}</bdi>
            </p>
          }
        </ng-template>
      </zn-map>
      @if (mapEvents().length) {
        <event-side-bar-list [groupId]="groupId()" [label]="'nearbyEvents' | translate" [sideBarEvents]="mapEvents()" />
      }
    </div>
  `,
})
export class EventsMapComponent {
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;

  readonly events = input.required<readonly EventDetails[]>();
  readonly groupId = input<number>();

  protected readonly freeText = new FormControl<LocationRecord | null>(null);
  /** Nothing until the member chooses one; without coordinates once the field is emptied. */
  private readonly chosenPlace = toSignal(this.freeText.valueChanges);
  protected readonly searchPoint = computed<MapPlace | null>(() => {
    // A record without coordinates still counts as chosen, so emptying the field does not lead
    // back to the platform's location. The empty object at the end covers settings that have not
    // arrived or name no location.
    const { lat, lng, formattedAddress = '' } = this.chosenPlace() ?? this.settings()?.location ?? {};
    // A coordinate of 0 counts as missing, the same rule that `eventsNear` applies to events.
    return lat && lng ? { lat, lng, name: formattedAddress } : null;
  });
  /**
   * Without a point nothing is near, so list and markers are both empty.
   */
  protected readonly mapEvents = computed(() => {
    const point = this.searchPoint();
    return point ? eventsNear(this.events(), point) : [];
  });
  /**
   * Keeps the order of `eventsNear`, the nearest first. The location needs no check, as events
   * without one were dropped there.
   */
  protected readonly places = computed<EventPlace[]>(() =>
    this.mapEvents().map((event) => ({
      event,
      name: event.name,
      icon: 'event',
      lat: event.location.lat,
      lng: event.location.lng,
    })),
  );
  /** Only other places move the map, not a changed registration. */
  protected readonly focus = computed(
    () => {
      const point = this.searchPoint();
      // Reduced to coordinates, because the comparison below goes by the text of the result: with
      // names or events in it, any change to those would move the map.
      const places = this.places().map(({ lat, lng }) => ({ lat, lng }));
      // With two events nearby this is a list of three, the searched point first; with none it is
      // the point alone, and null without a point.
      return point && places.length ? [point, ...places] : point;
    },
    { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) },
  );
}
