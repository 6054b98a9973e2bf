import { inject, Service } from '@angular/core';
import { filter, firstValueFrom, forkJoin, map, of, switchMap, tap, type Observable } from 'rxjs';
import {
  fieldUsesCustomTranslationKey,
  type CategoryField,
  type CategoryFieldUserType,
} from '../../../core/category-fields/category-field';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import { CategoryFieldTypeTranslationKeys } from '../../../core/category-fields/category-field-type-translation-keys';
import { type CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { ZnCategoryFieldsService } from '../../../core/category-fields/zn-category-fields.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { ArrayHelper } from '../../../core/helpers/array-helper';
import { orElse } from '../../../core/helpers/or-else';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { SavedWhole } from '../../../core/saving/saved-whole';
import { CONST_NO_TRANSLATION, LanguageService } from '../../../core/translations/language.service';
import { TranslationKeyId } from '../../../core/translations/translation-key-id';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { type FieldTranslation, namesOver } from '../../../shared/dialogs/field-translation';
import { arrangeFields, fieldsIn, newField, type AttributeSection } from './attribute-sections';

/** How a field applies to a user type, with the names that usage events give it. */
const uses = { isInRegistration: 'In Registration', isInProfile: 'In Profile', isMandatory: 'Mandatory' } as const;

export type FieldUse = keyof typeof uses;

/** Stores the names of a field, which were `known` before, and of a question its kind. Answers whether that worked. */
export type SaveNames = (
  names: readonly FieldTranslation[],
  kind?: CategoryFieldType,
  known?: readonly FieldTranslation[],
) => Promise<boolean>;

export interface FieldNaming {
  save: SaveNames;
  /** For when nobody tries again. */
  end?: () => Promise<void>;
}

/** Names of the sections in usage events. */
const movedIn: Partial<Record<CategoryFieldSectionType, string>> = {
  [CategoryFieldSectionType.MajorFieldsSection]: 'Development test Education',
  [CategoryFieldSectionType.EducationFieldsSection]: 'Other education',
};

/** The fields of member profiles, for those who arrange them. Each change shows and is saved at once. */
@Service()
export class ProfileAttributesService {
  private readonly categoryFieldsService = inject(ZnCategoryFieldsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly saved = new SavedWhole<readonly CategoryField[]>(() =>
    this.categoryFieldsService.getCategoryFieldExtendeds(),
  );
  /** One choice of a control is decided after the other: the last one stays. */
  private lastCheck = Promise.resolve<boolean | null>(false);

  /** Nothing until they are loaded. */
  readonly fields = this.saved.value;

  load(): Observable<readonly CategoryField[]> {
    return this.saved.load();
  }

  nameOf(field: CategoryField): string {
    if (!fieldUsesCustomTranslationKey(field)) {
      return this.languageService.translate(CategoryFieldTypeTranslationKeys.get(field.eCategoryFieldType));
    }
    const nameIn = (id: number) =>
      field.categoryFieldTranslations.find(({ sharedLanguageId }) => sharedLanguageId === id)?.value;
    const { currentLanguage, defaultSharedLanguageId } = this.languageService;
    return nameIn(currentLanguage()) ?? nameIn(defaultSharedLanguageId()) ?? CONST_NO_TRANSLATION;
  }

  /** Number of the platform's text whose translations a field is named by, or takes over as its first own names. */
  textIdOf({ eCategoryFieldType, categoryFieldTranslations: names }: CategoryField): string | null {
    const id = CategoryFieldTypeTranslationKeys.get(eCategoryFieldType);
    const hasOwnNames = fieldUsesCustomTranslationKey({ eCategoryFieldType }) && names.length > 0;
    return hasOwnNames || !id ? null : String(id);
  }

  /**
   * Stores a new field. Where that fails, the field may be there without its names: the next try completes that one, and
   * the end takes it away.
   */
  creation(section: AttributeSection): Required<FieldNaming> {
    let begunId = 0;
    let lastTry = Promise.resolve(true);
    const create: SaveNames = async (names, kind) => {
      const fields = await this.saved.refresh(this.readBeforeSaving(this.saved.load()));
      if (!fields) {
        return false;
      }
      const begun = fields.find(({ id }) => id === begunId);
      const field = newField(section, fields, names, kind);
      const stored$ = begun ? this.send({ ...field, id: begun.id }) : this.insert(field);
      const created = await firstValueFrom(
        stored$.pipe(
          tap(({ id }) => (begunId = id)),
          switchMap(({ id }) => this.complete({ ...field, id }, begun)),
          orElse(null),
        ),
      );
      await this.saved.refresh();
      if (created) {
        this.tell('createdMessage', this.nameOf(created));
        // The blank belongs to the name under which the event is counted.
        this.log('create ', { target: `Field added id: ${created.id}`, type: `Section number: ${section.type}` });
      }
      return created !== null;
    };
    return {
      save: (names, kind) => (lastTry = create(names, kind)),
      end: async () => {
        if (!(await lastTry) && begunId) {
          await this.delete(begunId);
        }
      },
    };
  }

  /** Answers whether the names were stored. A question can change its kind with them. */
  async rename(
    field: CategoryField,
    names: readonly FieldTranslation[],
    kind?: CategoryFieldType,
    known?: readonly FieldTranslation[],
  ): Promise<boolean> {
    this.log('edit', { target: `Field id: ${field.id}` });
    if (!fieldUsesCustomTranslationKey(field)) {
      const id = CategoryFieldTypeTranslationKeys.get(field.eCategoryFieldType);
      const isSaved =
        !!id && (await firstValueFrom(this.languageService.replaceTranslations(TranslationKeyId[id], names, known)));
      if (isSaved) {
        this.tell();
      }
      return isSaved;
    }
    // Others name the same field: only what was changed here is put into what is stored by now.
    const newKind = kind === field.eCategoryFieldType ? undefined : kind;
    const renamed = ({ categoryFieldTranslations: stored }: CategoryField) =>
      namesOver(stored, field.categoryFieldTranslations, names).map((name) => ({
        ...name,
        id: stored.find(({ sharedLanguageId }) => sharedLanguageId === name.sharedLanguageId)?.id ?? 0,
        categoryFieldId: field.id,
      }));
    return this.change(
      field.id,
      (stored) => ({
        eCategoryFieldType: newKind ?? stored.eCategoryFieldType,
        categoryFieldTranslations: renamed(stored),
      }),
      (changed) =>
        this.send(changed).pipe(
          switchMap(({ id }) =>
            this.categoryFieldsService.replaceCategoryFieldTranslationsByCategoryFieldId(
              id,
              changed.categoryFieldTranslations,
            ),
          ),
        ),
    );
  }

  /** Answers whether the field is locked to it. Reports count the change all the same. */
  async changeControl(field: CategoryField, eFieldControlType: FieldControlType): Promise<boolean> {
    const languages = field.categoryFieldTranslations.map(({ sharedLanguageId }) => sharedLanguageId);
    this.log('type_edit', { type: `Field id: ${field.id}`, status: `Changes in:${languages.join()}` });
    this.lastCheck = this.lastCheck.then(() => this.isLockedTo(field, eFieldControlType));
    const isLocked = await this.lastCheck;
    if (isLocked === false) {
      void this.change(field.id, () => ({ eFieldControlType }));
    }
    return isLocked === true;
  }

  /** Free text does not fit a list, nor the other way round, once members have filled it in. */
  private async isLockedTo(field: CategoryField, control: FieldControlType): Promise<boolean | null> {
    const isText = (type: FieldControlType) => type === FieldControlType.FreeTextControl;
    return isText(field.eFieldControlType) === isText(control)
      ? false
      : firstValueFrom(
          this.readBeforeSaving(this.categoryFieldsService.isCategoryChangeByUser(field.id)).pipe(orElse(null)),
        );
  }

  defineClass({ id }: CategoryField, isDefinesClass: boolean): void {
    this.log('class_toggle', {
      target: `Field id: ${id}`,
      status: `Changed from ${!isDefinesClass} to ${isDefinesClass}`,
    });
    void this.change(id, () => ({ isDefinesClass }));
  }

  toggleAlphabetically({ id, showAlphabetically }: CategoryField): void {
    void this.change(
      id,
      () => ({ showAlphabetically: !showAlphabetically }),
      // The back end may have nothing to say to it.
      (field) => this.categoryFieldsService.updateCategoryField(field).pipe(map(() => field)),
    );
  }

  /** What registration does not ask for cannot be mandatory there. */
  use(field: CategoryField, userTypeId: number, use: FieldUse, isOn: boolean): void {
    this.log('toggle', {
      target: `Field id: ${field.id}`,
      type: uses[use],
      status: `Changed from ${!isOn} to ${isOn}`,
    });
    const isOfType = (row: CategoryFieldUserType) => row.userTypeId === userTypeId;
    const turn = (row: CategoryFieldUserType) => {
      const turned = { ...row, [use]: isOn };
      return { ...turned, isMandatory: turned.isMandatory && turned.isInRegistration };
    };
    void this.change(
      field.id,
      ({ categoryFieldUserTypes: rows }) => ({
        categoryFieldUserTypes: rows.map((row) => (isOfType(row) ? turn(row) : row)),
      }),
      ({ categoryFieldUserTypes: rows }) =>
        this.categoryFieldsService.updateCategoryFieldUserType(rows.find(isOfType)!),
    );
  }

  /** The fields of a section in a new order. */
  async arrange(section: AttributeSection, ids: readonly number[], movedId: number): Promise<void> {
    const isSaved = await this.saved.change(
      (fields) => {
        const ordered = ArrayHelper.inOrder(fieldsIn(section, fields), ids, ({ id }) => id);
        const arranged = arrangeFields(section, ordered);
        return fields.map((field) => arranged.find(({ id }) => id === field.id) ?? field);
      },
      (fields) => this.categoryFieldsService.updateCategoryFields(fieldsIn(section, fields)),
    );
    if (isSaved) {
      this.tell();
      this.log('move', { target: movedIn[section.type] ?? 'Other fields', type: `Field id: ${movedId}` });
    }
  }

  async remove(field: CategoryField): Promise<void> {
    if (await this.delete(field.id)) {
      this.tell('removedMessage', this.nameOf(field));
      this.log('delete', { target: `Field id: ${field.id}` });
    }
  }

  private delete(fieldId: number): Promise<boolean> {
    return this.saved.change(
      (fields) => fields.filter(({ id }) => id !== fieldId),
      // Somebody else may have been faster.
      () =>
        this.saved.saved()?.some(({ id }) => id === fieldId)
          ? this.categoryFieldsService.deleteCategoryField(fieldId)
          : of(true),
    );
  }

  private insert(field: CategoryField): Observable<CategoryField> {
    return this.categoryFieldsService.insertCategoryField(field).pipe(filter((stored) => stored !== null));
  }

  /** Stores what belongs to a new field, as far as it is not there. */
  private complete(field: CategoryField, begun?: CategoryField): Observable<CategoryField> {
    const own = <T extends object>(rows: readonly T[]) => rows.map((row) => ({ ...row, categoryFieldId: field.id }));
    return forkJoin([
      this.categoryFieldsService.replaceCategoryFieldTranslationsByCategoryFieldId(
        field.id,
        own(field.categoryFieldTranslations),
      ),
      begun?.categoryFieldUserTypes.length
        ? of(null)
        : this.categoryFieldsService.insertCategoryFieldUserTypes(own(field.categoryFieldUserTypes)),
    ]).pipe(map(() => field));
  }

  private send(field: CategoryField): Observable<CategoryField> {
    return this.categoryFieldsService.updateCategoryField(field).pipe(filter((stored) => stored !== null));
  }

  private async change(
    id: number,
    changesOf: (field: CategoryField) => Partial<CategoryField>,
    save = (field: CategoryField): Observable<unknown> => this.send(field),
  ): Promise<boolean> {
    const isSaved = await this.saved.change(
      (fields) => fields.map((field) => (field.id === id ? { ...field, ...changesOf(field) } : field)),
      (fields) =>
        this.readBeforeSaving(of(fields.find((entry) => entry.id === id))).pipe(
          switchMap((field) => save(field)),
          filter(Boolean),
        ),
    );
    if (isSaved) {
      this.tell();
    }
    return isSaved;
  }

  private log(event: string, fields: Record<string, string>): void {
    this.eventLogService.log('adminend', `profile_attributes_${event}`, fields);
  }

  private tell(key = 'updateSuccessful', name = ''): void {
    this.notices.tell(name ? this.languageService.mapTranslateParameter(key, name) : key);
  }
}
