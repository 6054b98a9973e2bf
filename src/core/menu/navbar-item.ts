import type { FeatureSettings } from '../settings/feature-settings';

/** An entry of a side menu. */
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
  /** "#" once the member may not follow the entry. */
  routerLink?: string;
  /** Where the entry leads while its feature is switched off. */
  disabledRouterLink?: string;
  subitems?: NavbarItem[];
  /** Only the very address of the entry marks it as the current page. */
  exact?: boolean;
  featureSettingsProperty?: keyof FeatureSettings;
  /** Lower-case name of the permission that a sub-entry needs. */
  roleSettingsProperty?: string;
  /** Leaves the menu while its feature is off or its permission is missing. */
  hideIfDisabled?: boolean;
  hideIfMobile?: boolean;
  disabled?: boolean;
  notAllowed?: boolean;
  isBeta?: boolean;
  class?: string;
  click?: () => void;
  /** The link is relative to the initiative on screen. */
  isInitiative?: boolean;
}
