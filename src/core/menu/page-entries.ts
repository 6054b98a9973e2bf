import { computed, inject, InjectionToken, type Signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { NavbarItem } from './navbar-item';

/** What leads to a page: an entry of the menu beside it, or a tab above it. */
export interface PageEntry {
  address: string;
  /** Text key. The page is headed by the same. */
  title: string;
  /** That of the entry above it: a menu can have several "Settings". */
  section?: string;
}

/** A frame names what leads to the pages inside it. */
export const PAGE_ENTRIES = new InjectionToken<Signal<readonly PageEntry[]>>('PAGE_ENTRIES');

/** The entry that leads to the page around a component; none for the pages below that one. */
export function injectPageEntry(): Signal<PageEntry | undefined> {
  const entries = inject(PAGE_ENTRIES, { optional: true });
  const route = inject(ActivatedRoute, { optional: true });
  const addressOf = ({ pathFromRoot }: ActivatedRoute) =>
    `/${pathFromRoot.flatMap(({ snapshot }) => snapshot.url).join('/')}`;
  return computed(() => {
    const address = entries && route && addressOf(route);
    return entries?.().findLast((entry) => entry.address === address);
  });
}

/** Every entry of a menu; those that lead to the same page stand in the order of their depth. */
export function entriesOf(items: readonly NavbarItem[], section?: string): PageEntry[] {
  return items.flatMap(({ title, routerLink, subitems, imgCdnUrl }) => [
    ...(title && routerLink ? [{ address: routerLink, title, section }] : []),
    // A product groups what belongs to it, and is no part of the names.
    ...entriesOf(subitems ?? [], imgCdnUrl ? undefined : title),
  ]);
}
