/*
 * Translates between an outer form control that holds option ids and an inner chips field that
 * holds ids with their names. Ids written from outside pass through a subject, get their names
 * looked up and are then set on the inner control. Changes made in the inner field go out as ids.
 * Typed text is searched through the API within one attribute.
 */
import { Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  FormControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ReactiveFormsModule,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { forkJoin, map, of, Subject, switchMap, type Observable } from 'rxjs';
import { TranslatedCategoryFieldsService } from '../../core/category-fields/translated-category-fields.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { orElse } from '../../core/helpers/or-else';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { SearchableAutoComplete } from '../../shared/user-picker/searchable-auto-complete';

/** Chooses options of a profile attribute that has too many for a list. The value are their ids. */
@Component({
  selector: 'category-chips',
  imports: [AutocompleteChipsExtendedComponent, ReactiveFormsModule],
  template: `
    <zn-autocomplete-chips-extended
      [allowEmptyFilter]="true"
      [formControl]="chosen"
      [label]="placeholder()"
      [searchableAutoComplete]="items"
      [visible]="true"
    />
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: CategoryChipsComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: CategoryChipsComponent, multi: true },
  ],
})
export class CategoryChipsComponent extends ValueAccessor<number[]> implements Validator {
  private readonly znApiService = inject(ZnApiService);
  private readonly fieldsService = inject(TranslatedCategoryFieldsService);

  /** The name of the attribute, as it is shown. */
  readonly placeholder = input('');
  /**
   * Read at each search, so a changed id applies from the next search on.
   */
  readonly categoryId = input.required<number>();

  /**
   * Being non-nullable, it resets to an empty list and not to null, on which the mapping in the
   * constructor would fail.
   */
  protected readonly chosen = new FormControl<AutocompleteOption[]>([], { nonNullable: true });
  protected readonly items: SearchableAutoComplete = { searchValues: (text) => this.search(text) };
  /**
   * Lookups take time, so writes are queued here and a newer one cancels those still running for
   * an older one.
   */
  private readonly written = new Subject<readonly number[]>();

  constructor() {
    super();
    // Written values are set without an event, so they do not come back through here as if
    // somebody had chosen them.
    this.chosen.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((items) => this.report(items.map(({ id }) => Number(id))));
    // `forkJoin` of an empty list completes without a value, which would leave the old chips
    // standing, so no ids yield an empty list directly. With ids, the chips are set together once
    // each name is there.
    this.written
      .pipe(
        switchMap((ids) => (ids.length ? forkJoin(ids.map((id) => this.find(id))) : of([]))),
        takeUntilDestroyed(),
      )
      .subscribe((items) => this.chosen.setValue(items, { emitEvent: false }));
  }

  writeValue(ids: readonly number[] | null): void {
    this.written.next(ids ?? []);
  }

  override setDisabledState(isDisabled: boolean): void {
    // Switching would otherwise emit a value change, and the outer form would be told of a choice
    // nobody made.
    this.chosen[isDisabled ? 'disable' : 'enable']({ emitEvent: false });
  }

  /** What was only typed, the field inside refuses. */
  validate(): ValidationErrors | null {
    return this.chosen.errors;
  }

  /** Blanks around a text do not count, and alone they ask for nothing. */
  private search(typed: string): Observable<AutocompleteOption[]> {
    const text = typed.trim();
    // An answer of null counts as no matches, and a blank text sends no request.
    return text
      ? this.znApiService
          .post<{ categoryFieldItemId: number; value: string }[] | null>('/CategoryFieldItemTranslations/search', {
            categoryFieldId: this.categoryId(),
            text,
          })
          .pipe(
            map((items) => (items ?? []).map(({ categoryFieldItemId, value }) => ({ id: categoryFieldItemId, value }))),
          )
      : of([]);
  }

  /** The name of an option that was chosen before this field was made. */
  private find(id: number): Observable<AutocompleteOption> {
    // Ids that are already shown as chips reuse their names, so writing back the current choice
    // needs no request.
    const known = this.chosen.value.find((item) => item.id === id);
    // An option without a translation shows its id: 17 becomes a chip reading "17", and the id
    // stays in the value.
    return known
      ? of(known)
      : this.fieldsService.getCategoryFieldItemTranslation(id).pipe(
          orElse(null),
          map((item) => ({ id, value: item?.value ?? String(id) })),
        );
  }
}
