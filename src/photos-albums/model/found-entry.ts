/** An album or a photo that a search has found. */
export interface FoundEntry {
  id: number;
  /** May hold markup. */
  text: string;
  image: { originalUrl: string } | null;
  createDate: string;
}
