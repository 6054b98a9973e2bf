/*
 * Turns the stored fields of one section into table rows and passes what is done in them to
 * ProfileAttributesService. The rows are computed from the service's fields, the section and the
 * chosen user type, so any change to one of these redraws them and nothing is copied into local
 * state. Dragging goes through move(), which warns about a control that the section does not allow
 * before the new order is saved. Choosing a control goes through chooseControl(), which asks first
 * and explains a refusal. Menu clicks are left to the parent, through an output.
 */
import { CdkDrag, CdkDragPreview, CdkDropList, moveItemInArray } from '@angular/cdk/drag-drop';
import { Component, computed, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import type { CategoryField, CategoryFieldUserType } from '../../../core/category-fields/category-field';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType, FieldControlTypeNames } from '../../../core/category-fields/field-control-type';
import { LanguageService } from '../../../core/translations/language.service';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { CustomMenuItemType, type CustomMoreMenuItem } from '../../../shared/menus/custom-more-menu-item';
import { CustomMoreMenuComponent } from '../../../shared/menus/custom-more-menu.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { RowGripComponent } from '../../../shared/tables/row-grip.component';
import { type AttributeSection, fieldsIn, hasValidFieldControl } from './attribute-sections';
import { type FieldUse, ProfileAttributesService } from './profile-attributes.service';

/** What the menu of a field can do. */
export type FieldMenuKey =
  'editField' | 'downloadTemplate' | 'downloadList' | 'uploadList' | 'delete' | 'showListAlphabetically';

