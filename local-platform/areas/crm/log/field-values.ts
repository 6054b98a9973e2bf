import { CategoryFieldType as Type } from '../../../../src/core/category-fields/category-field-type.ts';
import type { PlatformCrmFieldSetting } from '../../../../src/admin/crm/model/crm-fields.ts';
import type { PersonRecord } from '../../../community/person.ts';
import { fieldRows, textsIn } from '../../category-fields/fields.ts';
import { companyById } from '../../companies/companies.ts';

/** Plain, or its parts by their names. */
export type FieldValue = string | Readonly<Record<string, string>>;

/** What stands in the member's record, not among the answers. */
const details: Partial<Record<number, (person: PersonRecord) => FieldValue>> = {
  [Type.FirstNameField]: ({ firstName }) => firstName,
  [Type.LastNameField]: ({ lastName }) => lastName,
  [Type.MaidenNameField]: ({ maidenName }) => maidenName,
  [Type.EmailField]: ({ email }) => email,
  [Type.PhoneField]: ({ phone }) => phone,
  [Type.WebsiteField]: ({ website }) => website,
  [Type.DateOfBirthField]: ({ birthday }) => birthday,
  [Type.CompanyField]: ({ companyId }) => companyById(companyId)?.name ?? '',
  [Type.CityField]: ({ location }) => location?.city ?? '',
  [Type.StateField]: ({ location }) => location?.state ?? '',
  [Type.CountryField]: ({ location }) => location?.country ?? '',
  [Type.LocationField]: ({ location }) => (location ? partsOf(location) : ''),
};

const partsOf = ({ city, state, country }: { city?: string; state?: string; country?: string }): FieldValue => ({
  ...(city && { City: city }),
  ...(state && { State: state }),
  ...(country && { Country: country }),
});

/** What a member's profile says in a field that is sent to the CRM. */
export function valueOf(person: PersonRecord, { fieldTypeId, fieldId }: PlatformCrmFieldSetting): FieldValue {
  const answersId = fieldId ?? fieldRows.find((row) => Number(row.eCategoryFieldType) === fieldTypeId)?.id;
  return details[fieldTypeId]?.(person) ?? (answersId ? textsIn(person.answers, answersId).join(', ') : '');
}

/** In words, a part to a line. */
export const inWords = (value: FieldValue): string =>
  typeof value === 'string'
    ? value
    : Object.entries(value)
        .map((part) => part.join(': '))
        .join('\n');
