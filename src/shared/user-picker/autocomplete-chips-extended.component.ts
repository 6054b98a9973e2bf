import { COMMA, ENTER } from '@angular/cdk/keycodes';
import {
  Component,
  DestroyRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { MatAutocomplete, MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatChipRow, MatChipsModule } from '@angular/material/chips';
import { MatIcon } from '@angular/material/icon';
import { MatTooltip } from '@angular/material/tooltip';
import { EMPTY, Subject, catchError, finalize, switchMap, timer, type Observable } from 'rxjs';
import { hasWords } from '../../core/helpers/has-words';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { AvatarComponent } from '../people/avatar.component';
import { fieldText } from '../selects/field-text';
import type { AutoCompleteUserFilters } from './auto-complete-user-filters';
import type { AutocompleteOption } from './autocomplete-option';
import { beginAt, goOnFrom } from './go-on-from';
import type { SearchableAutoComplete } from './searchable-auto-complete';
import { TranslatePipe } from '../pipes/translate.pipe';

let nextId = 0;

/** Picks people by a part of their name. The value is the list of chosen entries; a name that was only typed is refused. */
@Component({
  selector: 'zn-autocomplete-chips-extended',
  imports: [AvatarComponent, FORM_FIELD, MatAutocompleteModule, MatChipsModule, MatIcon, MatTooltip, TranslatePipe],
  templateUrl: './autocomplete-chips-extended.component.html',
  styleUrl: './autocomplete-chips-extended.component.scss',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: AutocompleteChipsExtendedComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: AutocompleteChipsExtendedComponent, multi: true },
  ],
})
export class AutocompleteChipsExtendedComponent extends ValueAccessor<AutocompleteOption[]> implements Validator {
  private readonly injector = inject(Injector);
  private readonly chipRows = viewChildren(MatChipRow);
  private readonly panel = viewChild(MatAutocomplete);

  readonly searchableAutoComplete = input<SearchableAutoComplete>();
  readonly filters = input<AutoCompleteUserFilters | null>();
  readonly visible = input(false);
  readonly selectable = input(true);
  readonly removable = input(true);
  readonly addOnBlur = input(false);
  readonly label = input<string | null>();
  readonly testIdValue = input('');
  readonly maxNumberOfChips = input<number | null>(null);
  /** Every text is searched, the empty one too, once at the start. */
  readonly allowEmptyFilter = input(false);
  readonly enableSpinner = input(false);
  /** The field of an entry that is shown as its tooltip. */
  readonly toolTipProperty = input<string | null>();
  readonly notifyChipRemoved = output();

  protected readonly id = computed(() => this.testIdValue() || this.ownId);
  protected readonly separatorKeys = [ENTER, COMMA];
  /** A chosen entry becomes a chip and leaves no text in the input. */
  protected readonly emptyText = () => '';
  protected readonly fieldText = fieldText;
  protected readonly text = signal('');
  protected readonly chips = signal<readonly AutocompleteOption[]>([]);
  protected readonly isWaiting = signal(false);
  protected readonly isFull = computed(() => this.chips().length >= (this.maxNumberOfChips() ?? Infinity));
  protected readonly offered = computed(() => this.withoutChips(this.found()));
  /** The field was left with a text that was not chosen. */
  protected readonly isUnknown = signal(false);
  /** It was left for the open list, or something beside it: that click is still on its way. */
  protected readonly isChoosing = signal(false);

  private readonly ownId = `zn-chips-${nextId++}`;
  /** The latest answer. */
  private readonly found = signal<readonly AutocompleteOption[]>([]);
  private readonly searches = new Subject<void>();
  /** The arrow keys choose among the people on offer. */
  protected isReached = false;
  /** The search for the text in the field. */
  private hasFailed = false;
  private control?: AbstractControl;

