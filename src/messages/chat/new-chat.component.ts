/*
 * Searches for members by name and links each result to the conversation with them. What is typed
 * is cleaned and put into the name signal, which the paged list uses as its query; the list
 * fetches its pages through MessagesService, and scrolling asks for more. That nobody was found is
 * said only when there is a name, so an untouched search box shows no such message.
 */
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { fullName } from '../../core/member/full-name';
import { PagedList } from '../../shared/lists/paged-list';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { MessagesService, PAGE_SIZE } from '../messages.service';
import type { ParticipantUserInfo } from '../model/conversation';

/** Finds the member to write to. */
@Component({
  selector: 'new-chat',
  imports: [AvatarComponent, MatIcon, RouterLink, ScrollTriggerComponent, SearchComponent, TranslatePipe],
  template: `
    <div class="chat-head">
      <a class="icon-btn touch" routerLink="/messages" [attr.aria-label]="'back' | translate">
        <mat-icon class="i flip">arrow_back</mat-icon>
      </a>
      <h2>{{ 'newMessage' | translate }}</h2>
    </div>
    <div class="pad stack">
      <zn-search
        labelKey="typeName"
        placeholderKey="typeName"
        [maxLength]="100"
        (changeSearch)="name.set(clean($event))"
      />
      <div class="found">
        <zn-scroll-trigger
          height="100%"
          [pages]="users.pages()"
          [scroll]="true"
          [scrollWindow]="false"
          (scrolled)="users.getMore()"
        >
          <div class="rows tight">
            @for (user of users.items(); track user.id) {
              <a class="row" [routerLink]="['/messages', user.id]">
                <zn-avatar alt="" [imgSrc]="user.photoUrl" />
                <span class="name" dir="auto">{{ fullName(user) }}</span>
              </a>
            }
          </div>
          @if (name() && users.isEmpty()) {
            <p class="soft">{{ 'noMatchesFound' | translate }}</p>
          }
        </zn-scroll-trigger>
      </div>
    </div>
  `,
  styleUrl: './chat-head.scss',
  styles: `
    .pad {
      flex: 1;
      grid-template-rows: auto minmax(0, 1fr);
      min-block-size: 0;
    }

    .found {
      min-block-size: 0;

      > zn-scroll-trigger {
        block-size: 100%;
      }
    }
  `,
})
export class NewChatComponent {
  private readonly messagesService = inject(MessagesService);

  protected readonly name = signal('');
  protected readonly users = new PagedList<ParticipantUserInfo, string>({
    // An empty name is turned into undefined, so it does not count as a query of its own.
    query: () => this.name() || undefined,
    // The order changes here: the list passes the page first, while the service takes the name
    // first.
    getPage: (page, name) => this.messagesService.searchUsers(name, page),
    perPage: PAGE_SIZE,
    // Members are identified by id, by which the template tracks its rows too. Two people of the
    // same name stay two rows.
    idOf: ({ id }) => id,
  });
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly fullName = fullName;

  /**
   * "  Anna   Lee " becomes "Anna Lee", and spaces alone become an empty text. A space typed after
   * "Anna" gives "Anna" again, and since a signal set to an equal value notifies nobody, it starts
   * no new search.
   */
  protected clean(text: string): string {
    return text.trim().replace(/\s+/g, ' ');
  }
}
