/*
 * Combines a table with search, sorting, paging and selection, a list that loads more pages on
 * scrolling, a table of refused users, a matrix of types and a list of permissions. Sample people
 * held in memory stand behind the first three, and timers imitate slow or failing answers. In the
 * main table, data runs from text and sort through found to page, and the selection works on that
 * page. The endless list keeps apart from this: its query comes from the address, and its pages
 * come from getPage.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { MatSort, MatSortHeader, type Sort } from '@angular/material/sort';
import { ActivatedRoute } from '@angular/router';
import { delay, map, of, switchMap, throwError, timer } from 'rxjs';
import { PagedList } from '../../lists/paged-list';
import { PaginatorGoToComponent } from '../../lists/paginator-go-to.component';
import { ScrollTriggerComponent } from '../../lists/scroll-trigger.component';
import { SearchComponent } from '../../lists/search.component';
import { CheckboxListComponent } from '../../permissions/checkbox-list.component';
import { levelOf, type PermissionChoice } from '../../permissions/permission-choice';
import { PermissionLevelComponent } from '../../permissions/permission-level.component';
import { BulkActionsComponent } from '../../tables/bulk-actions.component';
import { ChoosePageComponent } from '../../tables/choose-page.component';
import { ChooseRowComponent } from '../../tables/choose-row.component';
import { Selection } from '../../tables/selection';
import { TypeMatrixComponent } from '../../type-matrix/type-matrix.component';
import { DeniedAndDeletedUsersComponent } from '../../users-table/denied-and-deleted-users.component';
import type { UserBaseActions } from '../../users-table/user-base-actions';
import { KitStateComponent } from '../kit-state.component';

interface Person {
  id: number;
  name: string;
  joined: string;
}

/**
 * Used by both the main table and the endless list. The 23 people make five pages, the last with
 * three rows.
 */
const PER_PAGE = 5;
/**
 * Dates are spread out so that sorting by date differs from sorting by name. As 7 and 23 share no
 * factor, index * 7 % 23 gives each index its own remainder, and the days run from 28 down to 06
 * without repeats: index 0 gives 28, index 1 gives 21 and index 4 gives 23. The padding keeps the
 * dates equally long, so they also sort properly as text.
 */
const people: Person[] = Array.from({ length: 23 }, (_, index) => ({
  id: index + 1,
  name: index === 2 ? 'Maximiliane Konstantinidou-Featherstonebury (von Altenrathmannsdorf)' : `Member ${index + 1}`,
  joined: `2026-06-${String(28 - ((index * 7) % 23)).padStart(2, '0')}`,
}));

