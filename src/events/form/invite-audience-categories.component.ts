import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { TranslatedCategoryFieldsService } from '../../core/category-fields/translated-category-fields.service';
import { GroupsService } from '../../core/groups/groups.service';
import { orElse } from '../../core/helpers/or-else';
import { LanguageService } from '../../core/translations/language.service';
import { GroupsCompanyComponent } from '../../shared/company/groups-company.component';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import type { AudienceForm } from './audience-form';

const { SingleSelectControl, MultiSelectControl, ComboBoxControl } = FieldControlType;
const selects: readonly FieldControlType[] = [SingleSelectControl, MultiSelectControl, ComboBoxControl];

/** Chooses who is invited by what members are and what their profiles say. */
@Component({
  selector: 'invite-audience-categories',
  imports: [GroupsCompanyComponent, ReactiveFormsModule, SelectFilterComponent],
  template: `
    @if (affiliations().length) {
      <zn-select-filter
        displayTitle="title"
        placeholder="Affiliation"
        valueTitle="id"
        [formControl]="groupFields().controls.affiliation"
        [options]="affiliations()"
        [translateDisplay]="false"
      />
    }
    @for (section of sections(); track section.type) {
      @if (section.type === Section.ProfessionalFieldsSection) {
        <groups-company [formControl]="groupFields().controls.companyIds" />
      }
      @for (field of section.fields; track field.id) {
        <zn-select-filter
          displayTitle="value"
          valueTitle="categoryFieldItemId"
          [formControl]="getOrCreateDynamicallyControl(field.id)"
          [options]="field.categoryFieldItemTranslations"
          [placeholder]="field.categoryFieldTranslations?.value ?? ''"
          [translateDisplay]="false"
        />
      }
    }
  `,
  host: { class: 'fields' },
})
export class InviteAudienceCategoriesComponent {
  private readonly languageService = inject(LanguageService);

  readonly groupFields = input.required<AudienceForm>();

  protected readonly Section = CategoryFieldSectionType;
  private readonly userTypes = toSignal(inject(GroupsService).getAffiliations().pipe(orElse([])), {
    initialValue: [],
  });
  protected readonly affiliations = computed(() =>
    this.userTypes().map(({ id, eTranslationId }) => ({ id, title: this.languageService.translate(eTranslationId) })),
  );
  private readonly categoryFields = toSignal(
    inject(TranslatedCategoryFieldsService).getCategoryFields().pipe(orElse([])),
    { initialValue: [] },
  );
  /** Sections without a field to choose by are left out, and the company goes with the professional ones. */
  protected readonly sections = computed(() =>
    [
      CategoryFieldSectionType.MajorFieldsSection,
      CategoryFieldSectionType.ProfessionalFieldsSection,
      CategoryFieldSectionType.OtherFieldsSection,
    ]
      .map((type) => ({
        type,
        fields: this.categoryFields().filter(
          (field) =>
            field.eCategoryFieldSectionType === type &&
            field.eCategoryFieldType !== CategoryFieldType.CompanyField &&
            field.categoryFieldItemTranslations.length > 0 &&
            selects.includes(field.eFieldControlType),
        ),
      }))
      .filter(({ fields }) => fields.length > 0),
  );

  protected getOrCreateDynamicallyControl(fieldId: number): FormControl<number[]> {
    const { filterCategories } = this.groupFields().controls;
    const known = filterCategories.controls[fieldId];
    if (known) {
      return known;
    }
    const control = new FormControl<number[]>([], { nonNullable: true });
    filterCategories.registerControl(String(fieldId), control);
    return control;
  }
}
