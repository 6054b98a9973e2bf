import { Component, inject, input, model, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { UnfoldButtonComponent } from '../../../shared/page-layout/unfold-button.component';
import { UnfoldRowDirective } from '../../../shared/page-layout/unfold-row.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { PlatformCrmFieldSetting } from '../model/crm-fields';
import { DynamicFormPropertiesComponent } from './dynamic-form-properties.component';
import { nameOfField, withValue } from './field-setting';

/** A field that is sent to the CRM, and when. It opens to where it goes there; its tick box stands inside. */
@Component({
  selector: 'field-mapping-row',
  imports: [DynamicFormPropertiesComponent, MatIcon, TranslatePipe, UnfoldButtonComponent],
  templateUrl: './field-mapping-row.component.html',
  styleUrl: './field-mapping-row.component.scss',
  hostDirectives: [UnfoldRowDirective],
})
export class FieldMappingRowComponent {
  readonly setting = model.required<PlatformCrmFieldSetting>();
  /** Since it was last saved or sent. */
  readonly isChanged = input(false);
  readonly sync = output();

  /** Changes wait on the batch board then, whatever the mode of their field. */
  protected readonly isInBatchMode = inject(ZnCrmService).isInBatchMode;
  protected readonly row = inject(UnfoldRowDirective);
  protected readonly nameOfField = nameOfField;
  protected readonly withValue = withValue;

  protected change(change: Partial<PlatformCrmFieldSetting>): void {
    this.setting.update((setting) => ({ ...setting, ...change }));
  }
}
