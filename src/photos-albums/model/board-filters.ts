/** The parts of the photo board, as the back end numbers them. */
export enum PhotosBoardFilter {
  All = 1,
  YourPhotos = 2,
  PhotosOfYou = 3,
  YourGroups = 4,
}

/** The parts of the album board, as the back end numbers them. */
export enum AlbumsBoardFilter {
  All = 1,
  YourAlbums = 2,
  YourGroups = 3,
}
