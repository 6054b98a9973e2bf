/** Where the photos in the viewer come from, and so who answers its requests. */
export enum PhotoEntityOrigin {
  Feed = 'Feed',
  Albums = 'Albums',
  Photos = 'Photos',
  PhotoSearchResult = 'PhotoSearchResult',
}
