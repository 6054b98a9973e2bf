import { Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';
import type { MapPoint } from '../../core/google/map-view';
import { fullName } from '../../core/member/full-name';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { PagedList } from '../../shared/lists/paged-list';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import type { DirectoryFilter } from '../model/directory-filter';
import { detailsOf, profileAddressOf } from '../model/directory-user';
import { DirectoryService, MEMBERS_PER_PAGE } from '../state/directory.service';

/** The members at one point of the map. */
@Component({
  selector: 'marker-users-list',
  imports: [AvatarComponent, RouterLink, ScrollTriggerComponent],
  template: `
    <zn-scroll-trigger
      [height]="count() > 3 ? 'min(240px, 40vh)' : 'auto'"
      [pages]="users.pages()"
      [scroll]="true"
      [scrollWindow]="false"
      (scrolled)="users.getMore()"
    >
      <div class="rows tight">
        @for (user of users.items(); track profileAddressOf(user)) {
          @let details = detailsOf(user);
          @let address = profileAddressOf(user);
          <a class="row" [routerLink]="hasPage(address) ? address : null" [state]="{ navigatedFrom: 'directory' }">
            <zn-avatar alt="" [imgSrc]="user.photoUrl" />
            <span>
              <span class="who">
                <span class="name" dir="auto">{{ fullName(user) }}</span>
                <span class="small soft">{{ details.pronouns }}</span>
              </span>
              @for (line of [details.profession, details.education]; track $index) {
                <span class="small soft cut" dir="auto" [title]="line">{{ line }}</span>
              }
            </span>
          </a>
        }
      </div>
    </zn-scroll-trigger>
  `,
  styles: `
    .cut {
      display: block;
    }
  `,
})
export class MarkerUsersListComponent {
  private readonly directoryService = inject(DirectoryService);

  readonly coordinates = input.required<MapPoint>();
  /** How many there are, as the map has it. */
  readonly count = input.required<number>();
  /** The search whose results the map shows. */
  readonly directoryFilter = input.required<DirectoryFilter>();

  protected readonly fullName = fullName;
  protected readonly detailsOf = detailsOf;
  protected readonly profileAddressOf = profileAddressOf;
  protected readonly hasPage = injectPageCheck();
  protected readonly users = new PagedList({
    query: () => ({ filter: this.directoryFilter(), coordinates: this.coordinates() }),
    perPage: MEMBERS_PER_PAGE,
    idOf: profileAddressOf,
    getPage: (page, { filter, coordinates }) =>
      this.directoryService
        .getDirectoryByFilter(filter, page, coordinates)
        .pipe(map(({ data, totalCount }) => ({ items: data, totalCount }))),
  });
}