/** Lists to manage, and lists without an end. */
@Component({
  selector: 'kit-tables-section',
  imports: [
    BulkActionsComponent,
    CheckboxListComponent,
    ChoosePageComponent,
    ChooseRowComponent,
    DeniedAndDeletedUsersComponent,
    KitStateComponent,
    MatIcon,
    MatSort,
    MatSortHeader,
    PaginatorGoToComponent,
    PermissionLevelComponent,
    ScrollTriggerComponent,
    SearchComponent,
    TypeMatrixComponent,
  ],
  template: `
    <section class="card flush">
      <div class="toolbar">
        <zn-search [freeText]="text()" (changeSearch)="search($event)" />
        <zn-choose-page class="for-blocks" [isLabelled]="true" [selection]="selection" />
      </div>
      <zn-bulk-actions [selection]="selection">
        <button type="button" class="btn primary"><mat-icon class="i">check</mat-icon>Approve</button>
        <button type="button" class="btn"><mat-icon class="i">block</mat-icon>Deny</button>
        <table class="table" matSort (matSortChange)="sort.set($event)">
          <thead>
            <tr>
              <th><zn-choose-page [selection]="selection" /></th>
              <th mat-sort-header="name">User name</th>
              <th mat-sort-header="joined">Registration date</th>
            </tr>
          </thead>
          <tbody>
            @for (person of page(); track person.id) {
              <tr [class.on]="selection.has(person)">
                <td><zn-choose-row [name]="person.name" [row]="person" [selection]="selection" /></td>
                <td>
                  <span class="name" dir="auto">{{ person.name }}</span>
                </td>
                <td data-label="Registered">{{ person.joined }}</td>
              </tr>
            }
          </tbody>
        </table>
      </zn-bulk-actions>
      <zn-paginator-go-to
        [hidePageSize]="true"
        [length]="found().length"
        [pageSize]="perPage"
        [(pageIndex)]="pageIndex"
      />
    </section>
    <kit-state name="Who was refused">
      <zn-denied-and-deleted-users [extendedUserActions]="refused" />
    </kit-state>
    <kit-state name="Comes page by page; the third fails once">
      <zn-search addressParameter="member" />
      <zn-scroll-trigger
        height="260px"
        [pages]="list.pages()"
        [scroll]="true"
        [scrollWindow]="false"
        (scrolled)="list.getMore()"
      >
        @for (person of list.items(); track person.id) {
          <div class="row">
            {{ person.name }}
            <button type="button" class="btn quiet" (click)="list.remove(person.id)">Delete</button>
          </div>
        }
      </zn-scroll-trigger>
    </kit-state>
    <section class="card flush">
      <zn-type-matrix newTitleKey="add" editTitleKey="edit" [columns]="userTypes" [name]="saveName" [rows]="offers">
        <ng-template let-line>
          <label class="check"><input type="checkbox" [checked]="line.id === 1" />Ticked from the start</label>
        </ng-template>
      </zn-type-matrix>
    </section>
    <kit-state name="What somebody may do">
      <span [znPermissionLevel]="level()"></span>
      <zn-checkbox-list [(choices)]="choices" />
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class TablesSectionComponent {
  protected readonly userTypes = Array.from({ length: 7 }, (_, id) => ({ id, titleKey: `Kind ${id + 1}` }));
  /**
   * Line ids run on across the rows: 1 and 2 for the first, 3 and 4 for the second. They have to
   * differ, as the template ticks the box where line.id is 1. The columnIds refer to the ids in
   * userTypes, which start at 0.
   */
  protected readonly offers = ['A talk', 'A visit to the place where somebody works'].map((titleKey, index) => ({
    titleKey,
    lines: [
      { id: 2 * index + 1, labelKey: 'Offering', columnIds: [0, 1, 2] },
      { id: 2 * index + 2, labelKey: 'Seeking', columnIds: [index] },
    ],
  }));
  protected readonly saveName = () => Promise.resolve(true);
  /**
   * masterId names the id of another choice, so renaming 'events' means changing both places. The
   * list component writes back through a two-way binding, and level is then worked out anew.
   */
  protected readonly choices = signal<readonly PermissionChoice[]>([
    { id: 'events', titleKey: 'events', isOn: true },
    { id: 'invitations', titleKey: 'Can send invitations', isOn: false, masterId: 'events' },
    { id: 'jobs', titleKey: 'jobs', isOn: false },
    { id: 'helpers', titleKey: 'Only for those who offer help', isOn: false, isExtra: true },
  ]);
  protected readonly level = computed(() => levelOf(this.choices()));
  /**
   * Answers in place of a server: reading gives all 23 people at once, updating succeeds after 600
   * ms and deleting fails after the same time, so both outcomes can be seen.
   */
  protected readonly refused: UserBaseActions = {
    getUsers: () =>
      of(
        people.map(({ id, name, joined }) => ({
          id,
          firstName: name,
          lastName: '',
          photoUrl: '',
          userTypeIds: 'userType0',
          createDate: joined,
        })),
      ),
    UpdatePendingUsers: () => timer(600),
    // The timer comes first because throwError alone would fail at once, and the delay operator
    // does not hold back errors.
    DeletePendingUsers: () => timer(600).pipe(switchMap(() => throwError(() => new Error('No answer')))),
    DownloadUsersXlsx: () => undefined,
    getListToolsCounts: () => of({ deniedUsersCount: people.length }),
  };
  protected readonly perPage = PER_PAGE;
  protected readonly text = signal('');
  /**
   * An empty direction means unsorted; MatSort also sends it when a header is clicked past its
   * last direction.
   */
  protected readonly sort = signal<Sort>({ active: '', direction: '' });
  protected readonly pageIndex = signal(0);
  /**
   * Filters by name without regard to case, then sorts only if a direction is set; otherwise the
   * order of people stays. Numeric comparison puts 'Member 2' before 'Member 10'.
   */
  protected readonly found = computed(() => {
    const { active, direction } = this.sort();
    const order = direction === 'desc' ? -1 : 1;
    const key = direction && active === 'joined' ? 'joined' : 'name';
    const found = people.filter(({ name }) => name.toLowerCase().includes(this.text().toLowerCase()));
    // sort() works in place, which is fine here because filter() has already made a new array.
    // Without that copy the shared people list would be reordered, and the unsorted order lost.
    return direction ? found.sort((a, b) => order * a[key].localeCompare(b[key], 'en', { numeric: true })) : found;
  });
  /**
   * The index starts at 0: index 4 skips 20 rows and leaves the last three of 23. An index past
   * the end gives an empty page.
   */
  protected readonly page = computed(() =>
    this.found()
      .slice(PER_PAGE * this.pageIndex())
      .slice(0, PER_PAGE),
  );
  /**
   * One instance is shared by the page choosers, the row choosers and the bulk actions, which is
   * how they agree on what is chosen. The page and text signals are passed as they are, so those
   * fields must be initialized before this one.
   */
  protected readonly selection = new Selection({
    rows: this.page,
    idOf: ({ id }: Person) => id,
    totalCount: () => this.found().length,
    query: this.text,
  });

  /**
   * Follows the query parameter 'member', the name also given to the search box above the endless
   * list; the two must stay the same. A parameter that is absent becomes an empty text, which
   * matches everybody.
   */
  private readonly listText = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map((parameters) => parameters.get('member') ?? '')),
  );
  /**
   * Lets the third page fail once in the life of this component. It is cleared before the failing
   * answer is returned, so the next request for that page succeeds.
   */
  private mayFail = true;
  protected readonly list = new PagedList({
    query: this.listText,
    perPage: PER_PAGE,
    idOf: ({ id }: Person) => id,
    // Pages count from 1 here, unlike pageIndex: page 1 takes positions 0 to 4, page 5 the last
    // three, and page 6 is empty.
    getPage: (page, text) => {
      if (page === 3 && this.mayFail) {
        this.mayFail = false;
        return timer(600).pipe(switchMap(() => throwError(() => new Error('No answer'))));
      }
      const items = people.filter(({ name }) => name.includes(text));
      return of(items.slice(PER_PAGE * (page - 1), PER_PAGE * page)).pipe(delay(600));
    },
  });

  /**
   * Going back to the first page is needed because a search can shorten the list: 'member 1' finds
   * 11 people on three pages, so staying at index 4 would show no rows.
   */
  protected search(text: string): void {
    this.text.set(text);
    this.pageIndex.set(0);
  }
}
