/** A location as the back end stores it. */
export interface PlatformLocation {
  id?: number;
  formattedAddress: string;
  lat: number;
  lng: number;
  street?: string;
  streetNumber?: string;
  city?: string;
  country?: string;
  state?: string;
}
