/** In which order members are listed. */
export enum DirectorySortType {
  Alphabetically = 1,
  /** By when they joined. */
  Recently = 2,
  /** By when they were last seen. */
  RecentlyOnline = 4,
}
