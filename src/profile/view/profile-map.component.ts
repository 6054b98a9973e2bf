/*
 * Looks up the text of a place once the maps API is loaded, and puts the member on the map at the
 * point found. The map also appears without a point when the loader has failed; until either
 * happens, a placeholder holds the room.
 */
import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { filter, switchMap, take } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { LocationService } from '../../core/google/location.service';
import { ZnGoogleMapsApiLoaderService } from '../../core/google/zn-google-maps-api-loader.service';
import { MapComponent } from '../../shared/map/map.component';
import { nameOf } from '../model/profile-fields';
import { ProfilePage } from './profile-page';

/** A member on a map, where the text of the place says: the stored point shows the house to those who may read the town. */
@Component({
  selector: 'profile-map',
  imports: [MapComponent],
  template: `
    @if (loader.hasFailed() || spot()) {
      <zn-map class="small" [focus]="spot()" [label]="place()" [places]="members()" [zoom]="10" />
    } @else if (found.isLoading()) {
      <div class="bone"></div>
    }
  `,
  styles: `
    .bone {
      block-size: 200px;
    }
  `,
})
export class ProfileMapComponent {
  private readonly page = inject(ProfilePage);
  private readonly locationService = inject(LocationService);
  protected readonly loader = inject(ZnGoogleMapsApiLoaderService);

  readonly place = input.required<string>();

  /**
   * A new place starts a new lookup. The lookup waits for the first `true` from the loader, and
   * `take(1)` keeps later emissions from repeating it.
   */
  protected readonly found = rxResource({
    params: () => this.place(),
    stream: ({ params: place }) =>
      this.loader.isApiLoaded$.pipe(
        filter(Boolean),
        take(1),
        switchMap(() => this.locationService.lookUp(place)),
        orElse(null),
      ),
  });
  protected readonly spot = this.found.value;
  /**
   * Without a spot its empty value is passed on; otherwise the list holds this one member, with
   * name and photo following the profile.
   */
  protected readonly members = computed(() => {
    const spot = this.spot();
    const profile = this.page.profile();
    return spot && [{ ...spot, name: nameOf(profile), photoUrl: profile.photoUrl }];
  });
}
