/** How a picture may be cropped. */
export interface CropperSettings {
  /** Width divided by height; free when empty. */
  aspectRatio?: number;
  /** 0 lets the crop box leave the picture; any other value keeps it inside. */
  viewMode?: number;
}
