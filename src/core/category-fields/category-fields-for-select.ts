import { CategoryFieldSectionType } from './category-field-section-type';
import { CategoryFieldType } from './category-field-type';
import type { FieldControlType } from './field-control-type';

/** An option that a member can choose. */
export interface CategoryFieldItemForSelect {
  id: number;
  title: string;
  [detail: string]: unknown;
}

/** A profile field as a member fills it in, in the current language. */
export interface CategoryFieldForSelect {
  id: number;
  title: string;
  isMandatory: boolean;
  fieldControlType: FieldControlType;
  categoryFieldType: CategoryFieldType;
  categoryFieldSectionType: CategoryFieldSectionType;
  order: number;
  categoryFieldItemsForSelect: CategoryFieldItemForSelect[];
}

/** The profile fields of one member, by kind and by section. */
export class CategoryFieldsForSelect {
  constructor(readonly categoryFieldsForSelect: readonly CategoryFieldForSelect[] = []) {}

  get orderedCategoryFieldsForSelect(): CategoryFieldForSelect[] {
    return [...this.categoryFieldsForSelect].sort((a, b) => a.order - b.order);
  }

  get companyField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.CompanyField);
  }

  get jobTitleField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.JobTitleField);
  }

  get industryField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.IndustryField);
  }

  get jobFunctionField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.JobFunctionField);
  }

  get pronounsField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.PronounsField);
  }

  get locationField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.LocationField);
  }

  get maidenNameField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.MaidenNameField);
  }

  get phoneField(): CategoryFieldForSelect | undefined {
    return this.fieldOf(CategoryFieldType.PhoneField);
  }

  get majorFields(): CategoryFieldForSelect[] {
    return this.fieldsOf(CategoryFieldSectionType.MajorFieldsSection);
  }

  get educationFields(): CategoryFieldForSelect[] {
    return this.fieldsOf(CategoryFieldSectionType.EducationFieldsSection);
  }

  get otherFields(): CategoryFieldForSelect[] {
    return this.fieldsOf(CategoryFieldSectionType.OtherFieldsSection);
  }

  get questionFields(): CategoryFieldForSelect[] {
    return this.fieldsOf(CategoryFieldSectionType.QuestionFieldsSection);
  }

  private fieldOf(type: CategoryFieldType): CategoryFieldForSelect | undefined {
    return this.orderedCategoryFieldsForSelect.find(({ categoryFieldType }) => categoryFieldType === type);
  }

  private fieldsOf(section: CategoryFieldSectionType): CategoryFieldForSelect[] {
    return this.orderedCategoryFieldsForSelect.filter(
      ({ categoryFieldSectionType }) => categoryFieldSectionType === section,
    );
  }
}
