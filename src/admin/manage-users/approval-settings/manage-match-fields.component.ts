/*
 * Keeps the groups of fields by which people who register are matched, and sends each change at
 * once. `saved` holds the groups by their stored index, with empty ones where an index is missing;
 * `groups` leaves those out for the page and puts a blank new one last. A place on the page can
 * therefore differ from a stored index, and `replace` leads from one to the other. `change` and
 * `remove` both go through `save`, where `send` picks the request that fits the changed list.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { forkJoin, map, of, type Observable } from 'rxjs';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ZnPrepopulatedUsersService } from '../../../core/offers/zn-prepopulated-users.service';
import { SavedWhole } from '../../../core/saving/saved-whole';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectComponent } from '../../../shared/selects/select.component';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { fieldsOf, groupsOf, type MatchGroup } from './match-fields';

/**
 * Counts the groups on the page, a blank new one included, but not the empty indexes between
 * stored groups.
 */
const MOST_GROUPS = 5;

/**
 * Order counts: 3,7 and 7,3 are two different groups, so the same fields in another order are
 * saved as a change.
 */
const isSame = (a: MatchGroup, b: MatchGroup): boolean => a.join() === b.join();

/**
 * Several groups may have the same fields: the one in the same place is meant. What takes the place of a group that is new,
 * or that somebody else has removed meanwhile, stands last.
 */
function replace(
  place: number,
  present: MatchGroup,
  chosen: MatchGroup,
  groups: readonly MatchGroup[],
): readonly MatchGroup[] {
  // `place` counts only groups with fields. In [[3], [], [7]] the shown groups are [3] and [7], so
  // place 1 means [7], which is stored at index 2.
  const shown = groups.filter(({ length }) => length);
  const isIt = (group?: MatchGroup) => group !== undefined && isSame(group, present);
  // The place is tried first so that the right one of two equal groups is taken. The search by
  // content helps when the places have shifted meanwhile.
  const group = isIt(shown[place]) ? shown[place] : shown.find(isIt);
  // `indexOf` compares by reference and `filter` keeps the same arrays, so the index found counts
  // the empty groups too. `with` answers a copy and leaves the list it was given as it is.
  if (group) {
    return groups.with(groups.indexOf(group), chosen);
  }
  // A removal that finds nothing leaves the list as it is; `chosen` is then not in it, by which
  // `send` knows that there is nothing to do.
  return chosen.length ? [...groups, chosen] : groups;
}

/**
 * By what people who register are found in the list of those who are expected: by all fields of one group. Each change is
 * saved at once.
 */
