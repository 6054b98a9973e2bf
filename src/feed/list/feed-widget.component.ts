/*
 * Picks the component for one feed entry by its `type` and hands it the entry's `data`. The
 * template reads the entry once into `widget`, so that each case of the switch narrows `data` to
 * what its component takes. A type without a case draws nothing. The host has no box of its own,
 * so the widget is laid out as if it stood directly in the list.
 */
import { Component, input } from '@angular/core';
import { FeedForListType, type WidgetEntry } from '../rows/feed-for-list-entry';
import { ClassmatesComponent } from '../widgets/classmates.component';
import { DonateComponent } from '../widgets/donate.component';
import { EventComponent } from '../widgets/event.component';
import { FeedNewsComponent } from '../widgets/feed-news.component';
import { RecentJobsComponent } from '../widgets/recent-jobs.component';
import { RecentMembersComponent } from '../widgets/recent-members.component';
import { SocialMediaComponent } from '../widgets/social-media/social-media.component';
import { SuggestedJobComponent } from '../widgets/suggested-job.component';

/** Any of the widgets that stand among the posts. One place for them all, so that their code comes on demand. */
@Component({
  selector: 'feed-widget',
  imports: [
    ClassmatesComponent,
    DonateComponent,
    EventComponent,
    FeedNewsComponent,
    RecentJobsComponent,
    RecentMembersComponent,
    SocialMediaComponent,
    SuggestedJobComponent,
  ],
  template: `
    @let widget = entry();
    @switch (widget.type) {
      @case (Type.DonateWidget) {
        <donate [donateWidget]="widget.data" />
      }
      @case (Type.ClassmatesWidget) {
        <classmates [classmatesWidget]="widget.data" />
      }
      @case (Type.EventWidget) {
        <event [eventWidget]="widget.data" />
      }
      @case (Type.SuggestedJobWidget) {
        <suggested-job [suggestedJobWidgets]="widget.data" />
      }
      @case (Type.NewsWidget) {
        <news [newsWidget]="widget.data" />
      }
      @case (Type.SocialMedia) {
        <social-media [socialMediaWidget]="widget.data" />
      }
      @case (Type.RecentJobs) {
        <recent-jobs [groupId]="groupId()" [loaded]="widget.data" />
      }
      @case (Type.RecentMembers) {
        <!-- Of the whole community: a group's own stand below its posts. -->
        <recent-members [loaded]="groupId() ? null : widget.data" />
      }
    }
  `,
  styles: ':host { display: contents; }',
})
export class FeedWidgetComponent {
  /**
   * Required, since the template reads its `type` straight away and has no branch for a missing
   * entry.
   */
  readonly entry = input.required<WidgetEntry>();
  /**
   * Recent jobs get it as it is; for recent members it only decides about the data: with 7 they
   * get null, with undefined the entry's own.
   */
  readonly groupId = input<number>();

  protected readonly Type = FeedForListType;
}