  constructor() {
    super();
    this.searches
      .pipe(
        switchMap(() => timer(this.text() ? 500 : 0).pipe(switchMap(() => this.search()))),
        takeUntilDestroyed(),
      )
      .subscribe((people) => this.offer(people ?? []));
    afterNextRender(() => {
      if (this.allowEmptyFilter() && this.visible()) {
        this.searches.next();
      }
    });
    // A form that outlives the field must not be held up by a name that nobody sees any more.
    inject(DestroyRef).onDestroy(() => this.control?.updateValueAndValidity({ emitEvent: false }));
  }

  writeValue(value: readonly AutocompleteOption[] | '' | null): void {
    this.chips.set(value || []);
    if (!value?.length && this.text()) {
      this.isUnknown.set(false);
      this.onTyped('');
    }
  }

  validate(control: AbstractControl): ValidationErrors | null {
    this.control = control;
    return this.isUnknown() ? { unknownOption: true } : null;
  }

  protected onTyped(text: string): void {
    this.text.set(text);
    this.isReached = false;
    this.hasFailed = false;
    this.refuse(false);
    // Enter takes the first of them, who has to fit while the answer is on its way.
    this.found.update((people) => (this.isSearchable(text) ? people.filter(({ value }) => hasWords(value, text)) : []));
    this.searches.next();
  }

  protected add(option: AutocompleteOption): void {
    if (this.isFull() || this.chips().some(({ id }) => id === option.id)) {
      return;
    }
    this.isUnknown.set(false);
    this.change([...this.chips(), option]);
    this.found.set([]);
    this.onTyped('');
    if (this.isFull()) {
      // The input that held the focus is gone.
      afterNextRender(() => this.chipRows().at(-1)?.focus(), { injector: this.injector });
    }
  }

  /** Enter or a comma. */
  protected endToken(): void {
    this.found.set([]);
    this.refuse();
  }

  protected leave(isListOpen: boolean): void {
    this.isChoosing.set(isListOpen);
    this.refuse();
  }

  /** The dialog about a failed search closes the list, too, which lights its first when it opens anew. */
  protected closeList(): void {
    this.isChoosing.set(false);
    if (this.isReached && this.hasFailed) {
      this.found.set(beginAt(this.place(), this.found()));
    }
  }

  private refuse(isUnknown = this.text().trim() !== ''): void {
    if (isUnknown !== this.isUnknown()) {
      this.isUnknown.set(isUnknown);
      this.control?.updateValueAndValidity();
    }
  }

  protected remove(chip: AutocompleteOption): void {
    this.change(this.chips().filter((other) => other !== chip));
    this.notifyChipRemoved.emit();
  }

  private change(chips: AutocompleteOption[]): void {
    this.chips.set(chips);
    this.report(chips);
  }

  private search(): Observable<AutocompleteOption[] | null> {
    const answer = this.isSearchable(this.text())
      ? this.searchableAutoComplete()?.searchValues(this.text(), this.filters() ?? undefined)
      : undefined;
    if (!answer) {
      return EMPTY;
    }
    this.isWaiting.set(true);
    return answer.pipe(
      // The gateway has told about the failure.
      catchError(() => {
        this.hasFailed = true;
        return EMPTY;
      }),
      finalize(() => this.isWaiting.set(false)),
    );
  }

  private isSearchable(text: string): boolean {
    return this.allowEmptyFilter() || /^[^ ]/.test(text.trimEnd());
  }

  /** The arrow keys may have reached somebody while the answer was on its way, and go on from there. */
  private offer(people: readonly AutocompleteOption[]): void {
    if (!this.isReached) {
      this.found.set(people);
      return;
    }
    const list = goOnFrom(this.place(), this.found(), this.withoutChips(people));
    if (list !== this.found()) {
      this.panel()?._setScrollTop(0);
    }
    this.found.set(list);
  }

  /** Where the arrow keys are in the latest answer. */
  private place(): number {
    const lit = this.panel()?.options.find(({ active }) => active);
    return Math.max(0, this.found().indexOf(lit?.value as AutocompleteOption));
  }

  private withoutChips(options: readonly AutocompleteOption[]): AutocompleteOption[] {
    return options.filter(({ id }) => !this.chips().some((chip) => chip.id === id));
  }
}
