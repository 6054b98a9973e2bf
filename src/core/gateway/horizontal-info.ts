/** Who the platform is, as the back end knows it by the address of the page. */
export interface HorizontalInfo {
  id: number;
  dbName: string;
  name: string;
  websiteName: string;
  isMaintenanceMode: boolean;
  logoUrl: string;
  mobileCoverUrl: string;
  mobileImageUrl: string;
  homeSliderImageUrls: string[];
  bodyFirstImageUrl: string;
  bodySecondImageUrl: string;
  googleClientId: string;
  googleApiKey: string;
  /** Public web host of the platform, without scheme. */
  urlAddress: string;
  hasNativeApp: boolean;
  isProgressiveWebAppEnabled: boolean;
  version: string;
}
