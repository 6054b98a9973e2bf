import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { IfPermissionDirective } from '../../shared/directives/if-permission.directive';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import { DonateComponent } from '../widgets/donate.component';
import { FeedNewsComponent } from '../widgets/feed-news.component';
import { RecentJobsComponent } from '../widgets/recent-jobs.component';
import { RecentMembersComponent } from '../widgets/recent-members.component';
import { SocialMediaComponent } from '../widgets/social-media/social-media.component';

/** What stands beside the posts of the portal. */
@Component({
  selector: 'side-widgets',
  imports: [
    DonateComponent,
    FeedNewsComponent,
    IfPermissionDirective,
    RecentJobsComponent,
    RecentMembersComponent,
    SocialMediaComponent,
  ],
  template: `
    <recent-jobs *znIfPermission="'jobs'" />
    <recent-members />
    <donate />
    @for (widget of newsWidgets(); track $index) {
      <news [newsWidget]="widget" />
    }
    @for (widget of socialMediaWidgets(); track widget.link) {
      <social-media [socialMediaWidget]="widget" />
    }
  `,
  host: { class: 'stack' },
})
export class SideWidgetsComponent {
  private readonly widgetsService = inject(FeedWidgetsService);

  protected readonly newsWidgets = toSignal(this.widgetsService.getNewsWidgets().pipe(orElse([])));
  protected readonly socialMediaWidgets = toSignal(
    this.widgetsService.getSocialMediaWidgets().pipe(
      map((links) => links.filter(({ canDisplayWidget }) => canDisplayWidget)),
      orElse([]),
    ),
  );
}
