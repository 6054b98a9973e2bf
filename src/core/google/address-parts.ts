/** An address in its parts, each only when it was found. */
export interface AddressParts {
  streetNumber?: string;
  street?: string;
  city?: string;
  state?: string;
  county?: string;
  country?: string;
  zipCode?: string;
}
