import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { provideRouter } from '@angular/router';
import type { CategoryField, CategoryFieldUserType } from '../../../core/category-fields/category-field';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { arrangeFields, attributeSections, newField } from './attribute-sections';
import { ProfileAttributesService } from './profile-attributes.service';

const [majors, education, others, questions] = attributeSections;
const names = [{ id: 0, sharedLanguageId: 1, value: 'House' }];

describe('the attributes of profiles', () => {
  const notify = vi.fn<(message: string) => void>();
  const told = (count: number) => eventually(() => expect(notify).toHaveBeenCalledTimes(count));
  let service: ProfileAttributesService;
  const use = () => service.fields()![0]!.categoryFieldUserTypes[0]!;

  beforeEach(() => {
    notify.mockReset();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: MatSnackBar, useValue: { open: notify } }],
    });
    service = TestBed.inject(ProfileAttributesService);
    service.load().subscribe();
    answer('/CategoryFieldExtendeds', []);
  });

  const create = async () => {
    const created = service.create(others!, names);
    const [sent] = answer('/CategoryFields', [{ id: 20 }]).request.body as CategoryField[];
    answer('/CategoryFieldTranslations/ReplaceByCategoryFieldId/20', names);
    const rows = requestTo('/CategoryFieldUserTypes');
    const stored = (rows.request.body as CategoryFieldUserType[]).map((row, index) => ({ ...row, id: 70 + index }));
    rows.flush({ content: { isSuccess: true, data: stored, errors: [] } });
    expect(notify).not.toHaveBeenCalled();
    expect(await created).toBe(true);
    await told(1);
    return sent!;
  };

  it('shows a new one once all of it is stored, and saves its switches under their own ids', async () => {
    const sent = await create();
    expect([sent.order, sent.isDefinesClass, sent.categoryFieldUserTypes.length]).toEqual([1, true, 10]);
    expect(use()).toMatchObject({ id: 70, categoryFieldId: 20 });

    service.use(service.fields()![0]!, 1, 'isMandatory', true);
    await eventually(() => answer('/CategoryFieldUserTypes/70', {}));
    await told(2);
    // Nobody has to answer what is not asked. The refused change goes back as a whole.
    service.use(service.fields()![0]!, 1, 'isInRegistration', false);
    expect(use()).toMatchObject({ isInRegistration: false, isMandatory: false });
    await eventually(() => requestTo('/CategoryFieldUserTypes/70').flush(null, { status: 500, statusText: '' }));
    await eventually(() => expect(use()).toMatchObject({ isInRegistration: true, isMandatory: true }));
  });

  it('asks about the answers of members only where free text and lists would meet', async () => {
    await create();
    const field = service.fields()![0]!;
    expect(await service.isLockedTo(field, FieldControlType.MultiSelectControl)).toBe(false);
    const isLocked = service.isLockedTo(field, FieldControlType.FreeTextControl);
    answer('/CategoryFields/is-category-change?categoryFieldId=20', true);
    expect(await isLocked).toBe(true);
  });

  it('names a built-in one by the text of the platform alone', async () => {
    const field = { ...newField(majors!, [], []), id: 4, eCategoryFieldType: CategoryFieldType.IndustryField };
    void service.rename(field, names);
    const http = TestBed.inject(HttpTestingController);
    await eventually(() => http.expectOne(({ url }) => url.endsWith('/Translation/edit')));
    http.expectNone(({ url }) => url.includes('/CategoryField'));
  });
});

it('numbers the attributes of a section and makes what does not belong there fit', () => {
  const field = (eFieldControlType: FieldControlType, isDefinesClass: boolean | null) => ({
    ...newField(majors!, [], []),
    order: 7,
    eFieldControlType,
    isDefinesClass,
  });
  const fields = [field(FieldControlType.FreeTextControl, null), field(FieldControlType.MultiSelectControl, true)];
  const arranged = (section: typeof majors) =>
    arrangeFields(section!, fields).map((entry) => [entry.order, entry.eFieldControlType, entry.isDefinesClass]);
  const { FreeTextControl, SingleSelectControl, MultiSelectControl } = FieldControlType;
  expect(arranged(majors)).toEqual([
    [1, SingleSelectControl, false],
    [2, MultiSelectControl, true],
  ]);
  expect(arranged(education)[0]).toEqual([1, FreeTextControl, null]);
  expect(arranged(questions)[1]).toEqual([2, FreeTextControl, null]);
});
