/*
 * Leads from a list of available field types to one finished setting. Choosing a type resets the
 * option and the properties, which derive from it but stay open to edits, and isComplete tells
 * when enough is filled in. Saving joins the three and compares the result with the list handed in
 * by the opener: a new field closes the dialog, a duplicate only brings up a message and leaves
 * the dialog open. Nothing is stored on the back end here.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatOption } from '@angular/material/core';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatSelect } from '@angular/material/select';
import type { Observable } from 'rxjs';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { LanguageService } from '../../../core/translations/language.service';
import { injectClosing } from '../../../shared/dialogs/dialog-closing';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';
import { CrmService } from '../crm.service';
import type {
  CrmAvailableField,
  CrmFieldOption,
  CrmPropertyMapping,
  PlatformCrmFieldSetting,
} from '../model/crm-fields';
import { DynamicFormPropertiesComponent } from './dynamic-form-properties.component';
import { isSameField, nameOfField, newFieldSetting, withValue } from './field-setting';

/** Chooses another field to send to the CRM. It answers with the field, unless the list has it already. */
@Component({
  selector: 'field-mapping-dialog',
  imports: [
    AwaitedComponent,
    DynamicFormPropertiesComponent,
    FORM_FIELD,
    MatDialogModule,
    MatOption,
    MatSelect,
    TranslatePipe,
  ],
  templateUrl: './field-mapping-dialog.component.html',
  styles: `
    /* The label of the first field reaches above it. */
    .stack {
      padding-block-start: var(--s-2);
    }
  `,
})
export class FieldMappingDialogComponent {
  private readonly languageService = inject(LanguageService);
  private readonly crmService = inject(CrmService);
  /**
   * The settings as they stand on the opener's page, unsaved ones included.
   */
  private readonly fields = inject<readonly PlatformCrmFieldSetting[]>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject<MatDialogRef<FieldMappingDialogComponent, PlatformCrmFieldSetting>>(MatDialogRef);
  private readonly ask = injectAsk();

  protected readonly types = rxResource({ stream: () => this.crmService.getAvailableFields() });
  protected readonly type = signal<CrmAvailableField | null>(null);
  /** Which field of the type, where it has several. */
  protected readonly option = linkedSignal<CrmAvailableField | null, CrmFieldOption | null>({
    source: this.type,
    // Null for whatever type comes, so that an option of the previous type is not joined to the
    // new one.
    computation: () => null,
  });
  /**
   * Starts afresh with each type and takes edits in between. The option is not read here, so
   * choosing one keeps what was filled in.
   */
  protected readonly properties = linkedSignal(() => {
    const type = this.type();
    return type ? newFieldSetting(type).propertiesMapping : [];
  });
  /**
   * A type without options needs none chosen. Mandatory values are judged as trimmed text: 0
   * becomes '0' and counts as filled, while blanks and null do not.
   */
  protected readonly isComplete = computed(() => {
    const type = this.type();
    return (
      type !== null &&
      (!type.fieldOptions?.length || this.option() !== null) &&
      this.properties().every((property) => !this.isMandatory(property) || String(property.value ?? '').trim())
    );
  });
  protected readonly close = injectClosing(() => this.type() !== null);
  protected readonly withValue = withValue;

  /**
   * Emits undefined where the dialog was closed without a field.
   */
  static open(
    dialog: MatDialog,
    fields: readonly PlatformCrmFieldSetting[],
  ): Observable<PlatformCrmFieldSetting | undefined> {
    return dialog
      .open<FieldMappingDialogComponent, readonly PlatformCrmFieldSetting[], PlatformCrmFieldSetting>(
        FieldMappingDialogComponent,
        { data: fields, width: '480px' },
      )
      .afterClosed();
  }

  /** A switch that is off says something, too. */
  protected isMandatory({ key, fieldControlType }: CrmPropertyMapping): boolean {
    // A kind that the form does not draw must stay out of this list: nobody could fill it in, and
    // isComplete would stay false.
    const canBeEmpty = [FieldControlType.FreeTextControl, FieldControlType.SingleSelectControl];
    const description = this.type()?.fieldDescriptions?.find(({ eTranslation }) => eTranslation === key);
    return canBeEmpty.includes(fieldControlType) && (description?.isMandatory ?? false);
  }

  protected save(): void {
    // Needs a chosen type, as isComplete demands. The edited properties replace the initial ones
    // that newFieldSetting brings.
    const field = { ...newFieldSetting(this.type()!, this.option()), propertiesMapping: this.properties() };
    if (!this.fields.some((other) => isSameField(other, field))) {
      this.dialogRef.close(field);
      return;
    }
    const name = this.languageService.translate(nameOfField(field));
    // The name goes in through a function, since replace() would read signs such as $& in a plain
    // string as a pattern.
    void this.ask({
      dialogTitleKey: 'thisFieldAlreadyExists',
      dialogContent: this.languageService.translate('crmChangeFieldInList').replace('#FieldName#', () => name),
      approveButtonTextKey: 'CloseDialogBtn',
      cancelable: false,
    });
  }
}
