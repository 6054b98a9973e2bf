/*
 * Shows the feeds that the store holds and asks for them as soon as the component is built. The
 * template only reads signals; its buttons dispatch actions, and the outcome returns through the
 * same signals. While `feeds` is null, a failure notice is all that can appear, and its retry
 * repeats the load.
 */
import { Component, computed, inject, viewChildren } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { protectChanges } from '../shared/unsaved-changes/protect-changes';
import { LoadFailureComponent } from '../shared/widgets/load-failure.component';
import { FeedImportItemComponent } from './item/feed-import-item.component';
import { feedImportFeature } from './feed-import-state';
import { FeedImportActions } from './feed-import.actions';
import { injectFeedScope } from './feed-scope';

/** The feeds of an import, one open at a time. */
@Component({
  selector: 'feed-import-list',
  imports: [FeedImportItemComponent, LoadFailureComponent, MatIcon, TranslatePipe],
  template: `
    @for (feed of feeds(); track feed.id; let index = $index) {
      <feed-import-item [existingFeedsUrls]="urls()" [feed]="feed" [index]="index" />
    } @empty {
      @if (!feeds() && hasFailed()) {
        <zn-load-failure class="card" (retry)="load()" />
      }
    }
    @if (feeds() && !isCreatingNewFeed()) {
      <div>
        <button class="btn" type="button" (click)="add()">
          <mat-icon class="i">add</mat-icon>{{ 'addAnotherFeed' | translate }}
        </button>
      </div>
    }
  `,
  host: { class: 'stack' },
})
export class FeedImportListComponent {
  private readonly store = inject(Store);
  private readonly scope = injectFeedScope();
  private readonly items = viewChildren(FeedImportItemComponent);

  protected readonly feeds = this.store.selectSignal(feedImportFeature.selectFeeds);
  protected readonly hasFailed = this.store.selectSignal(feedImportFeature.selectHasFailed);
  protected readonly isCreatingNewFeed = this.store.selectSignal(feedImportFeature.selectIsCreatingNewFeed);
  /**
   * Every item gets the urls of all feeds, its own included; until feeds arrive the list is empty.
   */
  protected readonly urls = computed(() => this.feeds()?.map(({ url }) => url) ?? []);

  constructor() {
    this.load();
    // The items are read when the question is asked, since the view query is still empty during
    // construction.
    protectChanges(() => this.items().some((item) => item.hasChanges()));
  }

  protected load(): void {
    this.store.dispatch(FeedImportActions.loadFeeds({ scope: this.scope }));
  }

  protected add(): void {
    // The reducer appends a feed with id 0 and opens it. `isCreatingNewFeed` then hides the
    // button, so it cannot add a second one.
    this.store.dispatch(FeedImportActions.addFeed());
  }
}
