import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import type { MapPoint } from '../../../core/google/map-view';
import type { MapPlace } from '../../map/map-place';
import { MapComponent } from '../../map/map.component';
import { KitStateComponent } from '../kit-state.component';

const larkmoor: MapPoint = { lat: 53.96, lng: -1.08 };

/** Places on a map: many of them, one, and those of a side card. */
@Component({
  selector: 'kit-maps-section',
  imports: [JsonPipe, KitStateComponent, MapComponent],
  template: `
    <kit-state name="Clusters, several at an address, a card">
      <zn-map
        label="Members"
        [focus]="larkmoor"
        [places]="members"
        [zoom]="9"
        (boundsChanged)="area.set($event)"
        (placesChosen)="chosen.set($event.length)"
      >
        <ng-template let-places>
          <ul>
            @for (place of places; track $index) {
              <li>{{ place.name }}</li>
            }
          </ul>
        </ng-template>
      </zn-map>
      <output class="small">{{ area() | json }} {{ chosen() }}</output>
    </kit-state>
    <div class="halves">
      <kit-state name="One place">
        <zn-map class="small" label="Great Hall" [places]="members.slice(0, 1)" />
      </kit-state>
      <kit-state name="Beside a list">
        <zn-map class="small" label="Events" [hasListBeside]="true" [places]="events">
          <ng-template><p>19:00 – 23:00</p></ng-template>
        </zn-map>
      </kit-state>
    </div>
  `,
  host: { class: 'stack' },
})
export class MapsSectionComponent {
  protected readonly larkmoor = larkmoor;
  protected readonly area = signal<unknown>(null);
  protected readonly chosen = signal(0);
  protected readonly events: MapPlace[] = [
    { name: 'Lantern Supper', icon: 'event', ...larkmoor },
    { name: 'Quiet evening with the new archive', icon: 'event', lat: larkmoor.lat, lng: larkmoor.lng + 0.4 },
  ];
  protected readonly members: MapPlace[] = Array.from({ length: 240 }, (_, index) => ({
    name: index % 7 ? `Member ${index + 1}` : `חברה ${index + 1}`,
    lat: larkmoor.lat + (Math.floor(index / 2) % 12) ** 2 / 40,
    lng: larkmoor.lng + (Math.floor(index / 3) % 17) ** 2 / 30,
    photoUrl: index % 3 ? null : 'favicon.ico',
  }));
}
