/** Which jobs or events a list holds. */
export enum ArchiveType {
  Active = 0,
  Expired = 1,
  Future = 2,
}
