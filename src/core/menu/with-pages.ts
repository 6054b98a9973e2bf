import type { NavbarItem } from './navbar-item';

/** Leaves out what leads to no page. An entry whose own page is missing opens the first one below it. */
export function withPages(items: readonly NavbarItem[], hasPage: (address: string) => boolean): NavbarItem[] {
  return items.flatMap((item) => {
    const subitems = item.subitems && withPages(item.subitems, hasPage);
    const others = subitems && { subitems };
    if (!item.routerLink || hasPage(item.routerLink)) {
      return [{ ...item, ...others }];
    }
    return subitems?.length ? [{ ...item, ...others, routerLink: subitems[0]!.routerLink }] : [];
  });
}
