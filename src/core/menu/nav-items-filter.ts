import type { NavbarItem } from './navbar-item';

/** Turns a menu table into what the member sees. The table stays as it is. */
export function NavItemsFilter(
  items: readonly NavbarItem[],
  hiddenLinks: readonly string[] | undefined,
  titlesWithoutSubitems: readonly string[],
  isMobileModeOn: boolean,
): NavbarItem[] {
  const isVisible = ({ routerLink }: NavbarItem) => !routerLink || !hiddenLinks?.includes(routerLink);
  const mark = (item: NavbarItem): NavbarItem => {
    const marks = [item.notAllowed && 'notAllowed', item.disabled && 'disabled'].filter(Boolean);
    return {
      ...item,
      ...(marks.length && { class: [item.class, ...marks].filter(Boolean).join(' '), routerLink: '#' }),
      ...(titlesWithoutSubitems.includes(item.title ?? '') && { subitems: [] }),
    };
  };

  return items.filter(isVisible).flatMap((item) => {
    const subitems = item.subitems?.filter(isVisible).map(mark);
    const isInert = item.notAllowed || item.disabled;
    let { routerLink } = item;
    if (isMobileModeOn && subitems?.[0]?.hideIfMobile) {
      routerLink = subitems.find(({ hideIfMobile }) => !hideIfMobile)?.routerLink;
      if (!routerLink && !isInert) {
        return [];
      }
    }
    return mark({ ...item, routerLink, ...(subitems && { subitems }) });
  });
}
