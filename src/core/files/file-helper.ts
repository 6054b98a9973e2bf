import { UrlHelper } from '../helpers/url-helper';
import { FileValidationResult } from './file-validation-result';

/** Picked files and what they may be. A missing limit does not limit. */
export interface FileValidationRequest {
  files: readonly File[];
  currentNumOfFiles?: number;
  maxNumOfFiles?: number;
  /** Accepted MIME types. */
  types: ReadonlySet<string>;
  /** Bytes that are attached already. */
  currentTotalSizeOfFiles?: number;
  totalLegalSizeOfFiles?: number;
  /** Smallest picture, in pixels. */
  minHeight?: number;
  minWidth?: number;
  /** Largest single picture, in bytes; it counts only together with a smallest one. */
  fileMaxSize?: number;
}

/** The finding, with the names of the refused files or, for files that pass, the bytes that are now attached. */
export type FileValidationAnswer =
  | [result: FileValidationResult.Valid, totalSize: number]
  | [result: FileValidationResult.FileType | FileValidationResult.FileSize, names: string[]]
  | [result: FileValidationResult.MaxNumOfFiles | FileValidationResult.FilesSizeSum, nothing?: undefined];

const JPEG = 'image/jpeg';

/** Checks picked files and prepares pictures for the upload. */
export class FileHelper {
  static async validateFiles({
    files,
    currentNumOfFiles = 0,
    maxNumOfFiles,
    types,
    currentTotalSizeOfFiles = 0,
    totalLegalSizeOfFiles,
    minHeight,
    minWidth,
    fileMaxSize,
  }: FileValidationRequest): Promise<FileValidationAnswer> {
    if (maxNumOfFiles && files.length + currentNumOfFiles > maxNumOfFiles) {
      return [FileValidationResult.MaxNumOfFiles];
    }
    const ofOtherTypes = files.filter(({ type }) => !types.has(type));
    if (ofOtherTypes.length) {
      return [FileValidationResult.FileType, ofOtherTypes.map(({ name }) => name)];
    }
    const totalSize = files.reduce((sum, { size }) => sum + size, currentTotalSizeOfFiles);
    if (totalLegalSizeOfFiles && totalSize > totalLegalSizeOfFiles) {
      return [FileValidationResult.FilesSizeSum];
    }
    if (minHeight || minWidth) {
      const illegalFiles = await this.getIllegalFiles(files, fileMaxSize, minWidth, minHeight);
      if (illegalFiles.length) {
        return [FileValidationResult.FileSize, illegalFiles];
      }
    }
    return [FileValidationResult.Valid, totalSize];
  }

  static blobToFile(blob: Blob, name: string, renamePngToJpg?: boolean): File;
  static blobToFile(blob: Blob | null | undefined, name: string, renamePngToJpg?: boolean): File | null;
  static blobToFile(blob: Blob | null | undefined, name: string, renamePngToJpg = false): File | null {
    if (!blob) {
      return null;
    }
    // The phone app's file plugin puts a `File` of its own in place of the browser's; a form still makes real ones.
    const form = new FormData();
    form.append('file', blob, renamePngToJpg ? name.replace(/\.png$/i, '.jpg') : name);
    return form.get('file') as File;
  }

  static dataUrlToBlob(address: string): Blob {
    return this.base64DataToBlob(UrlHelper.getBase64Data(address), UrlHelper.getMimeType(address));
  }

  static base64DataToBlob(data: string, type: string): Blob {
    return new Blob([Uint8Array.from(atob(data), (character) => character.charCodeAt(0))], { type });
  }

  static getFilesArray(files: FileList | null | undefined): File[] {
    return [...(files ?? [])];
  }

  static getFileExtension(name: string | null | undefined): string {
    return (name ?? '').split('.').at(-1)!.toLowerCase().trim();
  }

  static isFileExceedingMaxSize(file: File | null | undefined, maxSize: number | undefined): boolean {
    return file != null && maxSize !== undefined && file.size > maxSize;
  }

  /** A file that is no picture, whatever it claims, has no dimensions. */
  static async checkImageDimensions(file: Blob, minHeight = 0, minWidth = 0): Promise<boolean> {
    try {
      const image = await createImageBitmap(file);
      const isLargeEnough = image.height >= minHeight && image.width >= minWidth;
      image.close();
      return isLargeEnough;
    } catch {
      return false;
    }
  }

  static async isLegalFile(file: File, minHeight?: number, minWidth?: number, maxSize?: number): Promise<boolean> {
    return !this.isFileExceedingMaxSize(file, maxSize) && this.checkImageDimensions(file, minHeight, minWidth);
  }

  /** One picture at a time: decoded ones take much memory. */
  static async getIllegalFiles(
    files: readonly File[],
    maxSize?: number,
    minWidth?: number,
    minHeight?: number,
  ): Promise<string[]> {
    const names: string[] = [];
    for (const file of files) {
      if (file.type.includes('image') && !(await this.isLegalFile(file, minHeight, minWidth, maxSize))) {
        names.push(file.name);
      }
    }
    return names;
  }

  /** The size at which a picture fits the bounds. Small ones are not enlarged. */
  static calculateSize(
    { width, height }: { width: number; height: number },
    maxWidth: number,
    maxHeight: number,
  ): [width: number, height: number] {
    const ratio = Math.max(width / maxWidth, height / maxHeight, 1);
    return [Math.round(width / ratio), Math.round(height / ratio)];
  }

  /** Every picture becomes a JPEG that fits the screen, or the larger bounds of photo albums. */
  static async compressImage(file: File, large = false): Promise<File> {
    const image = await createImageBitmap(file).catch(() => null);
    const blob = image && (await this.encodeJpeg(image, large ? 2500 : 1600, large ? 1700 : 1000));
    image?.close();
    if (!blob) {
      throw new Error('Cannot compress image');
    }
    return this.blobToFile(blob, file.name, true);
  }

  /** Turns a picture by a right angle, clockwise. */
  static async rotateImage(angle: number, address: string, file: File): Promise<{ file: File; url: string }> {
    const image = new Image();
    image.src = address;
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const surface = surfaceOf(height, width);
    const context = surface.getContext('2d')!;
    context.translate(height / 2, width / 2);
    context.rotate((angle * Math.PI) / 180);
    context.drawImage(image, -width / 2, -height / 2);
    const url = surface.toDataURL(file.type);
    return { file: this.blobToFile(this.dataUrlToBlob(url), file.name), url };
  }

  /** The content server keeps a small picture beside each original. */
  static getThumbUrl(address: string): string {
    return address.replace('/original/', '/thumb/');
  }

  private static encodeJpeg(image: ImageBitmap, maxWidth: number, maxHeight: number): Promise<Blob | null> {
    const [width, height] = this.calculateSize(image, maxWidth, maxHeight);
    const surface = surfaceOf(width, height);
    const context = surface.getContext('2d')!;
    // A JPEG has no transparency: without a ground it would turn black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, width, height);
    context.drawImage(image, 0, 0, width, height);
    return new Promise((resolve) => surface.toBlob(resolve, JPEG, 0.85));
  }
}

function surfaceOf(width: number, height: number): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width, height });
}
