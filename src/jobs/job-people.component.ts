import { Component, computed, input } from '@angular/core';
import { type Params, RouterLink } from '@angular/router';
import { fullName } from '../core/member/full-name';
import type { UserBasicInfo } from '../core/member/user-basic-info';
import { IfPageDirective } from '../shared/directives/if-page.directive';
import { LogIdDirective } from '../shared/directives/log-id.directive';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { UserInfoComponent } from '../shared/widgets/user-info.component';

const SHOWN = 3;

/** Some of the people who have to do with a job, and the way to all of them in the directory. */
@Component({
  selector: 'job-people',
  imports: [IfPageDirective, LogIdDirective, RouterLink, TranslatePipe, UserInfoComponent],
  template: `
    <div class="card-head">
      <h2>
        <span class="count calm">{{ people().length }}</span> {{ title() }}
      </h2>
    </div>
    <div class="rows tight">
      @for (person of shown(); track person.id) {
        <zn-user-info
          [eventName]="eventName()"
          [groupId]="groupId()"
          [person]="[fullName(person), person.positionName, '', person.pronouns]"
          [photo]="person.photoUrl"
          [userId]="person.id"
        />
      }
    </div>
    @if (hasMore() || people().length > shown().length) {
      <a
        *znIfPage="'/directory'"
        class="btn quiet wide"
        routerLink="/directory"
        [_group_id]="groupId()?.toString()"
        [log-id]="allEventName()"
        [queryParams]="directoryQuery()"
      >
        {{ 'seeAll' | translate }}
      </a>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { class: 'card' },
})
export class JobPeopleComponent {
  readonly title = input.required<string>();
  readonly people = input.required<readonly (UserBasicInfo & { positionName?: string })[]>();
  /** Finds them all in the directory. */
  readonly directoryQuery = input.required<Params>();
  /** Whether the directory may find others besides them. */
  readonly hasMore = input(false);
  /** The usage events of a click on somebody, and on the way to all of them. */
  readonly eventName = input('');
  readonly allEventName = input.required<string>();
  readonly groupId = input<number>();

  protected readonly fullName = fullName;
  protected readonly shown = computed(() => this.people().slice(0, SHOWN));
}
