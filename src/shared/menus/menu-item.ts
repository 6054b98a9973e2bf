import type { MatMenuPanel } from '@angular/material/menu';

/** An entry of the kit's menus. */
export interface MenuItem {
  /** What the menu emits when the entry is chosen. */
  key: string;
  title: string;
  /** Of the element, unique on the page. */
  id?: string;
  /** In a check box menu also the kind: "checkbox", or none for the entry that confirms. */
  materialIconName?: string;
  /** The icon belongs to the community font. */
  isMdiIcon?: boolean;
  /** Cannot be chosen; in a check box menu ticked for good. */
  isDisabled?: boolean;
  /** Opens as a submenu. */
  nestedMatMenu?: MatMenuPanel;
}
