/** The feature that asks for people. */
export enum AutocompleteActionType {
  Feed = 0,
  Groups = 1,
  Events = 2,
  Album = 3,
  Businesses = 4,
  Mentoring = 5,
}
