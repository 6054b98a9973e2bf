/** The permission without which a link leaves the menu. */
export interface PageTypeLink {
  ePageType: string;
  routerLink: string;
}
