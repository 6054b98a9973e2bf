/** A short tag on a group, a folder or a resource. */
export interface Label {
  /** Null for one that is stored together with what it is on. */
  id: number | null;
  name: string;
}

/** What labels are on, as the back end numbers it. */
export enum LabelRelatedEntityType {
  Folders = 0,
  Resources = 1,
  Groups = 2,
}
