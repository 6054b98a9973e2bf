import { CategoryFieldSectionType as Section } from '../../core/category-fields/category-field-section-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import type { CategoryFilter } from '../model/category-filter';
import type { FilterInputs } from '../model/filter-inputs';

/** Options of one kind, of which several may be chosen. */
export interface Choice {
  /** Where the form keeps it: one of the lists of offers, or the id of an attribute. */
  name: string;
  isOffer: boolean;
  /** A key, or a text of the platform's own. */
  label: string;
  options: readonly { id: number; value: string }[];
  /** The options are looked up by their name; this is their attribute. */
  searchedId: number | null;
}

/** A part of the filter panel that opens and closes. */
export interface FilterSection {
  key: string;
  icon: string;
  /** Shows the field for a company. */
  hasCompany: boolean;
  choices: readonly Choice[];
}

type Translate = (key: string | number) => string;

/** Sections in which nothing can be chosen are left out. */
export function filterSections(inputs: FilterInputs, translate: Translate): FilterSection[] {
  const { categoryFields, additionalSettings, displayFilters } = inputs;
  const offers = (name: keyof FilterInputs['additionalSettings'], label: string): Choice => ({
    name,
    isOffer: true,
    label,
    options: additionalSettings[name].map(({ id, translationKey }) => ({ id, value: translate(translationKey) })),
    searchedId: null,
  });
  const fieldsOf = (type: Section): CategoryFilter[] =>
    categoryFields.filter(({ categoryFieldSectionType }) => categoryFieldSectionType === type);
  const school = fieldsOf(Section.MajorFieldsSection).filter(isList);
  const sections: FilterSection[] = [
    {
      key: 'getInvolved',
      icon: 'support',
      hasCompany: false,
      choices: [offers('willingToHelpOffering', 'offeringHelp'), offers('willingToHelpSeeking', 'seekingHelp')],
    },
    {
      key: 'mentoring',
      icon: 'co_present',
      hasCompany: false,
      choices: [offers('mentoringOffering', 'offeringMentoring'), offers('mentoringSeeking', 'seekingMentoring')],
    },
    {
      key: 'SchoolNameForDirectoryFilter',
      icon: 'account_balance',
      hasCompany: false,
      choices: (school.length ? [...school, ...fieldsOf(Section.OtherFieldsSection)] : []).map(choiceOf),
    },
    {
      key: 'workExperience',
      icon: 'work',
      hasCompany: displayFilters.company,
      choices: fieldsOf(Section.ProfessionalFieldsSection).filter(isList).map(choiceOf),
    },
    {
      key: 'otherEducation',
      icon: 'school',
      hasCompany: false,
      choices: fieldsOf(Section.EducationFieldsSection).map(choiceOf),
    },
  ];
  return sections
    .map((section) => ({
      ...section,
      choices: section.choices.filter(({ options, searchedId }) => options.length || searchedId),
    }))
    .filter(({ choices }) => choices.length);
}

const isList = ({ fieldControlType }: CategoryFilter): boolean =>
  fieldControlType === FieldControlType.MultiSelectControl;

const choiceOf = (field: CategoryFilter): Choice => ({
  name: String(field.categoryFieldId),
  isOffer: false,
  label: field.categoryFieldTranslation,
  options: field.categoryFieldItemTranslations.map(({ categoryFieldItemId, value }) => ({
    id: categoryFieldItemId,
    value,
  })),
  searchedId: isList(field) ? null : field.categoryFieldId,
});
