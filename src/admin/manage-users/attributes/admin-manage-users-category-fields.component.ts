/*
 * Shows the profile and registration fields by section and turns the choices in a field's menu
 * into actions. Naming a field and creating one share a dialog: `name` puts the target and its way
 * of saving into a signal, and `saveName` later calls whatever was put there. Loading and changes
 * to fields go through ProfileAttributesService, while downloads and uploads of options go to a
 * child component.
 */
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import type { CategoryField } from '../../../core/category-fields/category-field';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { ZnCategoryFieldsService } from '../../../core/category-fields/zn-category-fields.service';
import { orElse } from '../../../core/helpers/or-else';
import { LanguageService } from '../../../core/translations/language.service';
import type { FieldTranslationSubmit } from '../../../shared/dialogs/field-translation';
import { FieldTranslationDialogComponent } from '../../../shared/dialogs/field-translation-dialog.component';
import { injectAsk } from '../../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';
import { type AttributeSection, attributeSections } from './attribute-sections';
import { CategoryFieldOptionsComponent } from './category-field-options.component';
import { CategoryFieldsEditableListComponent, type FieldMenuKey } from './category-fields-editable-list.component';
import { type FieldNaming, ProfileAttributesService } from './profile-attributes.service';

/** What the community asks its members: the fields of registration and profile, section by section. */
@Component({
  selector: 'admin-manage-users-category-fields',
  imports: [
    CategoryFieldOptionsComponent,
    CategoryFieldsEditableListComponent,
    FieldTranslationDialogComponent,
    LoadFailureComponent,
    TranslatePipe,
  ],
  templateUrl: './admin-manage-users-category-fields.component.html',
  styles: `
    thead .mid {
      white-space: normal;
    }
  `,
  host: { class: 'stack' },
})
export class AdminManageUsersCategoryFieldsComponent {
  private readonly categoryFieldsService = inject(ZnCategoryFieldsService);
  private readonly languageService = inject(LanguageService);
  private readonly ask = injectAsk();
  protected readonly attributes = inject(ProfileAttributesService);

  protected readonly sections = attributeSections;
  protected readonly stored = rxResource({ stream: () => this.attributes.load() });
  protected readonly userTypes = toSignal(this.categoryFieldsService.getUserTypesSelectOptions().pipe(orElse([])), {
    initialValue: [],
  });
  /**
   * Starts with the first user type and can be set to another one. It falls back to the first when
   * the list of types changes, and is -1 while there are none.
   */
  protected readonly userTypeId = linkedSignal(() => this.userTypes()[0]?.id ?? -1);
  /**
   * Required, so reading it before the view exists throws. Here it is read only when a menu action
   * runs.
   */
  private readonly options = viewChild.required(CategoryFieldOptionsComponent);

  /** The field whose names are on show; without one a new field of the section gets its names. */
  protected readonly named = signal<({ section: AttributeSection; field?: CategoryField } & FieldNaming) | null>(null);
  protected readonly isNaming = signal(false);
  protected readonly customField = CategoryFieldType.CustomField;
  /**
   * Only a new or existing field in the question section offers kinds to choose from. Elsewhere,
   * and before anything is named, this is null.
   */
  protected readonly questionKinds = computed(() =>
    this.named()?.section.type === CategoryFieldSectionType.QuestionFieldsSection
      ? this.categoryFieldsService.additionalQuestionFieldSubTypesForSelect
      : null,
  );

  protected name(section: AttributeSection, field?: CategoryField): void {
    // Both branches supply a `save`, so the dialog need not know whether it renames or creates.
    // For a new field, `creation` provides it.
    this.named.set(
      field
        ? { section, field, save: (names, kind, known) => this.attributes.rename(field, names, kind, known) }
        : { section, ...this.attributes.creation(section) },
    );
    this.isNaming.set(true);
  }

  /**
   * An arrow function in a field, so `this` stays bound when the function itself is handed on. It
   * relies on `name` having been called before, as `named` is null until then.
   */
  protected readonly saveName = ({ translations, known, selection }: FieldTranslationSubmit): Promise<boolean> =>
    this.named()!.save(translations, selection as CategoryFieldType | undefined, known);

  protected act(key: string, field: CategoryField, section: AttributeSection): void {
    // The record must have an entry for every FieldMenuKey, so a key added to that type does not
    // compile until it has an action here.
    const actions: Record<FieldMenuKey, () => void> = {
      editField: () => this.name(section, field),
      downloadTemplate: () => this.options().download(field, true),
      downloadList: () => this.options().download(field, false),
      uploadList: () => this.options().upload(field),
      showListAlphabetically: () => this.attributes.toggleAlphabetically(field),
      delete: () => void this.remove(field),
    };
    // The key arrives as a plain string and the cast checks nothing at run time. A key without an
    // entry would throw here.
    actions[key as FieldMenuKey]();
  }

  private async remove(field: CategoryField): Promise<void> {
    // The name is put in by a function because a replacement string gives signs such as $& a
    // special meaning. A field called "A$&B" thus appears exactly so in the question.
    const isSure = await this.ask({
      dialogTitleKey: 'CategoryFieldsDialogTitleDeleteField',
      dialogContent: this.languageService
        .translate('CategoryFieldsDialogTextDeleteField')
        .replace('#FieldName#', () => this.attributes.nameOf(field)),
      approveButtonTextKey: 'CategoryFieldsBtnDelete',
      isWarning: true,
    });
    if (isSure) {
      void this.attributes.remove(field);
    }
  }
}
