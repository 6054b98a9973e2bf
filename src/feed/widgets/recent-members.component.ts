import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { fullName } from '../../core/member/full-name';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import type { RecentMembersWidget } from './model/recent-members-widget';
import { WidgetBonesComponent } from './widget-bones.component';

/** The faces of those who joined the community, or a group, last. */
@Component({
  selector: 'recent-members',
  imports: [IfPageDirective, AvatarComponent, LogIdDirective, RouterLink, TranslatePipe, WidgetBonesComponent],
  template: `
    @let group = groupId()?.toString();
    @if (members(); as members) {
      <section class="card">
        <div class="card-head">
          <h2>
            {{ 'RecentMembers' | translate }}
            <span class="tag brand">{{ members.totalCount }} {{ 'new' | translate }}</span>
          </h2>
          <a *znIfPage="allMembers()" log-id="member_widget_view_all" [_group_id]="group" [routerLink]="allMembers()">
            {{ 'ViewMembers' | translate }}
          </a>
        </div>
        <ul>
          @for (member of members.items; track member.id) {
            <li>
              <a
                log-id="member_widget_view"
                [_group_id]="group"
                [_target]="member.id.toString()"
                [routerLink]="['/user', member.id]"
                [title]="fullName(member)"
              >
                <zn-avatar alt="" [diameter]="60" [imgSrc]="member.photoUrl" />
                <span class="name small cut" dir="auto">{{ member.firstName }}</span>
              </a>
            </li>
          }
        </ul>
      </section>
    } @else if (answer.isLoading()) {
      <widget-bones />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    ul {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--s-3) var(--s-2);
    }

    li a {
      display: grid;
      gap: var(--s-1);
      justify-items: center;
      text-align: center;
    }

    li .name {
      max-inline-size: 100%;
    }
  `,
})
export class RecentMembersComponent {
  private readonly widgetsService = inject(FeedWidgetsService);

  readonly groupId = input<number>();

  /** When somebody has asked for them already. */
  readonly loaded = input<RecentMembersWidget | null>(null);

  protected readonly fullName = fullName;
  protected readonly allMembers = computed(() => this.widgetsService.membersAddress(this.groupId()));
  protected readonly answer = rxResource({
    params: () => (this.loaded() ? undefined : { groupId: this.groupId() }),
    stream: ({ params: { groupId } }) => this.widgetsService.getFeedUsersForWidget(groupId),
  });
  protected readonly members = computed(() => {
    const widget = this.loaded() ?? (this.answer.hasValue() ? this.answer.value() : null);
    return widget?.items.length ? widget : null;
  });
}
