/*
 * Shows form controls for a phone number, a company and a list of company ids, followed by a set
 * of profile fields built from literals. The first three inputs write to their own FormControl,
 * and the JSON output beneath reads the controls' values back. The profile fields work
 * differently: they take the descriptions made by field() as input and report edits through an
 * event, whose latest payload lands in the change signal. One isTouched signal drives the touched
 * state of both the phone input and the profile fields.
 */
import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { CategoryFieldSectionType as Section } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType as Type } from '../../../core/category-fields/category-field-type';
import { FieldControlType as Control } from '../../../core/category-fields/field-control-type';
import type { Company } from '../../company/company';
import { CompanyComponent } from '../../company/company.component';
import { GroupsCompanyComponent } from '../../company/groups-company.component';
import type { EducationChange } from '../../education/education-change';
import type { EducationField } from '../../education/education-field';
import { EducationComponent } from '../../education/education.component';
import { AutoFormatPhoneFieldComponent } from '../../phone-number/auto-format-phone-field.component';
import { KitStateComponent } from '../kit-state.component';

/** What members tell of themselves: phone, company, studies. */
@Component({
  selector: 'kit-member-data-section',
  imports: [
    AutoFormatPhoneFieldComponent,
    CompanyComponent,
    EducationComponent,
    GroupsCompanyComponent,
    JsonPipe,
    KitStateComponent,
    ReactiveFormsModule,
  ],
  template: `
    <kit-state name="Phone and company">
      <div class="fields">
        <zn-auto-format-phone-field
          labelText="Phone"
          [formControl]="phone"
          [isRequiredInput]="true"
          [touched]="isTouched()"
        />
        <zn-company placeholder="Company" [formControl]="company" [required]="true" />
        <groups-company [formControl]="companyIds" />
      </div>
      <output class="small">{{
        { phone: phone.value, company: company.value, companyIds: companyIds.value } | json
      }}</output>
      <div class="line">
        <button type="button" class="btn" (click)="toggleDisabled()">Disable</button>
        <button type="button" class="btn" (click)="isTouched.set(!isTouched())">Show what is missing</button>
      </div>
    </kit-state>
    <kit-state name="Profile fields">
      <zn-education
        title="About you"
        [categories]="fields"
        [touched]="isTouched()"
        [userTypes]="[1]"
        (onChanged)="change.set($event)"
      />
      <output class="small">{{ change() | json }}</output>
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class MemberDataSectionComponent {
  protected readonly phone = new FormControl('+442079460018');
  /**
   * Starts with null for no company, so the type argument is needed: from null alone the control's
   * value type would not include Company.
   */
  protected readonly company = new FormControl<Company | null>(null);
  protected readonly companyIds = new FormControl([1]);
  protected readonly isTouched = signal(false);
  /**
   * Stays null until the first edit, and then holds just the latest event, since each one replaces
   * the one before.
   */
  protected readonly change = signal<EducationChange | null>(null);
  protected readonly fields: EducationField[] = [
    field(1, 'Maiden name', Type.MaidenNameField, Control.FreeTextControl),
    field(2, 'Degree', Type.CustomField, Control.SingleSelectControl, ['BA', 'BSc', 'PhD']),
    field(3, 'Interests', Type.CustomField, Control.MultiSelectControl, ['Rowing', 'Choir', 'Chess']),
    field(4, 'Date of birth', Type.DateOfBirthField, Control.CalendarControl),
    field(5, 'Where do you live?', Type.LocationField, Control.GoogleMapsControl),
    field(6, 'Company', Type.CompanyField, Control.ComboBoxControl),
  ];

  /**
   * Flips each control by its own state, not by a shared flag, so a mix of enabled and disabled
   * controls would be swapped, not levelled. A disabled FormControl keeps its value, so the JSON
   * output still shows it.
   */
  protected toggleDisabled(): void {
    for (const control of [this.phone, this.company, this.companyIds]) {
      if (control.disabled) {
        control.enable();
      } else {
        control.disable();
      }
    }
  }
}

/**
 * Builds a description from a few arguments and fills in what the samples share: the personal
 * section and user type 1, the type the template asks for. Option ids are 10 * id + index, so
 * field 2 gets 20, 21 and 22 and field 3 gets 30 to 32. They stay unique while a field has at most
 * ten options. Without options the item list is empty. Every sample but id 3 is mandatory.
 */
function field(id: number, label: string, type: Type, control: Control, options: string[] = []): EducationField {
  return {
    id,
    eCategoryFieldType: type,
    eCategoryFieldSectionType: Section.PersonalFieldsSection,
    eFieldControlType: control,
    categoryFieldTranslations: { value: label },
    categoryFieldItemTranslations: options.map((value, index) => ({ categoryFieldItemId: 10 * id + index, value })),
    categoryFieldUserTypes: [{ userTypeId: 1, isMandatory: id !== 3, isInRegistration: true }],
  };
}
