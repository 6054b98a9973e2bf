/** An album by name; its photos name it in their `albumIds`. */
export interface Album {
  id: number;
  name: string;
  /** 0 is the portal. */
  groupId: number;
}

export const albums: Album[] = [
  { id: 1, name: 'Founders’ Regatta', groupId: 0 },
  { id: 2, name: 'Open day', groupId: 0 },
  { id: 3, name: 'The lake through the year', groupId: 0 },
  { id: 4, name: 'Lantern Supper', groupId: 0 },
  { id: 5, name: 'Training', groupId: 5 },
  { id: 6, name: 'Regatta day', groupId: 5 },
];

export const albumsFor = (groupId: number) =>
  albums.filter((album) => album.groupId === groupId).map(({ id, name }) => ({ id, name }));
