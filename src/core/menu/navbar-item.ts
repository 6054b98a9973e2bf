import type { Right } from '../permissions/right';
import type { FeatureSettings } from '../settings/feature-settings';

/** An entry in the table of a side menu: what it looks like, and who finds it there. */
export interface NavbarItem {
  /** Text key; the entries under "Groups" carry the group's own name. */
  title?: string;
  /** Name in the icon font, or in the alternate one. */
  icon?: string;
  alternateIcon?: boolean;
  /** Path of a picture on the content server that shows the title. */
  imgCdnUrl?: string;
  /** Inline SVG. */
  customIconTemplate?: string;
  /** Its own page. On that, and on the pages below, it is marked as the current one. */
  routerLink?: string;
  subitems?: readonly NavbarItem[];
  /** Only the very address of the entry marks it as the current page. */
  exact?: boolean;
  /** The right without which the entry is missing. */
  roleSettingsProperty?: Right;
  /** The feature without which the entry is missing, or leads to another page where it names one. */
  featureSettingsProperty?: keyof FeatureSettings;
  disabledRouterLink?: string;
  hideIfMobile?: boolean;
  /** Opens to members of the group that the menu belongs to. Others see it greyed out. */
  disabled?: boolean;
  /** Goes by the name of the platform's CRM, and is missing without one. */
  isCrm?: boolean;
  isBeta?: boolean;
  class?: string;
  click?: () => void;
}