@Component({
  selector: 'manage-match-fields',
  imports: [AwaitedComponent, MatIcon, SelectComponent, TranslatePipe],
  template: `
    <div>
      <h2>{{ 'automaticallyMatch' | translate }}</h2>
      <p class="soft">{{ 'automaticallyMatchDescription' | translate }}</p>
    </div>
    @if (options.hasValue()) {
      @for (group of groups(); track $index; let isFirst = $first) {
        @if (!isFirst) {
          <p class="or">{{ 'or' | translate }}</p>
        }
        <div class="line nowrap">
          <zn-select
            [dataList]="options.value()"
            [isMultiple]="true"
            [placeholder]="'SelectProperties' | translate"
            [selectedValue]="group"
            (closed)="change($index, $event ?? [])"
          />
          <button
            type="button"
            class="icon-btn"
            [attr.aria-label]="('remove' | translate) + ' ' + titlesOf(group)"
            (click)="remove($index)"
          >
            <mat-icon class="i">close</mat-icon>
          </button>
        </div>
      }
      @if (canAdd()) {
        <div>
          <button type="button" class="btn" (click)="isAdding.set(true)">
            <mat-icon class="i">add</mat-icon>{{ 'addMatchFields' | translate }}
          </button>
        </div>
      }
    } @else {
      <zn-awaited [of]="options" />
    }
    <p class="small soft">
      <b class="strong">{{ 'pleaseNote' | translate }}:</b> {{ 'autoApprovalFromTheCrmBeIgnored' | translate }}
    </p>
  `,
  styles: `
    zn-select {
      flex: 1;
      min-inline-size: 0;
    }
  `,
  host: { class: 'card stack' },
})
export class ManageMatchFieldsComponent {
  private readonly prepopulatedUsersService = inject(ZnPrepopulatedUsersService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  /**
   * Reading and writing need the same number, as `fieldsOf` takes off what `groupsOf` has added.
   * With a padding of 1000, custom field 5 would be option 1005.
   */
  private readonly padding = this.prepopulatedUsersService.customFieldPaddingNumber;
  private readonly saved = new SavedWhole<readonly MatchGroup[]>(() =>
    this.prepopulatedUsersService
      .getPrepopulatedUserMatchFields()
      .pipe(map((fields) => groupsOf(fields, this.padding))),
  );

  /**
   * Both requests have to succeed before anything can be edited, since a group is shown by the
   * titles of its options. Only the options are the value here; the groups are read from `saved`.
   */
  protected readonly options = rxResource({
    stream: () =>
      forkJoin([this.prepopulatedUsersService.getMatchFieldsForSelect(), this.saved.load()]).pipe(
        map(([options]) => options),
      ),
  });
  /** A new group stands last until fields are chosen for it. */
  protected readonly isAdding = signal(false);
  protected readonly groups = computed(() => [
    ...(this.saved.value() ?? []).filter(({ length }) => length),
    ...(this.isAdding() ? [[]] : []),
  ]);
  /**
   * One blank group at a time: `isAdding` is a mere flag and could not count a second.
   */
  protected readonly canAdd = computed(() => !this.isAdding() && this.groups().length < MOST_GROUPS);

  /**
   * The titles follow the order of the options, not that of the group, and an id without an option
   * is left out.
   */
  protected titlesOf(group: MatchGroup): string {
    const options = this.options.hasValue() ? this.options.value() : [];
    return options
      .filter(({ id }) => group.includes(id))
      .map(({ title }) => title)
      .join(', ');
  }

  /** A group without fields would fit everybody: it goes. */
  protected change(index: number, chosen: MatchGroup): void {
    // The blank new group gives an empty array here, and so does an index past the end; both count
    // as new below.
    const present = this.groups()[index] ?? [];
    // Closing the select without a change ends here. A blank group closed without a choice is
    // equal too, and stays open.
    if (isSame(chosen, present)) {
      return;
    }
    if (!chosen.length) {
      this.remove(index);
      return;
    }
    const isNew = !present.length;
    // Only fields chosen for the blank group end the adding; a change to a stored group leaves the
    // blank one where it is.
    this.isAdding.update((isAdding) => isAdding && !isNew);
    const status = `Change from ${present.join()}, to ${chosen.join()},`;
    void this.save(index, present, chosen, isNew ? 'add' : 'update', isNew ? {} : { status });
  }

  /**
   * A blank group was never stored, so taking it away needs no request.
   */
  protected remove(index: number): void {
    const present = this.groups()[index] ?? [];
    if (present.length) {
      void this.save(index, present, [], 'delete');
    } else {
      this.isAdding.set(false);
    }
  }

  private async save(
    index: number,
    present: MatchGroup,
    chosen: MatchGroup,
    event: string,
    fields: { status?: string } = {},
  ): Promise<void> {
    // Both steps work on the list they are handed rather than on `groups()`, which is why the
    // group is looked up again by its place and its former fields.
    const isSaved = await this.saved.change(
      (groups) => replace(index, present, chosen, groups),
      (groups) => this.send(groups, chosen),
    );
    if (isSaved) {
      this.eventLogService.log('adminend', `settings_approval_fields_${event}`, fields);
      this.notices.tell('updateSuccessful');
    }
  }

  /** The others close up behind a group that goes. */
  private send(groups: readonly MatchGroup[], chosen: MatchGroup): Observable<unknown> {
    // Found by reference: it has to be the very array that `replace` put in, so another group with
    // the same fields is not mistaken for it.
    const index = groups.indexOf(chosen);
    if (index < 0) {
      // Somebody else has removed it already.
      return of(true);
    }
    // The fields of all groups are made first and then narrowed down, because `fieldsOf` numbers
    // groups by their place in the list: alone, this group would get index 0.
    if (chosen.length) {
      const fields = fieldsOf(groups, this.padding).filter(({ groupIndex }) => groupIndex === index);
      return this.prepopulatedUsersService.replacePrepopulatedUserMatchFieldsByGroupIndex(fields, index);
    }
    // Without the last group no other index moves, so one deletion is enough. Otherwise all are
    // written anew: when [3] goes from [[3], [7], [9]], then [7] moves from index 1 to 0 and [9]
    // from 2 to 1.
    const left = groups.filter(({ length }) => length);
    return index === groups.length - 1
      ? this.prepopulatedUsersService.deletePrepopulatedUserMatchFieldsByGroupIndex(index)
      : this.prepopulatedUsersService.replaceAllPrepopulatedUserMatchFields(fieldsOf(left, this.padding));
  }
}
