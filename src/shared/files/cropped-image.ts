/** A cropped picture as text. */
export interface CroppedImageData {
  /** The data without the head of its address. */
  base64: string;
  dataUrl: string;
  /** Name and type of the file that was chosen. */
  fileName: string;
  mimeType: string;
}

/** A cropped picture as bytes, with the name of the file that was chosen. */
export type CroppedImageBlob = Blob & { fileName: string };

export type CroppedImage = CroppedImageData | CroppedImageBlob;

/** In which form a cropper hands its picture over. */
export type CropOutputType = 'blob' | 'base64' | 'canvas';
