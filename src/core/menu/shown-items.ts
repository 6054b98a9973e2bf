import type { Right } from '../permissions/right';
import type { FeatureSettings } from '../settings/feature-settings';
import { InfoSupportNavbarItem } from './info-support-navbar-item';
import type { NavbarItem } from './navbar-item';

/** What a menu has to know of whoever looks at it. */
export interface MenuViewer {
  may: (right: Right) => boolean;
  /** Nothing until they are known. */
  features: FeatureSettings | null;
  hasPage: (address: string) => boolean;
  /** The window is laid out as for a phone. */
  isNarrow: boolean;
  /** Where members land: that entry comes first. */
  landingPage: string;
  /** Of the group that the menu belongs to. */
  isMember?: boolean;
  crm?: CrmName;
}

export type CrmName = Required<Pick<NavbarItem, 'title' | 'isBeta'>>;

/** An entry that somebody sees. */
export interface ShownItem {
  item: NavbarItem;
  /** Where it leads. Nothing where it only opens its list, or may not be followed. */
  link?: string;
  subitems: readonly ShownItem[];
}

/** Decides which entries of a menu somebody sees, and where they lead. */
export function shownItems(table: readonly NavbarItem[], viewer: MenuViewer): ShownItem[] {
  const items = showEach(withCrm(table, viewer.crm), viewer);
  const isFirst = ({ item }: ShownItem) => item.routerLink === viewer.landingPage;
  return [...items.filter(isFirst), ...items.filter((item) => !isFirst(item)), showAlways(InfoSupportNavbarItem)];
}

/** For an entry that does not depend on who looks at it. */
export const showAlways = (item: NavbarItem): ShownItem => ({ item, link: item.routerLink, subitems: [] });

export const withCrm = (table: readonly NavbarItem[], crm?: CrmName): NavbarItem[] =>
  table.flatMap((item) => (!item.isCrm ? item : crm ? { ...item, ...crm } : []));

const showEach = (table: readonly NavbarItem[], viewer: MenuViewer): ShownItem[] =>
  table.flatMap((item) => {
    const subitems = showEach(item.subitems ?? [], viewer);
    const link = linkOf(item, subitems, viewer);
    if (!link) {
      return [];
    }
    return item.disabled && !viewer.isMember ? { item, subitems: [] } : { item, link, subitems };
  });

/** Nothing for an entry that is missing. */
function linkOf(item: NavbarItem, below: readonly ShownItem[], viewer: MenuViewer): string | undefined {
  const { roleSettingsProperty: right, featureSettingsProperty: feature, routerLink = '', subitems } = item;
  const { may, features, hasPage, isNarrow } = viewer;
  if ((right && !may(right)) || (feature && !features) || (item.hideIfMobile && isNarrow)) {
    return undefined;
  }
  if (feature && !features?.[feature]) {
    return item.disabledRouterLink;
  }
  // Its own page may be listed below it as well, and be hidden there.
  const isHidden = isNarrow && subitems?.some((sub) => sub.hideIfMobile && sub.routerLink === routerLink);
  return hasPage(routerLink) && !isHidden ? routerLink : below[0]?.link;
}
