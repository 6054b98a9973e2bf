/** Kinds of entries in `zn-custom-more-menu`. */
export enum CustomMenuItemType {
  Toggle = 1,
  Other = 2,
}

/** An entry of `zn-custom-more-menu`. */
export interface CustomMoreMenuItem {
  key: string;
  title: string;
  materialIconName?: string;
  /** Without a type the entry is an action. */
  type?: CustomMenuItemType;
  /** State of a toggle. */
  value?: boolean;
  isHidden?: boolean;
}
