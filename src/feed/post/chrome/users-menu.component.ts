import { Component, computed, input, signal } from '@angular/core';
import { MatMenuModule } from '@angular/material/menu';
import { RouterLink } from '@angular/router';
import { AvatarComponent } from '../../../shared/people/avatar.component';
import { fullName } from '../../../core/member/full-name';
import type { FeedBasicUser } from '../../model/feed-user';

/** So many members join the list at a time: a post may please thousands. */
const PAGE_SIZE = 50;

/** A count that opens the list of the members counted. */
@Component({
  selector: 'users-menu',
  imports: [AvatarComponent, MatMenuModule, RouterLink],
  template: `
    <button type="button" [class]="textStyleClass()" [matMenuTriggerFor]="menu">{{ text() }}</button>
    <mat-menu #menu>
      <ng-template matMenuContent>
        <div #list class="members" (scroll)="showMore(list)">
          @for (user of shownUsers(); track user.id) {
            <a mat-menu-item [routerLink]="['/user', user.id]">
              <span class="line nowrap">
                <zn-avatar aria-hidden="true" class="s" alt="User menu avatar" [imgSrc]="user.photoUrl" />
                <span dir="auto">{{ fullName(user) }}</span>
              </span>
            </a>
          }
        </div>
      </ng-template>
    </mat-menu>
  `,
  styles: `
    button:hover {
      text-decoration: underline;
    }

    /* The page stays in sight, however many they are. */
    .members {
      max-block-size: min(50dvh, 400px);
      overflow-y: auto;
    }
  `,
})
export class UsersMenuComponent {
  readonly text = input('');
  readonly users = input<readonly FeedBasicUser[]>([]);
  readonly textStyleClass = input('');

  protected readonly fullName = fullName;
  private readonly shownCount = signal(PAGE_SIZE);
  protected readonly shownUsers = computed(() => this.users().slice(0, this.shownCount()));

  protected showMore({ scrollHeight, scrollTop, clientHeight }: HTMLElement): void {
    if (scrollHeight - scrollTop < 2 * clientHeight) {
      this.shownCount.update((count) => count + PAGE_SIZE);
    }
  }
}
