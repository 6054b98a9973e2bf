/*
 * Tests ProfileAttributesService against a simulated back end, and arrangeFields on its own. The
 * service saves in a chain of requests, so a test starts a change without awaiting it, answers the
 * requests in the order they come, and only then awaits the result. The helper read() answers the
 * reading of the stored fields that comes before a change. create() and begin() play through a new
 * field that succeeds and one whose names are refused, and later tests build on their results.
 * Notices are counted through a replaced snack bar.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { provideRouter } from '@angular/router';
import type { CategoryField, CategoryFieldUserType } from '../../../core/category-fields/category-field';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { ZnErrorsService } from '../../../core/feedback/zn-errors.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { arrangeFields, attributeSections, newField } from './attribute-sections';
import { ProfileAttributesService } from './profile-attributes.service';

/**
 * Taken by position, so a new order of attributeSections would change what these tests are about.
 */
const [majors, education, others, questions] = attributeSections;
const names = [{ id: 0, sharedLanguageId: 1, value: 'House' }];

describe('the attributes of profiles', () => {
  const notify = vi.fn<(message: string) => void>();
  // Counts from the start of the test, notices raised by helpers such as create() included.
  const told = (count: number) => eventually(() => expect(notify).toHaveBeenCalledTimes(count));
  let service: ProfileAttributesService;
  const use = () => service.fields()![0]!.categoryFieldUserTypes[0]!;

  beforeEach(() => {
    notify.mockReset();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: MatSnackBar, useValue: { open: notify } }],
    });
    service = TestBed.inject(ProfileAttributesService);
    // Answered with an empty list, so that every test in this group starts with loaded fields.
    service.load().subscribe();
    answer('/CategoryFieldExtendeds', []);
  });

  /** Each change begins with what is stored. */
  const read = (fields: readonly CategoryField[]) => eventually(() => answer('/CategoryFieldExtendeds', fields));

  // Plays through a creation that works: read what is stored, insert the field, store its names
  // and user types, read again.
  const create = async () => {
    const created = service.creation(others!).save(names);
    await read([]);
    const { request } = await eventually(() => answer('/CategoryFields', [{ id: 20 }]));
    const [sent] = request.body as CategoryField[];
    // The names and the user types are requested together as soon as the field has its id, so
    // neither has to be waited for.
    answer('/CategoryFieldTranslations/ReplaceByCategoryFieldId/20', names);
    const rows = answer('/CategoryFieldUserTypes').request.body as CategoryFieldUserType[];
    // The ten user type rows get the ids 70 to 79, as if the back end had assigned them.
    const stored = { ...sent!, id: 20, categoryFieldUserTypes: rows.map((row, index) => ({ ...row, id: 70 + index })) };
    // Success must not be announced before the field has been read back complete.
    expect(notify).not.toHaveBeenCalled();
    await read([stored]);
    expect(await created).toBe(true);
    await told(1);
    return stored;
  };

  it('shows a new one once all of it is stored, and saves its switches under their own ids', async () => {
    const stored = await create();
    // The section was empty, so the order is 0 + 1 = 1.
    expect([stored.order, stored.isDefinesClass, stored.categoryFieldUserTypes.length]).toEqual([1, true, 10]);
    expect(use()).toMatchObject({ id: 70, categoryFieldId: 20 });

    // User type 1 is the first row, so the update must go to id 70.
    service.use(service.fields()![0]!, 1, 'isMandatory', true);
    await read([stored]);
    await eventually(() => answer('/CategoryFieldUserTypes/70', {}));
    await told(2);
    // Kept as the state the back end holds by now, with the mandatory switch on.
    const changed = service.fields()!;
    // Nobody has to answer what is not asked. The refused change goes back as a whole.
    service.use(service.fields()![0]!, 1, 'isInRegistration', false);
    // Checked before any request is answered: the change shows at once, and switching registration
    // off takes mandatory with it.
    expect(use()).toMatchObject({ isInRegistration: false, isMandatory: false });
    await read(changed);
    await eventually(() => requestTo('/CategoryFieldUserTypes/70').flush(null, { status: 500, statusText: '' }));
    await eventually(() => expect(use()).toMatchObject({ isInRegistration: true, isMandatory: true }));
  });

  /** A new one that is there, but whose names were refused. */
  const begin = async () => {
    const creation = service.creation(others!);
    const refused = creation.save(names);
    await read([]);
    await eventually(() => answer('/CategoryFields', [{ id: 20 }]));
    // Has to be answered before the names are refused below, because forkJoin drops its remaining
    // request on the first error.
    const { request } = answer('/CategoryFieldUserTypes');
    // Holds its ten user type rows but no names, which is how the next try will find it.
    const nameless = { ...newField(others!, [], []), id: 20, categoryFieldUserTypes: request.body as [] };
    requestTo('/CategoryFieldTranslations/ReplaceByCategoryFieldId/20').flush(null, { status: 500, statusText: '' });
    await read([nameless]);
    expect(await refused).toBe(false);
    // The same creation object is handed on, since it alone remembers id 20.
    return { creation, nameless };
  };

  it('completes a new one whose names were refused, in place of adding another', async () => {
    const { creation, nameless } = await begin();

    const stored = creation.save(names);
    // Id 20 is found among the stored fields, so an update follows instead of a second insert. No
    // user types are sent, as the field has them already.
    await read([nameless]);
    await eventually(() => answer('/CategoryFields/20', nameless));
    answer('/CategoryFieldTranslations/ReplaceByCategoryFieldId/20', names);
    await read([{ ...nameless, categoryFieldTranslations: names.map((name) => ({ ...name, categoryFieldId: 20 })) }]);
    expect(await stored).toBe(true);
    await told(1);
    // After a try that succeeded, the end has nothing to delete.
    await creation.end();
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.includes('/CategoryField'));
  });

  it('takes a new one away that nobody names any more', async () => {
    const { creation, nameless } = await begin();
    // The last try failed and an id is known, so the end deletes the field, provided it is still
    // stored.
    const ended = creation.end();
    await read([nameless]);
    expect((await eventually(() => answer('/CategoryFields/20', true))).request.method).toBe('DELETE');
    await ended;
    expect(service.fields()).toEqual([]);
  });

  it('asks about the answers of members only where free text and lists would meet, and counts what it refuses', async () => {
    const log = vi.spyOn(TestBed.inject(EventLogService), 'log');
    const stored = await create();
    // Drops the event of the creation, so that only changes of the control are counted below.
    log.mockClear();
    // The stored field is a single select, so free text crosses the line between lists and text,
    // and the back end is asked.
    const isLocked = service.changeControl(stored, FieldControlType.FreeTextControl);
    await eventually(() => answer('/CategoryFields/is-category-change?categoryFieldId=20', true));
    expect(await isLocked).toBe(true);
    expect(log).toHaveBeenCalledExactlyOnceWith('adminend', 'profile_attributes_type_edit', expect.anything());

    // The one that nobody has to ask about comes last all the same.
    const controls = [FieldControlType.FreeTextControl, FieldControlType.MultiSelectControl];
    // Both start from the single select. Multi select needs no request, yet its check waits for
    // that of free text, so the saves keep the order of the choices.
    const areLocked = Promise.all(controls.map((control) => service.changeControl(stored, control)));
    await eventually(() => answer('/CategoryFields/is-category-change?categoryFieldId=20', false));
    expect(await areLocked).toEqual([false, false]);
    for (const eFieldControlType of controls) {
      await read([stored]);
      const { request } = await eventually(() => answer('/CategoryFields/20', stored));
      expect(request.body).toMatchObject({ eFieldControlType });
    }
    // One notice from the creation and one for each of the two saved controls. The refused change
    // adds none.
    await told(3);
  });

  it('renames a question without taking back the kind that somebody else has given it', async () => {
    const { CustomField, AdditionalPhone, AdditionalEmail } = CategoryFieldType;
    const field = { ...newField(questions!, [], names), id: 20 };
    const rename = async (kind: CategoryFieldType) => {
      void service.rename(field, names, kind);
      // Somebody else has meanwhile stored another kind than the one this field was opened with.
      await read([{ ...field, eCategoryFieldType: AdditionalPhone }]);
      const { request } = await eventually(() => answer('/CategoryFields/20', field));
      await eventually(() => answer('/CategoryFieldTranslations/ReplaceByCategoryFieldId/20', names));
      return (request.body as CategoryField).eCategoryFieldType;
    };
    // CustomField equals the kind the field was opened with, so it counts as unchanged and the
    // stored kind is sent. AdditionalEmail differs and wins over it.
    expect([await rename(CustomField), await rename(AdditionalEmail)]).toEqual([AdditionalPhone, AdditionalEmail]);
    await told(2);
  });

  it('says so when somebody has deleted the one that gets another name', async () => {
    const tell = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    const isNamed = service.rename({ ...newField(others!, [], names), id: 20 }, names);
    // The field is missing from what is read, so there is nothing to put the name into and no
    // update is sent.
    await read([]);
    expect(await isNamed).toBe(false);
    expect(tell).toHaveBeenCalledOnce();
  });

  it('puts the options in order by name, also where the back end has nothing to say to it', async () => {
    const field = { ...newField(others!, [], names), id: 20 };
    service.toggleAlphabetically(field);
    await read([field]);
    // Answered without a body. toggleAlphabetically() puts the field itself in place of the
    // answer, so this still counts as saved.
    await eventually(() => answer('/CategoryFields/20'));
    await told(1);
    expect(service.fields()![0]!.showAlphabetically).toBe(true);
  });

  it('names a built-in one by the text of the platform alone', async () => {
    const field = { ...newField(majors!, [], []), id: 4, eCategoryFieldType: CategoryFieldType.IndustryField };
    const english = { sharedLanguageId: 1, title: 'English', culture: 'en-GB', isShow: true, isDefault: true };
    // The language has the same id as the one in names, so the new name belongs to a known
    // language.
    TestBed.inject(LanguageService).languages.set([english]);
    void service.rename(field, names);
    const http = TestBed.inject(HttpTestingController);
    await eventually(() => http.expectOne(({ url }) => url.endsWith('/Translation/edit')));
    // The field itself is neither read nor saved.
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
  // Both carry order 7, which shows that the new numbers come from the position alone.
  const fields = [field(FieldControlType.FreeTextControl, null), field(FieldControlType.MultiSelectControl, true)];
  const arranged = (section: typeof majors) =>
    arrangeFields(section!, fields).map((entry) => [entry.order, entry.eFieldControlType, entry.isDefinesClass]);
  const { FreeTextControl, SingleSelectControl, MultiSelectControl } = FieldControlType;
  // Free text is not allowed here and becomes the section's first control, and the missing class
  // setting becomes false.
  expect(arranged(majors)).toEqual([
    [1, SingleSelectControl, false],
    [2, MultiSelectControl, true],
  ]);
  // Free text fits this section and stays. Without classes the setting becomes null, even where it
  // was true, as in the second field below.
  expect(arranged(education)[0]).toEqual([1, FreeTextControl, null]);
  expect(arranged(questions)[1]).toEqual([2, FreeTextControl, null]);
});
