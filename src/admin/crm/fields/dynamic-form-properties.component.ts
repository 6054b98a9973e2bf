/*
 * Draws one property of a CRM field with the control that its fieldControlType asks for, and
 * reports edits without storing them. The value comes in through the property input and leaves
 * through valueChange; the parent has to write it back into a new property, or the input keeps the
 * old one. A control type outside the three cases renders nothing.
 */
import { Component, input, output } from '@angular/core';
import { MatOption } from '@angular/material/core';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import type { CrmPropertyMapping } from '../model/crm-fields';

/** One thing that the CRM wants to know about a field. What is no text, choice or switch keeps its value unseen. */
@Component({
  selector: 'dynamic-form-properties',
  imports: [FORM_FIELD, MatInput, MatOption, MatSelect, SwitchComponent, TranslatePipe],
  template: `
    @let label = property().key | translate;
    @switch (property().fieldControlType) {
      @case (controls.FreeTextControl) {
        <mat-form-field class="field">
          <mat-label>{{ label }}</mat-label>
          <input
            #text
            dir="auto"
            matInput
            [required]="isMandatory()"
            [value]="property().value ?? ''"
            (input)="valueChange.emit(text.value)"
          />
        </mat-form-field>
      }
      @case (controls.SingleSelectControl) {
        <mat-form-field class="field">
          <mat-label>{{ label }}</mat-label>
          <mat-select
            [required]="isMandatory()"
            [value]="property().value"
            (selectionChange)="valueChange.emit($event.value)"
          >
            @for (option of property().options; track option.key) {
              <mat-option [value]="option.key">{{ option.value | translate }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
      @case (controls.CheckBox) {
        <zn-switch labelPosition="before" [isChecked]="!!property().value" (onChanged)="valueChange.emit($event)">{{
          label
        }}</zn-switch>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class DynamicFormPropertiesComponent {
  /**
   * A value of null or undefined shows as an empty text, or as a switch that is off.
   */
  readonly property = input.required<CrmPropertyMapping>();
  /**
   * Only marks the text and the choice as required; the switch ignores it, and an empty value is
   * emitted all the same.
   */
  readonly isMandatory = input(false);
  /**
   * A choice is emitted as the key of its option, not as its label.
   */
  readonly valueChange = output<string | number | boolean>();

  /**
   * Templates reach members of their class only, so the enum has to be one.
   */
  protected readonly controls = FieldControlType;
}
