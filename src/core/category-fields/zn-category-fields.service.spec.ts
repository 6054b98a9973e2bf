import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import type { CategoryField } from './category-field';
import { CategoryFieldType } from './category-field-type';
import { CategoryFieldsForSelect, type CategoryFieldForSelect } from './category-fields-for-select';
import { ZnCategoryFieldsService } from './zn-category-fields.service';

describe('ZnCategoryFieldsService', () => {
  const request = vi.fn<(...request: unknown[]) => Observable<unknown>>();
  const api = Object.fromEntries(
    ['get', 'post', 'delete', 'downloadFile', 'uploadFile'].map((name) => [name, request]),
  );

  beforeEach(() => {
    request.mockReset().mockReturnValue(of([]));
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: api },
        {
          provide: LanguageService,
          useValue: { translate: (key: string) => key, currentLanguage: () => 2, defaultSharedLanguageId: () => 1 },
        },
      ],
    });
  });

  it('answers something for an empty answer', async () => {
    const service = TestBed.inject(ZnCategoryFieldsService);
    expect(await firstValueFrom(service.insertCategoryField({ id: 0 } as CategoryField))).toBeNull();
    expect(request).toHaveBeenLastCalledWith('/CategoryFields', [{ id: 0 }]);
    request.mockReturnValue(of(null));
    expect(await firstValueFrom(service.isCategoryChangeByUser(7))).toBe(true);
    expect((await firstValueFrom(service.getCategoryFieldForSelectCollection(0))).otherFields).toEqual([]);
    expect(request).toHaveBeenLastCalledWith('/CategoryFields/ForSelect');
  });

  it.each([
    ['the language on show', [1, 2], 'in 2'],
    ['the default language', [3, 1], 'in 1'],
    ['no language that counts', [3], 'NO_TRANSLATION'],
  ])('names a field in %s', (_, ids, name) => {
    const labels = ids.map((sharedLanguageId) => ({ sharedLanguageId, value: `in ${sharedLanguageId}` }));
    const service = TestBed.inject(ZnCategoryFieldsService);
    expect(service.getCategoryFieldTranslationValueForSelectedLanguage(labels)).toBe(name);
  });

  it('takes the options of the company field from the companies', () => {
    const service = TestBed.inject(ZnCategoryFieldsService);
    const { CompanyField, CustomField } = CategoryFieldType;
    const file = new File([], 'a.csv');
    service.downloadTemplateFile(7, CompanyField);
    service.downloadListFile(7, CompanyField);
    service.uploadListFile(7, CompanyField, true, file);
    service.downloadTemplateFile(7, CustomField);
    service.downloadListFile(7, CustomField);
    service.uploadListFile(7, CustomField, false, file);
    expect(request.mock.calls).toEqual([
      ['/Companies/Download/1/true'],
      ['/Companies/Download/1', 1],
      ['/Companies/Upload/true', file, 1],
      ['/CategoryFields/7/Template'],
      ['/CategoryFields/7/Download', 1],
      ['/CategoryFields/Upload/7/false', file],
    ]);
  });

  it('finds the first field of a kind by its place', () => {
    const field = (id: number, order: number) =>
      ({ id, order, categoryFieldType: CategoryFieldType.JobTitleField }) as CategoryFieldForSelect;
    expect(new CategoryFieldsForSelect([field(1, 3), field(2, 1)]).jobTitleField?.id).toBe(2);
  });
});
