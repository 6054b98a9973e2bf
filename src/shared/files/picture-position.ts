import { computed, DestroyRef, inject, Service, signal, type Signal } from '@angular/core';

/** The picture fields that are there now, in their order. */
@Service()
class PictureFields {
  readonly all = signal<readonly object[]>([]);
}

/** Position of this picture field among those that are there, from 0: their buttons need ids of their own. */
export function injectPicturePosition(): Signal<number> {
  const { all } = inject(PictureFields);
  const own = {};
  all.update((fields) => [...fields, own]);
  inject(DestroyRef).onDestroy(() => all.update((fields) => fields.filter((field) => field !== own)));
  return computed(() => all().indexOf(own));
}
