/** Whom a page frame serves. */
export enum LayoutView {
  userView = 0,
  adminView = 1,
}
