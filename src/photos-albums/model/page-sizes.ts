/** So many entries come at once. */
export const ALBUMS_PER_PAGE = 20;
export const PHOTOS_PER_PAGE = 30;

export const pageQuery = (pageNumber: number, perPage: number): string => `pageNumber=${pageNumber}&perPage=${perPage}`;
