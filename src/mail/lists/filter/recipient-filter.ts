/*
 * Turns a saved recipient filter into form lines and three date ranges, and turns these back into
 * the saved shape. The constructor makes lines for what the given kinds can show, reads those
 * lines back at once, and keeps the remainder in hidden. From then on the lines and ranges hold
 * the edits, while hidden stays as it was. choices() joins both parts, and toUserFilterDto() also
 * writes the dates as text.
 */
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import type { DateRange } from '../../../shared/date-range/date-range';
import type { LocationRecord } from '../../../shared/location/location-record';
import type { UserFilterDto } from '../../model/distribution-list';
import { type FilterKind, UserFilterOptionType } from './filter-kind';

/**
 * Each call makes new controls, so no two lines share state. The type of a line is derived from
 * this function, so a control added here is also part of FilterLine.
 */
const line = (kindId = '', optionIds: readonly number[] = [], location: LocationRecord | null = null) =>
  new FormGroup({
    kindId: new FormControl(kindId, { nonNullable: true }),
    optionIds: new FormControl(optionIds, { nonNullable: true }),
    location: new FormControl(location),
  });

export type FilterLine = ReturnType<typeof line>;

/** What a filter says. Both ends of a time are one choice. */
export interface FilterChoices extends Omit<UserFilterDto, 'dateRanges'> {
  registered: DateRange;
  updated: DateRange;
  loggedIn: DateRange;
}

/** The filter of a mailing list as lines to edit, and back again. */
export class RecipientFilter {
  readonly lines = new FormArray<FilterLine>([]);
  readonly registered: DateRange;
  readonly updated: DateRange;
  readonly loggedIn: DateRange;

  /** What no line can show, such as the options of an attribute that is no longer offered. It is saved as it came. */
  private readonly hidden: UserFilterDto;

  constructor(
    readonly kinds: readonly FilterKind[],
    saved?: Partial<UserFilterDto> | null,
  ) {
    const filter: UserFilterDto = {
      userTypeIds: saved?.userTypeIds ?? [],
      additionalSettingIds: saved?.additionalSettingIds ?? [],
      categoryFieldItems: saved?.categoryFieldItems ?? [],
      companyIds: saved?.companyIds ?? [],
      locations: saved?.locations ?? [],
      userIds: saved?.userIds ?? [],
      dateRanges: saved?.dateRanges ?? null,
    };
    // filter() gives a new array each time, so the reverse() and sort() below leave the order of
    // kinds untouched.
    const ofType = (type: UserFilterOptionType) => kinds.filter((kind) => kind.type === type);
    // Sets the order of the lines: affiliations first, then additional settings from last to
    // first, then category fields by rising id. Fields 7 and 3 come out as 3, 7.
    const kindsInOrder = [
      ...ofType(UserFilterOptionType.Affiliation),
      ...ofType(UserFilterOptionType.AdditionalSetting).reverse(),
      ...ofType(UserFilterOptionType.CategoryField).sort((a, b) => a.categoryFieldId! - b.categoryFieldId!),
    ];
    for (const kind of kindsInOrder) {
      const optionIds = savedOptions(filter, kind);
      // A kind without any saved option that it still offers gets no line.
      if (optionIds.length) {
        this.lines.push(line(kind.id, optionIds));
      }
    }
    // A place gets a line of its own, unlike options, which share one line per kind.
    for (const { id } of ofType(UserFilterOptionType.Location)) {
      filter.locations.forEach((location) => this.lines.push(line(id, [], location)));
    }

    // Must run after the lines are filled and before anyone edits them, because the difference
    // between the filter and these lines decides what is hidden. With saved user types 1, 2 and 9,
    // of which 1 and 2 are offered, the lines show 1 and 2, and 9 goes to hidden.
    const shown = this.shownFilter();
    // Companies and users have no kind of line, so the spread keeps them whole. Places are emptied
    // because choices() takes them from the lines alone.
    this.hidden = {
      ...filter,
      userTypeIds: filter.userTypeIds.filter((id) => !shown.userTypeIds.includes(id)),
      additionalSettingIds: filter.additionalSettingIds.filter((id) => !shown.additionalSettingIds.includes(id)),
      categoryFieldItems: filter.categoryFieldItems.filter(
        (item) => !shown.categoryFieldItems.some(({ id }) => id === item.id),
      ),
      locations: [],
    };

    const { dateRanges } = filter;
    this.registered = rangeOf(dateRanges?.dateFrom, dateRanges?.dateTo);
    this.updated = rangeOf(dateRanges?.updatedFrom, dateRanges?.updatedTo);
    this.loggedIn = rangeOf(dateRanges?.lastLoggedInFrom, dateRanges?.lastLoggedInTo);
  }

