/** The scenes behind the pictures that the content server offers as covers. */
export const genericCovers: Readonly<Record<string, string | undefined>> = {
  'Folder.svg': 'desk/21',
  'Document.svg': 'books/22',
  'Video.svg': 'stage/23',
  'Survey.svg': 'college/24',
  'Resources1.jpg': 'lake/25',
  'Resources2.jpg': 'ridge/26',
  'Resources3.jpg': 'city/27',
  'Resources4.jpg': 'meadow/28',
};
