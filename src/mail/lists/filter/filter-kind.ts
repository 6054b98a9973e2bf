/** What a line of a recipient filter is about. */
export enum UserFilterOptionType {
  Affiliation = 1,
  CategoryField = 2,
  AdditionalSetting = 3,
  Location = 5,
}

/** One thing that recipients can be chosen by, such as "Affiliation" or a profile attribute. */
export interface FilterKind {
  /** Titles may repeat. */
  id: string;
  type: UserFilterOptionType;
  title: string;
  /** A title is a text, its key or the key's number. Places have no options. */
  options: readonly { id: number; title: string | number }[];
  /** Of a profile attribute. */
  categoryFieldId?: number;
}
