import { ArrayHelper } from '../../../../core/helpers/array-helper';
import type { ChosenPlace } from '../../../../shared/location/place-field.component';

/** A company as the back end keeps it; what is not named here goes back to it untouched. */
export interface CompanyRecord {
  id: number;
  name: string;
  address?: string | null;
  /** How other systems of the community know it. */
  externalId?: string | null;
  /** The member who added it. */
  userFullName: string;
  createDate: string;
}

/** What administrators add to a company. */
export type CompanyDetail = 'address' | 'externalId';

/**
 * What was typed twice, with the same name and address, is listed once. Spellings of a name that differ in capital
 * letters only stand together.
 */
export function distinctCompanies(companies: readonly CompanyRecord[]): CompanyRecord[] {
  const named = companies.filter(({ name }) => name);
  const distinct = ArrayHelper.groupBy(named, ({ name, address }) => [name, address]).map(([first]) => first!);
  return ArrayHelper.groupBy(distinct, ({ name }) => name.toLowerCase()).flat();
}

/** Street, city, region and country, as far as the maps know them; an address of three parts names no region. */
export function companyAddress({ formattedAddress, street, city, country }: ChosenPlace): string {
  const written = formattedAddress.split(',').map((part) => part.trim());
  const region = written.length > 3 ? written[2] : undefined;
  const parts = new Set([street, city, region, country].filter(Boolean));
  return [...parts].join(', ') || formattedAddress;
}
