import { Component } from '@angular/core';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { FORM_FIELD } from '../form-field/form-field';
import { TranslatePipe } from '../pipes/translate.pipe';
import { GroupsCompanyComponent } from './groups-company.component';

/** One approved company, by which people are searched for. It can be emptied from outside. */
@Component({
  selector: 'directory-company',
  imports: [FORM_FIELD, MatAutocompleteModule, MatInput, TranslatePipe],
  templateUrl: './groups-company.component.html',
  styles: `
    :host,
    mat-form-field {
      display: block;
    }
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: DirectoryCompanyComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: DirectoryCompanyComponent, multi: true },
  ],
})
export class DirectoryCompanyComponent extends GroupsCompanyComponent {
  override writeValue(companyIds: readonly number[] | null): void {
    if (!companyIds?.length) {
      this.text.set('');
    }
    super.writeValue(companyIds);
  }
}
