/*
 * Shows a card with a list of groups of mentors, in which each row leads to the directory with its
 * own search. It holds no state: all that it shows comes in through inputs. The heading has a link
 * of its own to the search for all mentors.
 */
import { Component, input } from '@angular/core';
import { type Params, RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** How many mentors there are of a kind. */
export interface TopEntry {
  /**
   * Shown as it is, without translation. Its writing direction is found from the text itself.
   */
  name: string;
  /**
   * Also chooses the wording: above 1 the second of the count keys is used, while 0 and 1 both
   * take the first.
   */
  count: number;
  /**
   * Used only in lists without ranks. An entry that has no logo shows its name alone.
   */
  logoUrl?: string | null;
  /** What finds them in the directory. */
  search: Params;
}

/** Where the platform's mentors are concentrated. Shows nothing without entries. */
@Component({
  selector: 'top-mentors',
  imports: [RouterLink, TranslatePipe],
  template: `
    @if (entries().length) {
      <section class="card">
        <div class="card-head">
          <h2>{{ titleKey() | translate }}</h2>
          <a routerLink="/directory" [attr.id]="searchId()" [queryParams]="{ predefinedSearch: 'mentors' }">{{
            searchKey() | translate
          }}</a>
        </div>
        <div class="rows">
          @for (entry of entries(); track $index) {
            <a class="row" routerLink="/directory" [id]="entryId() + '_' + $index" [queryParams]="entry.search">
              @if (isRanked()) {
                <span class="rank">{{ $index + 1 }}</span>
              } @else if (entry.logoUrl) {
                <img alt="" class="pic" loading="lazy" [src]="entry.logoUrl" />
              }
              <span class="cell">
                <span class="name" dir="auto">{{ entry.name }}</span>
                <span class="small soft">
                  {{ entry.count }} {{ (entry.count > 1 ? countKeys()[1] : countKeys()[0]) | translate }}
                </span>
              </span>
            </a>
          }
        </div>
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .cell {
      flex: 1;
    }

    .rank {
      display: grid;
      place-items: center;
      flex: none;
      inline-size: 28px;
      block-size: 28px;
      border-radius: var(--r-full);
      background: var(--primary-soft);
      color: var(--primary-ink);
      font: var(--t-label);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class TopMentorsComponent {
  readonly titleKey = input.required<string>();
  readonly searchKey = input.required<string>();
  /**
   * May be left out, in which case the link gets no id attribute at all.
   */
  readonly searchId = input<string>();
  /** Its place in the list follows. */
  readonly entryId = input.required<string>();
  /** What follows the number of one, and of several. */
  readonly countKeys = input<readonly [one: string, several: string]>(['availableMentor', 'availableMentors']);
  /**
   * The order counts, since ids and ranks come from the position. With an entry id of company, the
   * first row gets company_0 and, if ranked, the number 1.
   */
  readonly entries = input.required<readonly TopEntry[]>();
  /**
   * Puts the position in front of each name, and no logo even where there is one.
   */
  readonly isRanked = input(false);
}
