import { inject, type ResourceRef } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { tap } from 'rxjs';
import { ZnCategoryFieldsService } from '../../core/category-fields/zn-category-fields.service';
import { UserActionType } from '../../core/permissions/user-action-type';
import { holding } from '../../core/saving/hold';

/** Those who may see resources at all. What is new is for all of them, until the member narrows the choice. */
export function injectUserTypes(
  whoCanView: () => FormControl<number[]>,
  isNew: () => boolean,
): ResourceRef<readonly { id: number; title: string }[] | undefined> {
  const categoryFieldsService = inject(ZnCategoryFieldsService);
  return rxResource({
    stream: () =>
      categoryFieldsService.getUserTypesByActionSelectOptions(UserActionType.Resources).pipe(
        tap((types) => {
          if (isNew() && whoCanView().pristine) {
            whoCanView().setValue(types.map(({ id }) => id));
          }
        }),
        holding(whoCanView()),
      ),
  });
}
