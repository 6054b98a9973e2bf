import { TranslationKeyId } from '../translations/translation-key-id';
import { CategoryFieldType } from './category-field-type';

/** The text that labels a built-in field; the member's name is its key. */
export const CategoryFieldTypeTranslationKeys: ReadonlyMap<CategoryFieldType, TranslationKeyId> = new Map([
  [CategoryFieldType.IndustryField, TranslationKeyId.Industry],
  [CategoryFieldType.CompanyField, TranslationKeyId.Company],
  [CategoryFieldType.JobTitleField, TranslationKeyId.JobTitle],
  [CategoryFieldType.JobFunctionField, TranslationKeyId.JobFunction],
  [CategoryFieldType.LocationField, TranslationKeyId.Location],
  [CategoryFieldType.PhoneField, TranslationKeyId.Phone],
  [CategoryFieldType.DateOfBirthField, TranslationKeyId.DateOfBirth],
  [CategoryFieldType.UniqueIdField, TranslationKeyId.UniqueId],
  [CategoryFieldType.ZipCodeField, TranslationKeyId.ZipCode],
  [CategoryFieldType.CityField, TranslationKeyId.City],
  [CategoryFieldType.StateField, TranslationKeyId.State],
  [CategoryFieldType.CountryField, TranslationKeyId.Country],
  [CategoryFieldType.EmailField, TranslationKeyId.Email],
  [CategoryFieldType.FirstNameField, TranslationKeyId.FirstName],
  [CategoryFieldType.LastNameField, TranslationKeyId.LastName],
  [CategoryFieldType.MaidenNameField, TranslationKeyId.MaidenName],
  [CategoryFieldType.AffiliationField, TranslationKeyId.Affiliation],
  [CategoryFieldType.PronounsField, TranslationKeyId.Pronouns],
]);
