import { effect } from '@angular/core';
import { type AbstractControl, FormGroup, FormResetEvent } from '@angular/forms';
import { defer, filter, type Observable, startWith, switchMap, tap } from 'rxjs';
import { changeOver, saysTheSame } from './changes-over';
import { injectReadBeforeSaving } from './read-before-saving';
import { settle } from './settle';

type Values<F extends FormGroup> = ReturnType<F['getRawValue']>;
type Parts = Record<string, unknown>;

/**
 * For a form about a record that others change too, while the back end takes it only as a whole. Each save reads the
 * record anew and puts in what says something else here than when the form was filled, field by field, and of a list
 * entry by entry. What others have changed then shows; what was typed since the save began stays, and counts as changed.
 *
 *     protected readonly form = businessForm(this.business);
 *     private readonly shared = new SharedForm(() => this.form, () => this.service.getBusiness(this.id), businessForm);
 *     …
 *     this.shared
 *       .save((values, stored) => this.service.updateBusiness(bodyOf(values, stored), this.id))
 *       .subscribe({ next: () => this.leave(), error: failureIsTold });
 */
export class SharedForm<R, F extends FormGroup> {
  private readonly readBeforeSaving = injectReadBeforeSaving();
  /** What a form said when it was built, reset or saved last. */
  private readonly filled = new WeakMap<FormGroup, Values<F>>();

  /**
   * `show` tells what the form says of a stored record: it builds such a form, or gives its values. Fields that stand
   * `together` count as one, such as a day and its time; so does a list that never holds more than one entry.
   */
  constructor(
    private readonly form: () => F | null | undefined,
    private readonly read: () => Observable<R | null | undefined>,
    private readonly show: (stored: R) => F | Values<F>,
    private readonly together: readonly (readonly (keyof Values<F>)[])[] = [],
  ) {
    // A form is filled by being built or reset.
    effect((onCleanup) => {
      const form = this.form();
      const fillings = form?.events
        .pipe(
          filter((event) => event instanceof FormResetEvent),
          startWith(null),
        )
        .subscribe(() => this.filled.set(form, form.getRawValue() as Values<F>));
      onCleanup(() => fillings?.unsubscribe());
    });
  }

  /** `send` gets what the form says together with what others have saved, and the record as it is stored by now. */
  save<T>(send: (values: Values<F>, stored: R) => Observable<T>): Observable<T> {
    return defer(() => {
      const form = this.form()!;
      const before = this.filled.get(form)!;
      const written = form.getRawValue() as Values<F>;
      return this.readBeforeSaving(this.read()).pipe(
        switchMap((stored) => {
          const shown = this.show(stored);
          const now = shown instanceof FormGroup ? (shown.getRawValue() as Values<F>) : shown;
          const values = {
            ...(valuesOver(form, now, before, written) as Values<F>),
            ...this.changedTogether(before, written),
          };
          return send(values, stored).pipe(
            tap(() => this.filled.set(form, settle(form, written, values) as Values<F>)),
          );
        }),
      );
    });
  }

  private changedTogether(before: Values<F>, written: Values<F>): Partial<Values<F>> {
    const changed = this.together.filter((names) => names.some((name) => !saysTheSame(written[name], before[name])));
    return Object.fromEntries(changed.flat().map((name) => [name, written[name]])) as Partial<Values<F>>;
  }
}

/**
 * A group says what its fields said: a text in one language, say, counts by itself. Fields that only others have in theirs,
 * as a record of them can, stay as stored.
 */
function valuesOver(control: AbstractControl | null, stored: unknown, before: unknown, written: unknown): unknown {
  if (!(control instanceof FormGroup)) {
    return changeOver(stored, before, written);
  }
  // Not its fields of now: those that it has got since it was saved say nothing yet.
  const values = Object.entries(written as Parts).map(([name, value]) => [
    name,
    valuesOver(control.get([name]), (stored as Parts)?.[name], (before as Parts)?.[name], value),
  ]);
  return { ...(stored as Parts), ...Object.fromEntries(values) };
}
