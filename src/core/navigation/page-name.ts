import { computed, DestroyRef, inject, Service, signal } from '@angular/core';

type Name = () => string | null | undefined;

/** What the page on show is about, for the title of the window. */
@Service()
export class PageNames {
  private readonly names = signal<readonly Name[]>([]);

  /** An event of a group goes by its own name. */
  readonly innermost = computed(() =>
    this.names()
      .map((name) => name())
      .findLast(Boolean),
  );

  add(name: Name): void {
    this.names.update((names) => [...names, name]);
  }

  remove(name: Name): void {
    this.names.update((names) => names.filter((other) => other !== name));
  }
}

/** Puts the name of the one thing that a page shows into the title of the window, for as long as the page is there. */
export function namePage(name: Name): void {
  const pageNames = inject(PageNames);
  pageNames.add(name);
  inject(DestroyRef).onDestroy(() => pageNames.remove(name));
}
