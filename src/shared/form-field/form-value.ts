import { computed, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';
import { switchMap } from 'rxjs';

/**
 * What the fields of a form hold. A view that reads it is drawn anew whenever something happens to the form, also when
 * all of it was marked as touched to show what is missing.
 */
export function injectFormValue<T extends FormGroup>(form: Signal<T>): Signal<ReturnType<T['getRawValue']>> {
  const changes = toSignal(toObservable(form).pipe(switchMap(({ events }) => events)), { equal: () => false });
  return computed(() => {
    changes();
    return form().getRawValue() as ReturnType<T['getRawValue']>;
  });
}
