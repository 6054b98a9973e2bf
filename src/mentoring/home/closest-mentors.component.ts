/*
 * Finds the member's own location first, then asks for the closest mentors and turns them into
 * places on a map. The second request depends on the first: without a usable location it is not
 * made at all. From the places, a smaller group is picked that frames the map at the start.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import type { MapPoint } from '../../core/google/map-view';
import { orElse } from '../../core/helpers/or-else';
import { fullName } from '../../core/member/full-name';
import { UsersService } from '../../core/member/users.service';
import type { MapPlace } from '../../shared/map/map-place';
import { MapComponent } from '../../shared/map/map.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { ClosestMentor } from './listed-mentors';
import { MentoringHomeService } from './mentoring-home.service';

/**
 * Keeps the whole mentor beside the data the map needs, so the template can use both.
 */
interface MentorPlace extends MapPlace {
  mentor: ClosestMentor;
}

/** As many of the closest mentors as decide what the map shows at first. */
const FRAMED_COUNT = 5;

/** The back end writes 0 where it does not know. */
const isKnown = ({ lat, lng }: MapPoint): boolean => Boolean(lat && lng);

/** The mentors around the member, on a map. Shows nothing while nobody knows where the member lives. */
@Component({
  selector: 'closest-mentors',
  imports: [AvatarComponent, MapComponent, MatIcon, RouterLink, TranslatePipe, UserAvatarComponent],
  templateUrl: './closest-mentors.component.html',
  styles: `
    :host {
      display: contents;
    }

    .rows {
      max-block-size: 158px;
      overflow-y: auto;
    }

    .low {
      block-size: 300px;
    }
  `,
})
export class ClosestMentorsComponent {
  private readonly usersService = inject(UsersService);
  private readonly mentoringHomeService = inject(MentoringHomeService);

  private readonly locationAnswer = rxResource({
    stream: () => this.usersService.getUserLocation().pipe(orElse(null)),
  });
  /**
   * Gives null unless both coordinates are known. A latitude of 0 with a longitude of 34.8
   * therefore counts as no location.
   */
  protected readonly myLocation = computed(() => {
    const location = this.locationAnswer.hasValue() ? this.locationAnswer.value() : null;
    return location && isKnown(location) ? location : null;
  });
  private readonly mentors = rxResource({
    // Undefined keeps the resource idle, so null has to be turned into it. A location that arrives
    // later starts the request by itself.
    params: () => this.myLocation() ?? undefined,
    stream: () => this.mentoringHomeService.getClosestMentors().pipe(orElse([])),
  });
  protected readonly places = computed(() =>
    (this.mentors.hasValue() ? this.mentors.value() : []).flatMap((mentor): MentorPlace[] => {
      // A mentor without a location yields an empty array and drops out of the places, while the
      // order of the others stays.
      const { location, photoUrl } = mentor;
      const link = { id: 'closestMentorsNameLinkInMap_0', address: `/user/${mentor.id}` };
      return location
        ? [{ mentor, name: fullName(mentor), link, icon: 'person', photoUrl, lat: location.lat, lng: location.lng }]
        : [];
    }),
  );
  /**
   * Filtered before it is cut, so a place at 0 takes up none of the five positions. If the second
   * of eight places is unknown, the first, third, fourth, fifth and sixth are framed. The unknown
   * one remains among the places.
   */
  protected readonly framed = computed(() => this.places().filter(isKnown).slice(0, FRAMED_COUNT));
}
