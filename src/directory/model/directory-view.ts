/** Whether a page shows what it found as a list or on a map. */
export enum DirectoryView {
  List = 0,
  Map = 1,
}