  /**
   * The new line has no options and no location, so it adds nothing to choices() until it is
   * filled in.
   */
  addLine(): void {
    this.lines.push(line());
  }

  /**
   * Undefined when no kind has the id of the line; shownFilter() then takes no options from that
   * line.
   */
  kindOf({ value }: FilterLine): FilterKind | undefined {
    return this.kinds.find(({ id }) => id === value.kindId);
  }

  /**
   * Hidden ids follow the shown ones, so the order can differ from the saved one. The ranges are
   * copied, so giving a range another start or end later does not change a result handed out
   * before.
   */
  choices(): FilterChoices {
    const shown = this.shownFilter();
    return {
      userTypeIds: [...shown.userTypeIds, ...this.hidden.userTypeIds],
      additionalSettingIds: [...shown.additionalSettingIds, ...this.hidden.additionalSettingIds],
      categoryFieldItems: [...shown.categoryFieldItems, ...this.hidden.categoryFieldItems],
      companyIds: this.hidden.companyIds,
      locations: shown.locations,
      userIds: this.hidden.userIds,
      registered: { ...this.registered },
      updated: { ...this.updated },
      loggedIn: { ...this.loggedIn },
    };
  }

  /**
   * Without an argument it reads the lines and ranges at the moment of the call. The result has a
   * dateRanges object even if null was saved; open ends are null inside it. Milliseconds are cut
   * off: "2024-03-01T00:00:00.000Z" becomes "2024-03-01T00:00:00Z".
   */
  toUserFilterDto({ registered, updated, loggedIn, ...lists } = this.choices()): UserFilterDto {
    return {
      ...lists,
      dateRanges: {
        dateFrom: utcText(registered.startDate),
        dateTo: utcText(registered.endDate),
        updatedFrom: utcText(updated.startDate),
        updatedTo: utcText(updated.endDate),
        lastLoggedInFrom: utcText(loggedIn.startDate),
        lastLoggedInTo: utcText(loggedIn.endDate),
      },
    };
  }

  private shownFilter() {
    // The raw value also includes controls that are disabled.
    const chosen = this.lines.controls.map((line) => ({ ...line.getRawValue(), kind: this.kindOf(line) }));
    const idsOf = (type: UserFilterOptionType) =>
      chosen.filter(({ kind }) => kind?.type === type).flatMap(({ optionIds }) => optionIds);
    return {
      userTypeIds: idsOf(UserFilterOptionType.Affiliation),
      additionalSettingIds: idsOf(UserFilterOptionType.AdditionalSetting),
      categoryFieldItems: chosen.flatMap(({ kind, optionIds }) =>
        kind?.categoryFieldId === undefined
          ? []
          : optionIds.map((id) => ({ id, categoryFieldId: kind.categoryFieldId! })),
      ),
      // A field that was emptied gives a place without a name.
      locations: chosen.flatMap(({ location }) => (location?.formattedAddress ? [location] : [])),
    };
  }
}

/** The saved options that this kind still offers. */
function savedOptions(filter: UserFilterDto, { type, categoryFieldId, options }: FilterKind): number[] {
  // Picks the list that belongs to the type. Items of a category field count only if they belong
  // to this very field. Places are not options, so their list is empty.
  const saved = {
    [UserFilterOptionType.Affiliation]: filter.userTypeIds,
    [UserFilterOptionType.AdditionalSetting]: filter.additionalSettingIds,
    [UserFilterOptionType.CategoryField]: filter.categoryFieldItems
      .filter((item) => item.categoryFieldId === categoryFieldId)
      .map(({ id }) => id),
    [UserFilterOptionType.Location]: [],
  }[type];
  return saved.filter((id) => options.some((option) => option.id === id));
}

/**
 * A missing or empty text becomes null, an open end.
 */
const rangeOf = (start: string | null | undefined, end: string | null | undefined): DateRange => ({
  startDate: start ? new Date(start) : null,
  endDate: end ? new Date(end) : null,
});

/** Without milliseconds. */
const utcText = (date: Date | null): string | null => (date ? `${date.toISOString().slice(0, 19)}Z` : null);
