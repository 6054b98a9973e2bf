import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ApiServerType } from '../gateway/api-server-type';
import { ZnApiService } from '../gateway/zn-api.service';
import { withLists } from '../helpers/with-lists';
import type { UserType } from '../settings/user-type';
import { CONST_NO_TRANSLATION, LanguageService } from '../translations/language.service';
import type { CategoryField, CategoryFieldTranslation, CategoryFieldUserType } from './category-field';
import { CategoryFieldType } from './category-field-type';
import { CategoryFieldsForSelect, type CategoryFieldForSelect } from './category-fields-for-select';
import { RecordEndpoint } from './record-endpoint';

/** The fields of member profiles, which administrators define. Members' own values belong to the profile. */
@Service()
export class ZnCategoryFieldsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  private readonly fields = new RecordEndpoint<CategoryField>(this.znApiService, '/CategoryFields');
  readonly insertCategoryField = this.fields.insert;
  readonly updateCategoryField = this.fields.update;
  readonly updateCategoryFields = this.fields.updateAll;
  readonly deleteCategoryField = this.fields.delete;

  private readonly extendeds = new RecordEndpoint<CategoryField>(this.znApiService, '/CategoryFieldExtendeds');
  /** Whole, also where the back end leaves lists out. */
  readonly getCategoryFieldExtendeds = (): Observable<CategoryField[]> =>
    this.extendeds
      .getAll()
      .pipe(
        map((fields) =>
          fields.map((field) =>
            withLists(field, 'categoryFieldItems', 'categoryFieldUserTypes', 'categoryFieldTranslations'),
          ),
        ),
      );

  private readonly userTypes = new RecordEndpoint<CategoryFieldUserType>(this.znApiService, '/CategoryFieldUserTypes');
  readonly insertCategoryFieldUserTypes = this.userTypes.insertAll;
  readonly updateCategoryFieldUserType = this.userTypes.update;

  /** What a field of the question section can be. */
  readonly additionalQuestionFieldSubTypesForSelect = [
    { id: CategoryFieldType.CustomField, title: this.languageService.translate('None') },
    { id: CategoryFieldType.AdditionalPhone, title: this.languageService.translate('AdditionalPhone') },
    { id: CategoryFieldType.AdditionalEmail, title: this.languageService.translate('AdditionalEmail') },
  ];

  /** The fields as a member sees them. */
  getCategoryFieldForSelectCollection(userId?: number | null): Observable<CategoryFieldsForSelect> {
    return this.znApiService
      .get<CategoryFieldForSelect[] | null>(`/CategoryFields/ForSelect${userId ? `?userId=${userId}` : ''}`)
      .pipe(
        map((fields) => (fields ?? []).map((field) => withLists(field, 'categoryFieldItemsForSelect'))),
        map((fields) => new CategoryFieldsForSelect(fields)),
      );
  }

  /** Whether members have already filled in the field. */
  isCategoryChangeByUser(fieldId: number): Observable<boolean> {
    return this.znApiService
      .get<boolean | null>(`/CategoryFields/is-category-change?categoryFieldId=${fieldId}`)
      .pipe(map((isChanged) => isChanged ?? true));
  }

  /** The field's labels become exactly these. */
  replaceCategoryFieldTranslationsByCategoryFieldId(
    fieldId: number,
    labels: readonly CategoryFieldTranslation[],
  ): Observable<CategoryFieldTranslation[]> {
    return this.znApiService
      .post<unknown>(`/CategoryFieldTranslations/ReplaceByCategoryFieldId/${fieldId}`, labels)
      .pipe(map((stored) => (Array.isArray(stored) ? (stored as CategoryFieldTranslation[]) : [...labels])));
  }

  getUserTypesSelectOptions(): Observable<{ id: number; title: string }[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(
      map((types) =>
        (types ?? []).map(({ id, eTranslationId }) => ({
          id,
          title: this.languageService.translate(eTranslationId),
        })),
      ),
    );
  }

  getUserTypesByActionSelectOptions(kind: number): Observable<{ id: number; title: string }[]> {
    return this.znApiService.get<UserType[] | null>(`/UserTypes/GetByAction/${kind}`).pipe(
      map((types) =>
        (types ?? []).map(({ id, translationKey }) => ({
          id,
          title: this.languageService.translate(translationKey),
        })),
      ),
    );
  }

  /** An empty list of options to fill in. The options of the company field are the approved companies. */
  downloadTemplateFile(fieldId: number, fieldType: CategoryFieldType): Observable<Blob> {
    return this.znApiService.downloadFile(
      fieldType === CategoryFieldType.CompanyField
        ? '/Companies/Download/1/true'
        : `/CategoryFields/${fieldId}/Template`,
    );
  }

  downloadListFile(fieldId: number, fieldType: CategoryFieldType): Observable<Blob> {
    return this.znApiService.downloadFile(
      fieldType === CategoryFieldType.CompanyField ? '/Companies/Download/1' : `/CategoryFields/${fieldId}/Download`,
      ApiServerType.backgroundServerUrl,
    );
  }

  /** The list replaces the options or is added to them. */
  uploadListFile(fieldId: number, fieldType: CategoryFieldType, replace: boolean, file: File): Observable<unknown> {
    return fieldType === CategoryFieldType.CompanyField
      ? this.znApiService.uploadFile(`/Companies/Upload/${replace}`, file, ApiServerType.backgroundServerUrl)
      : this.znApiService.uploadFile(`/CategoryFields/Upload/${fieldId}/${replace}`, file);
  }

  getCategoryFieldTranslationValueForSelectedLanguage(
    labels: readonly Pick<CategoryFieldTranslation, 'sharedLanguageId' | 'value'>[] | null | undefined,
  ): string {
    const labelIn = (id: number) => labels?.find(({ sharedLanguageId }) => sharedLanguageId === id)?.value;
    const { currentLanguage, defaultSharedLanguageId } = this.languageService;
    return labelIn(currentLanguage()) ?? labelIn(defaultSharedLanguageId()) ?? CONST_NO_TRANSLATION;
  }
}