/** The fields of a section as rows of the table, to arrange and to switch on and off for one user type. */
@Component({
  selector: 'tbody[category-fields-editable-list]',
  imports: [
    CdkDrag,
    CdkDragPreview,
    CustomMoreMenuComponent,
    MatIcon,
    RowGripComponent,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './category-fields-editable-list.component.html',
  styleUrl: './category-fields-editable-list.component.scss',
  hostDirectives: [CdkDropList],
})
export class CategoryFieldsEditableListComponent {
  private readonly languageService = inject(LanguageService);
  private readonly ask = injectAsk();
  protected readonly attributes = inject(ProfileAttributesService);

  readonly section = input.required<AttributeSection>();
  /** Whose switches show. */
  readonly userTypeId = input.required<number>();
  readonly add = output();
  readonly menuItemClick = output<{ key: string; field: CategoryField }>();

  protected readonly controlNames = FieldControlTypeNames;
  protected readonly uses: readonly { key: FieldUse; labelKey: string }[] = [
    { key: 'isInRegistration', labelKey: 'CategoryFieldsTableHeaderInRegistration' },
    { key: 'isInProfile', labelKey: 'CategoryFieldsTableHeaderInProfile' },
    { key: 'isMandatory', labelKey: 'CategoryFieldsTableHeaderMandatory' },
  ];
  /**
   * Sorted by their order. Empty until the service has loaded, so the table starts without rows.
   */
  private readonly fields = computed(() => fieldsIn(this.section(), this.attributes.fields() ?? []));
  /**
   * The controls on offer are those of the section plus the field's own, without duplicates. A
   * free text field in a section for single and multi select gets three choices; in a section
   * without controls a field gets only the one it has.
   */
  protected readonly rows = computed(() =>
    this.fields().map((field) => {
      // Undefined where the field has no entry for this user type; fixedUses() then treats it as
      // not asked for in registration.
      const use = field.categoryFieldUserTypes.find(({ userTypeId }) => userTypeId === this.userTypeId());
      return {
        field,
        use,
        name: this.attributes.nameOf(field),
        controls: [...new Set([...(this.section().controls ?? []), field.eFieldControlType])],
        fixed: fixedUses(field, use),
        menu: this.menuOf(field),
      };
    }),
  );

  /**
   * The drop list sits on this same element as a host directive that exposes no inputs or outputs
   * to templates, so it is set up here. takeUntilDestroyed() without an argument also needs the
   * injection context of the constructor.
   */
  constructor() {
    const list = inject<CdkDropList>(CdkDropList, { self: true });
    list.lockAxis = 'y';
    list.dropped
      .pipe(takeUntilDestroyed())
      .subscribe(({ previousIndex, currentIndex }) => this.move(previousIndex, currentIndex));
  }

  protected move(from: number, to: number): void {
    // A copy, because moveItemInArray changes the array it is given and the computed value must
    // stay as it is.
    const fields = [...this.fields()];
    const moved = fields[from]!;
    // Dropping a row where it was, or at an index without a field, saves nothing.
    if (from === to || !fields[to]) {
      return;
    }
    // Moving from 0 to 2 turns a, b, c into b, c, a. The moved field was looked up before this,
    // while its old index still held.
    moveItemInArray(fields, from, to);
    // Checks the whole section, not just the moved row, since arrange() replaces the control of
    // every field that does not fit. The dialog names the first one found and does not hold up the
    // saving.
    const misfit = fields.find((field) => !hasValidFieldControl(this.section(), field));
    if (misfit) {
      this.tellReplacement(misfit.eFieldControlType);
    }
    const ids = fields.map(({ id }) => id);
    void this.attributes.arrange(this.section(), ids, moved.id);
  }

  /** The field shows the control in force until another one is. */
  protected async chooseControl(field: CategoryField, select: HTMLSelectElement): Promise<void> {
    const control = Number(select.value) as FieldControlType;
    // The choice has to be read before this line puts the old control back. The select then stays
    // right if the question is declined or the change is refused.
    select.value = String(field.eFieldControlType);
    const isSure = await this.ask({
      dialogTitleKey: 'pleaseNote',
      dialogContentKey: 'ChangeProfileAttributeTypeDialogContent',
      approveButtonTextKey: 'approve',
    });
    // changeControl() answers true only when the field is locked, which can happen only between
    // free text and a list. The field's current control is therefore enough to pick one of the two
    // messages.
    if (isSure && (await this.attributes.changeControl(field, control))) {
      void this.ask({
        dialogContentKey:
          field.eFieldControlType === FieldControlType.FreeTextControl
            ? 'CannotChangedFromFreeTextToSingleMultiSelect'
            : 'CannotChangedFromSingleMultiToFreeTextSelect',
        approveButtonTextKey: 'ok',
        cancelable: false,
      });
    }
  }

  /**
   * Needs a section with controls. Only there can hasValidFieldControl() find a misfit, so the
   * first control exists.
   */
  private tellReplacement(control: FieldControlType): void {
    const nameOf = (type: FieldControlType) => this.languageService.translate(FieldControlTypeNames.get(type));
    // The names are inserted through functions because replace() would give a special meaning to a
    // $ in a plain replacement string.
    void this.ask({
      dialogTitleKey: 'CategoryFieldsDialogTitleInvalidFieldType',
      dialogContent: this.languageService
        .translate('CategoryFieldsDialogTextInvalidFieldType')
        .replace('#InvalidFieldControlName#', () => nameOf(control))
        .replace('#DefaultFieldControlName#', () => nameOf(this.section().controls![0]!)),
      approveButtonTextKey: 'ok',
      cancelable: false,
    });
  }

  private menuOf({ eFieldControlType, showAlphabetically }: CategoryField): CustomMoreMenuItem[][] {
    // Free text and calendar fields have no list to download, upload or sort, so those items are
    // hidden.
    const hasOptions =
      eFieldControlType !== FieldControlType.FreeTextControl && eFieldControlType !== FieldControlType.CalendarControl;
    const item = (key: FieldMenuKey, titleKey: string, materialIconName: string, isHidden = false) => ({
      key,
      title: this.languageService.translate(titleKey),
      materialIconName,
      isHidden,
    });
    // Each inner array is one group of the menu. Deleting is offered only in sections with a
    // maximum number of fields, the ones that hold more than built-in fields.
    return [
      [item('editField', 'CategoryFieldsMenuItemEditField', 'edit')],
      [
        item('downloadTemplate', 'CategoryFieldsMenuItemDownloadTemplate', 'file_download', !hasOptions),
        item('downloadList', 'CategoryFieldsMenuItemDownloadCurrentList', 'file_download', !hasOptions),
        item('uploadList', 'CategoryFieldsMenuItemUploadList', 'file_upload', !hasOptions),
      ],
      [
        {
          ...item('showListAlphabetically', 'ShowListAlphabetically', '', !hasOptions),
          type: CustomMenuItemType.Toggle,
          value: showAlphabetically,
        },
      ],
      [item('delete', 'CategoryFieldsMenuItemDelete', 'delete', !this.section().maxFields)],
    ];
  }
}

/** What cannot be switched: the platform itself relies on these fields, and only registration demands answers. */
function fixedUses(field: CategoryField, use: CategoryFieldUserType | undefined): FieldUse[] {
  const isAlwaysInProfile =
    field.eCategoryFieldSectionType === CategoryFieldSectionType.ProfessionalFieldsSection ||
    [CategoryFieldType.UniqueIdField, CategoryFieldType.DateOfBirthField].includes(field.eCategoryFieldType);
  // While registration does not ask for the field, the mandatory switch stays fixed, in line with
  // use() in the service, which clears it together with registration.
  return [
    ...(isAlwaysInProfile ? (['isInProfile'] as const) : []),
    ...(use?.isInRegistration ? [] : (['isMandatory'] as const)),
  ];
}
