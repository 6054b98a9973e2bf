import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import type { UserType } from '../../core/settings/user-type';
import type { Pages } from '../../shared/lists/paging';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { type DirectoryUser, profileAddressOf } from '../model/directory-user';
import { DirectoryUserCardComponent } from './directory-user-card.component';

/** The people whom a search found. The list grows as the member reads on. */
@Component({
  selector: 'users-list',
  imports: [DirectoryUserCardComponent, MatIcon, ScrollTriggerComponent, TranslatePipe],
  template: `
    <zn-scroll-trigger [pages]="users()" (scrolled)="getMoreDirectoryUsers.emit()">
      <div class="stack">
        @for (user of users().items; track profileAddressOf(user)) {
          <directory-user-card
            [directoryUser]="user"
            [recentlyOnlineEnabled]="recentlyOnlineEnabled()"
            [userTypes]="userTypes()"
          />
        } @empty {
          @if (users().hasEnded) {
            <section class="card empty">
              <mat-icon class="i">folder_shared</mat-icon>
              <h2>{{ 'nobodyFits' | translate }}</h2>
              <p>{{ 'nobodyFitsText' | translate }}</p>
              <button type="button" class="btn" (click)="resetFilter.emit()">
                {{ 'clearAllFilters' | translate }}
              </button>
            </section>
          } @else if (!users().hasFailed) {
            @for (bone of [1, 2, 3, 4]; track bone) {
              <div aria-hidden="true" class="card person">
                <span class="bone avatar xl"></span>
                <div class="stack">
                  <span class="bone" style="inline-size: 45%"></span>
                  <span class="bone" style="inline-size: 80%"></span>
                  <span class="bone" style="inline-size: 60%"></span>
                </div>
              </div>
            }
          }
        }
      </div>
    </zn-scroll-trigger>
  `,
})
export class UsersListComponent {
  readonly users = input.required<Pages<DirectoryUser>>();
  readonly userTypes = input.required<readonly UserType[]>();
  readonly recentlyOnlineEnabled = input(false);
  readonly getMoreDirectoryUsers = output();
  readonly resetFilter = output();

  protected readonly profileAddressOf = profileAddressOf;
}
