/*
 * Tests the field mapping page against a test gateway, where each test plays the back end by hand.
 * The helpers open the page with a stored list, work its buttons and selects, and carry a save
 * through its two requests: the list is read first, then posted, and has to be answered in that
 * order. A table at the end checks on its own when two settings mean the same field.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { FieldControlType } from '../../../core/category-fields/field-control-type';
import { CrmExecutionType } from '../../../core/crm/crm-execution-type';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import type { CrmPropertyMapping, PlatformCrmFieldSetting } from '../model/crm-fields';
import { FieldMappingComponent } from './field-mapping.component';
import { isSameField, newFieldSetting } from './field-setting';

const { FreeTextControl, SingleSelectControl, CheckBox, CalendarControl } = FieldControlType;

const field = (
  id: number,
  fieldTypeId: number,
  ...propertiesMapping: CrmPropertyMapping[]
): PlatformCrmFieldSetting => ({
  id,
  isNewField: false,
  fieldName: null,
  fieldTypeId,
  fieldTypeName: `type${fieldTypeId}`,
  fieldId: null,
  executionType: CrmExecutionType.On,
  propertiesMapping,
});

describe('FieldMappingComponent', () => {
  const list = '/Crm/fields-settings';
  const notify = vi.fn();
  let fixture: ComponentFixture<FieldMappingComponent>;
  let page: HTMLElement;
  /** What the back end holds. */
  let stored: PlatformCrmFieldSetting[];

  const open = async (fields: PlatformCrmFieldSetting[], mode = CrmExecutionType.On) => {
    stored = fields;
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: NoticesService, useValue: { tell: notify } }],
    });
    // Set before the component is created, so the first render already has the mode.
    TestBed.inject(ZnCrmService).platformCrmType.set({ crmType: CrmType.NXT, executionType: mode });
    fixture = TestBed.createComponent(FieldMappingComponent);
    page = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    // Nothing can be pressed while the list is still awaited.
    expect(page.querySelector('button')).toBeNull();
    answer(list, stored);
    await eventually(() => expect(page.querySelectorAll('field-mapping-row')).toHaveLength(stored.length));
  };
  // Matched by its end, as the text of an icon may stand before the label.
  const button = (text: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim().endsWith(text));
  const press = async (text: string) => {
    button(text)!.click();
    await fixture.whenStable();
  };
  const choose = async (row: number, mode: CrmExecutionType) => {
    const select = page.querySelectorAll('select')[row]!;
    select.value = String(mode);
    select.dispatchEvent(new Event('change'));
    await fixture.whenStable();
  };
  const answerSave = async () => {
    await eventually(() => answer(list, stored));
    const request = await eventually(() => requestTo(list));
    const sent = request.request.body as PlatformCrmFieldSetting[];
    // Gives numbers to new fields: one without a number at index 1 becomes 101, while a stored
    // field keeps its own.
    stored = sent.map((setting, index) => ({ ...setting, id: setting.id || 100 + index }));
    request.flush({ content: { isSuccess: true, data: stored, errors: [] } });
    await eventually(() => expect(button('saveNow')!.disabled).toBe(false));
    return sent;
  };

  // Both added fields have option 9, called Home, and differ in their type, 2 and 3. Adding saves
  // by itself, so each round is answered; the numbers 101 and 102 come from places 1 and 2 in the
  // list. The change to the third row must then reach that field alone.
  it('saves each row with its own setting, also where new fields are called alike', async () => {
    await open([field(4, 1)]);
    const option = { id: 9, optionName: 'Home' };
    for (const fieldType of [2, 3]) {
      const added = newFieldSetting({ fieldType, fieldTypeName: `type${fieldType}` }, option);
      vi.spyOn(TestBed.inject(MatDialog), 'open').mockReturnValue({ afterClosed: () => of(added) } as never);
      await press('addField');
      await answerSave();
    }
    await choose(2, CrmExecutionType.Test);
    await press('saveNow');
    expect((await answerSave()).map(({ id, fieldTypeId, executionType }) => [id, fieldTypeId, executionType])).toEqual([
      [4, 1, CrmExecutionType.On],
      [101, 2, CrmExecutionType.On],
      [102, 3, CrmExecutionType.Test],
    ]);
  });

  it('changes only what was changed here, and keeps what is chosen while that is saved', async () => {
    const { Off, Test, On } = CrmExecutionType;
    await open([1, 2, 3, 4].map((id) => field(id, id)));
    await choose(0, Off);
    // Ticks the second row, field 2, for the deletion.
    page.querySelectorAll<HTMLInputElement>('zn-choose-row input')[1]!.click();
    await fixture.whenStable();
    await press('deleteField');
    await press('saveNow');
    // Others have changed the third field, removed the fourth and added a fifth.
    stored = [field(1, 1), field(2, 2), { ...field(3, 3), executionType: Test }, field(5, 5)];
    // Answers the read that begins the save, so the merge starts from the others' list.
    answer(list, stored);
    const request = await eventually(() => requestTo(list));
    const modes = (request.request.body as PlatformCrmFieldSetting[]).map(({ id, executionType }) => [
      id,
      executionType,
    ]);
    // Field 1 takes the change made here, and 2 stays deleted though it is still stored. Field 3
    // was untouched here and keeps the others' Test, 4 is gone with them, and 5 comes along.
    expect(modes).toEqual([
      [1, Off],
      [3, Test],
      [5, On],
    ]);
    // Comes after the list was sent, so it is not part of this save.
    await choose(0, Test);
    // The empty data does not empty the page: the rows follow the list that was sent.
    request.flush({ content: { isSuccess: true, data: [], errors: [] } });
    await eventually(() => expect(button('saveNow')!.disabled).toBe(false));
    expect([...page.querySelectorAll('select')].map(({ value }) => Number(value))).toEqual([Test, Test, On]);
    expect(page.textContent).toContain('crmUnsavedChanges');
  });

  it('leaves values out that say nothing, and keeps those that it cannot show', async () => {
    await open([
      field(
        1,
        1,
        { key: 'later', order: 3, fieldControlType: CalendarControl, value: '2024-02-01' },
        { key: 'text', order: 1, fieldControlType: FreeTextControl, value: '' },
        { key: 'choice', order: 2, fieldControlType: SingleSelectControl, value: '2' },
        { key: 'box', order: 0, fieldControlType: CheckBox, value: false },
      ),
    ]);
    await press('saveNow');
    const [{ propertiesMapping }] = (await answerSave()) as [PlatformCrmFieldSetting];
    // The empty text and the switch that is off are left out; toEqual takes undefined for a
    // missing key. The choice '2' goes out as the number 2, and the calendar value passes
    // unchanged though no control shows it.
    expect(Object.fromEntries(propertiesMapping.map(({ key, value }) => [key, value]))).toEqual({
      text: undefined,
      box: undefined,
      choice: 2,
      later: '2024-02-01',
    });
    // The stored property brought no options; they were added on the way.
    expect(propertiesMapping.find(({ key }) => key === 'choice')?.options).toEqual([
      { key: 1, value: 'always' },
      { key: 2, value: 'ifEmpty' },
      { key: 3, value: 'never' },
    ]);
  });

  it('calls changes unsaved until they are saved, and offers to send them until they are sent', async () => {
    await open([field(1, 1), field(2, 2)]);
    expect(button('sync')).toBeUndefined();
    await choose(1, CrmExecutionType.Off);
    await press('saveNow');
    // Fails the read, so nothing is posted.
    requestTo(list).flush({}, { status: 503, statusText: '' });
    await eventually(() => expect(button('saveNow')!.disabled).toBe(false));
    expect(page.textContent).toContain('crmUnsavedChanges');

    await press('sync');
    // False counts as a refusal: the row is not marked as sent and can be sent again.
    answer('/Crm/reset-failed-by-filter', false);
    await fixture.whenStable();
    expect(notify).toHaveBeenCalledWith('SyncUnsuccessfulCheckYourSyncSettings');

    await press('sync');
    const { request } = answer('/Crm/reset-failed-by-filter', true);
    // The unsaved Off goes out, not the stored On.
    expect(request.body).toMatchObject({ fields: [{ id: 2, executionType: CrmExecutionType.Off }] });
    await fixture.whenStable();
    // Once sent, the row loses its button, but the page still has unsaved changes.
    expect([button('sync'), page.textContent.includes('crmUnsavedChanges')]).toEqual([undefined, true]);

    await press('saveNow');
    await answerSave();
    expect(page.textContent).not.toContain('crmUnsavedChanges');
  });

  it('sends to the batch in batch mode, whatever the mode of a field', async () => {
    await open([{ ...field(1, 1), executionType: CrmExecutionType.Batch }], CrmExecutionType.Batch);
    // The row offers no mode of its own here, and sending is possible without any change.
    expect(page.querySelector('select')).toBeNull();
    await press('resendToBatch');
    expect(answer('/Crm/batch-reset-by-filter', true).request.body).toMatchObject({
      fields: [{ executionType: CrmExecutionType.Batch }],
    });
  });
});

// The fieldId counts only within its type, so 5 under type 1 and 5 under type 2 are two fields.
it.each([
  ['the same type without further fields', [1, null], [1, null], true],
  ['the same field of a type', [1, 5], [1, 5], true],
  ['another field of the type', [1, 5], [1, 6], false],
  ['a field of another type with the same number', [1, 5], [2, 5], false],
])('tells %s', (_, [type, id], [otherType, otherId], isSame) => {
  const one = { ...field(1, type!), fieldId: id! };
  // The two settings have the ids 1 and 0, which must not matter for the comparison.
  expect(isSameField(one, { ...field(0, otherType!), fieldId: otherId! })).toBe(isSame);
});
