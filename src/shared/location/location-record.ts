import type { AddressParts } from '../../core/google/address-parts';

/** A place chosen in a location field; without any field it stands for no place. */
export interface LocationRecord extends AddressParts {
  /** Of a place that the back end already knows. */
  id?: number;
  formattedAddress?: string;
  lat?: number;
  lng?: number;
}
