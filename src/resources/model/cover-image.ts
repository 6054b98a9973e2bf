import type { Folder, Resource } from './resource';

/** How a cover came about: uploaded, chosen among the generic pictures, or made of a colour and an icon. */
export enum CoverImageType {
  Upload = 'UPLOAD',
  Select = 'SELECT',
  Custom = 'CUSTOM',
}

/** The picture of a folder or a resource. */
export interface CoverImage {
  type: CoverImageType;
  /** Of the whole picture: an uploaded or a generic one. */
  imageUrl: string | null;
  imageUrlThumb: string | null;
  /** The generic picture that is chosen. */
  fileName: string | null;
  color: string;
  iconName: string;
  /** A picture that is still to be uploaded. */
  imageUpload: File | null;
}

/** On the content server, below `genericCoverPath`. */
export const genericCoverImages: readonly string[] = [
  'Folder.svg',
  'Document.svg',
  'Video.svg',
  'Survey.svg',
  'Resources1.jpg',
  'Resources2.jpg',
  'Resources3.jpg',
  'Resources4.jpg',
];

export const genericCoverPath = '/global/folder/';

export const emptyCover: CoverImage = {
  type: CoverImageType.Upload,
  imageUrl: null,
  imageUrlThumb: null,
  fileName: null,
  color: '#A9C700',
  iconName: 'perm_media',
  imageUpload: null,
};

type Covered = Pick<Resource, 'image'> & Partial<Pick<Folder, 'coverImageColor' | 'coverImageIconName'>>;

export function coverOf({ image, coverImageColor, coverImageIconName }: Covered): CoverImage {
  const name = image?.originalUrl.split('/').at(-1) ?? '';
  const isGeneric = genericCoverImages.includes(name);
  return {
    ...emptyCover,
    type: coverImageColor ? CoverImageType.Custom : isGeneric ? CoverImageType.Select : CoverImageType.Upload,
    imageUrl: image?.originalUrl ?? null,
    imageUrlThumb: image?.thumbUrl ?? null,
    fileName: isGeneric ? name : null,
    color: coverImageColor || emptyCover.color,
    iconName: coverImageIconName || emptyCover.iconName,
  };
}

/** Whether there is something to show. */
export function hasCover({ type, fileName, iconName, imageUrl, imageUpload }: CoverImage): boolean {
  switch (type) {
    case CoverImageType.Custom:
      return iconName !== '';
    case CoverImageType.Select:
      return fileName !== null;
    case CoverImageType.Upload:
      return imageUpload !== null || (imageUrl !== null && fileName === null);
  }
}
