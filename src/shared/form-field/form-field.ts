import { MatFormFieldModule } from '@angular/material/form-field';
import { FormFieldDefaultsDirective } from './form-field-defaults.directive';
import { LateOptionsDirective } from './late-options.directive';
import { OfferPressDirective } from './offer-press.directive';

/** What a template with a `<mat-form-field>` imports, beside the control that stands in it. */
export const FORM_FIELD = [
  MatFormFieldModule,
  FormFieldDefaultsDirective,
  LateOptionsDirective,
  OfferPressDirective,
] as const;
