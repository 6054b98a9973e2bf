/*
 * Holds the parameter fields that the connected and the disconnected BBCRM views share: a builder
 * for the form group, a mapping to the shape that is sent, and a component that draws the inputs.
 * The parent builds the group and owns it; the component only binds to it, so validity and changes
 * are seen by the parent directly.
 */
import { Component, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import type { PlatformCrmSettings } from '../../model/crm-settings';

/**
 * Derived from the builder, so a control added there changes this type, and the input of the
 * component with it.
 */
export type BbcrmParams = ReturnType<typeof bbcrmParams>;

/** What the CRM has to know beside who is there. */
export const bbcrmParams = ({ infoSource, batchTemplate, companiesDataSource }: PlatformCrmSettings) =>
  new FormGroup({
    infoSource: new FormControl(infoSource ?? '', { nonNullable: true, validators: Validators.required }),
    batchTemplate: new FormControl(batchTemplate ?? '', { nonNullable: true }),
    companiesDataSource: new FormControl(companiesDataSource ?? '', { nonNullable: true }),
  });

/** As the back end takes them. */
export function updateOf({ infoSource, batchTemplate, companiesDataSource }: ReturnType<BbcrmParams['getRawValue']>) {
  // The last key keeps its small first letter, unlike the other two; the body that is sent carries
  // it just so.
  return { InfoSource: infoSource, BatchTemplate: batchTemplate, companiesDataSource };
}

/** The fields for the parameters of the exchange. */
@Component({
  selector: 'bbcrm-params',
  imports: [FORM_FIELD, FieldErrorPipe, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <h3 id="bbcrm-params">{{ 'params' | translate }}</h3>
    <div aria-labelledby="bbcrm-params" class="fields" role="group" [formGroup]="params()">
      @for (name of names; track name) {
        @let label = name | translate;
        <mat-form-field>
          <mat-label>{{ label }}</mat-label>
          <input matInput dir="auto" [formControlName]="name" />
          <mat-error>{{ params().controls[name] | fieldError: label }}</mat-error>
        </mat-form-field>
      }
    </div>
  `,
  host: { class: 'stack' },
})
export class BbcrmParamsComponent {
  readonly params = input.required<BbcrmParams>();

  /**
   * Each name serves as control name and as translation key, so it has to match a key of the
   * group.
   */
  protected readonly names = ['infoSource', 'batchTemplate', 'companiesDataSource'] as const;
}
