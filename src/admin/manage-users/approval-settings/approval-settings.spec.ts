/*
 * Tests the approval settings against a test gateway, where each request has to be answered by
 * hand. The components read the present state before they write, so the tests answer a read first
 * and the write after it, and let the component settle in between. What the read returns often
 * differs from what is on show, to see that the write follows the stored state.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { HorizontalMessageType } from '../../../core/member/horizontal-message-type';
import { ApprovalSettingsType } from '../../../core/settings/approval-settings-type';
import { ImageSelectAndCropComponent } from '../../../shared/files/image-select-and-crop.component';
import { SelectComponent } from '../../../shared/selects/select.component';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { AutomaticApprovalComponent } from './automatic-approval.component';
import { automaticMails, type HorizontalMessage, type HorizontalMessageToSave } from './automatic-mail';
import { AutomaticMailComponent } from './automatic-mail.component';
import { ManageMatchFieldsComponent } from './manage-match-fields.component';
import { fieldsOf, groupsOf } from './match-fields';

const { NoOne, PrepopulatedUsersAndCrm: Both, PrepopulatedUsers } = ApprovalSettingsType;

describe('approval settings', () => {
  beforeEach(() => {
    // Has to be in place before a component is created. It accepts the calls and never reports a
    // size.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  });

  /** They load their code, which a test must not leave behind. */
  const noticesShow = () => eventually(() => expect(document.querySelector('mat-snack-bar-container')).not.toBeNull());

  const settle = async (fixture: ComponentFixture<unknown>) => {
    // The timeout lets waiting promises run on before the view is brought up to date; the next
    // request may only be sent after that.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
  };

  /** A text that stays the same is saved with whatever others have written. */
  const typeInto = (fixture: ComponentFixture<AutomaticMailComponent>) => {
    // The event reaches the input handler of the mail editor, which enables the save button
    // although no text has changed.
    (fixture.nativeElement as HTMLElement)
      .querySelector('zn-local-message-with-title')!
      .dispatchEvent(new Event('input'));
    fixture.detectChanges();
  };

  it('bring the last limit back, and show what is stored when a choice is refused', async () => {
    const fixture = TestBed.createComponent(AutomaticApprovalComponent);
    // Asked for anew each time, because the three inputs for the sources exist only while the
    // choice is limited. Indexes 0 to 2 are no one, everyone and limited; 3 to 5 are the sources.
    const choices = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('input')];
    const marked = () => choices().flatMap(({ checked }, index) => (checked ? index : []));
    const choose = async (index: number) => {
      choices()[index]!.click();
      await settle(fixture);
    };
    const choicePath = (type: ApprovalSettingsType) => `/Horizontal/ApprovalSettings/${type}`;
    fixture.detectChanges();
    const asked = choose(0);
    await asked;
    answer('/Horizontal/Settings', { approvalSettingsType: Both });
    await settle(fixture);
    requestTo(choicePath(NoOne)).flush({}, { status: 400, statusText: 'No' });
    await settle(fixture);
    // The refused choice of no one is gone. The stored type is a source, so the limit (2) and the
    // third source (5) are both marked.
    expect(marked()).toEqual([2, 5]);

    // Plays one choice through: click, answer the settings with the type stored so far, then
    // accept the new type. The address of the write carries the type, so a wrong one finds no
    // request to answer.
    const save = async (index: number, from: ApprovalSettingsType, to: ApprovalSettingsType) => {
      await choose(index);
      answer('/Horizontal/Settings', { approvalSettingsType: from });
      await settle(fixture);
      answer(choicePath(to), true);
      await settle(fixture);
    };
    await save(0, Both, NoOne);
    expect(marked()).toEqual([0]);
    // The click on the limit names no source itself. It has to send the one that was in force
    // before no one was chosen.
    await save(2, NoOne, Both);
    await save(3, Both, PrepopulatedUsers);
    expect(marked()).toEqual([2, 3]);
    await noticesShow();
  });

  it('read match fields as groups, whatever gaps there are, and write them back', () => {
    const { CustomField, EmailField, LastNameField } = CategoryFieldType;
    const field = (
      groupIndex: number,
      eCategoryFieldType: CategoryFieldType,
      categoryFieldId: number | null = null,
    ) => ({
      id: 0,
      eCategoryFieldType,
      categoryFieldId,
      groupIndex,
    });
    // Custom fields are told from the fixed types by an offset: field 3 becomes 10,000 + 3 =
    // 10,003. No field has group index 1, so an empty group keeps that place.
    const groups = groupsOf([field(2, LastNameField), field(0, EmailField), field(2, CustomField, 3)], 10_000);
    expect(groups).toEqual([[EmailField], [], [LastNameField, 10_003]]);
    // The empty group writes nothing, but the last group keeps its index 2. The fields come out in
    // the order of the groups, not in the order in which they were read.
    expect(fieldsOf(groups, 10_000)).toEqual([field(0, EmailField), field(2, LastNameField), field(2, CustomField, 3)]);
  });

  it('store a group of match fields by itself, and all of them where the others close up', async () => {
    const { FirstNameField, EmailField, LastNameField } = CategoryFieldType;
    const fixture = TestBed.createComponent(ManageMatchFieldsComponent);
    const path = '/PrepopulatedUserMatchFields';
    // The empty second group leaves a gap, so the stored indexes are 0, 2 and 3, while the selects
    // on the page count 0, 1 and 2.
    const stored = fieldsOf([[EmailField], [], [LastNameField], [FirstNameField]], 10_000);
    fixture.detectChanges();
    answer('/CategoryFieldExtendeds', []);
    answer(path, stored);
    await settle(fixture);
    // Closing a select with a choice starts the saving, which reads the stored fields again. That
    // read is always answered with the first state, whatever was written since.
    const choose = async (index: number, chosen: number[]) => {
      const selects = fixture.debugElement.queryAll(By.directive(SelectComponent));
      (selects[index]!.componentInstance as SelectComponent<number[]>).closed.emit(chosen);
      await settle(fixture);
      answer(path, stored);
      await settle(fixture);
    };
    const sentTo = (address: string) => {
      const { request } = answer(`${path}/${address}`, true);
      // A deletion has no body, which gives undefined here; otherwise each field becomes a pair of
      // group index and type.
      return (request.body as typeof stored | null)?.map((field) => [field.groupIndex, field.eCategoryFieldType]);
    };

    await choose(1, [EmailField, LastNameField]);
    // The second select stands for stored group 2, so only that group is replaced and its index
    // stays.
    expect(sentTo('ReplaceByGroupIndex/2')).toEqual([
      [2, EmailField],
      [2, LastNameField],
    ]);
    await settle(fixture);
    await choose(0, []);
    // Emptying the first group moves those behind it up, from 2 and 3 to 0 and 1, so all fields
    // are written.
    expect(sentTo('ReplaceAll')).toEqual([
      [0, LastNameField],
      [1, FirstNameField],
    ]);
    await settle(fixture);
    await choose(1, []);
    // Now the second select holds the first name, which the fields just read still have at index
    // 3. No group follows it, so nothing has to close up and a deletion is enough.
    expect(sentTo('DeleteByGroupIndex/3')).toBeUndefined();
    await noticesShow();
  });

  it('change the very group that was chosen, also beside one with the same fields', async () => {
    const { EmailField, LastNameField } = CategoryFieldType;
    const fixture = TestBed.createComponent(ManageMatchFieldsComponent);
    const path = '/PrepopulatedUserMatchFields';
    // Both groups hold the same field, so looking for the chosen one by its fields alone would
    // find index 0 instead of 1.
    const stored = fieldsOf([[EmailField], [EmailField]], 10_000);
    fixture.detectChanges();
    answer('/CategoryFieldExtendeds', []);
    answer(path, stored);
    await settle(fixture);
    const select = fixture.debugElement.queryAll(By.directive(SelectComponent))[1]!;
    (select.componentInstance as SelectComponent<number[]>).closed.emit([LastNameField]);
    await settle(fixture);
    answer(path, stored);
    await settle(fixture);
    expect(answer(`${path}/ReplaceByGroupIndex/1`, true).request.body).toMatchObject([
      { eCategoryFieldType: LastNameField, groupIndex: 1 },
    ]);
    await noticesShow();
  });

  it('send the subject of the text for those who wait along, which nobody edits here', () => {
    const fixture = TestBed.createComponent(AutomaticMailComponent);
    const { PendingUserMessage: Body, SubjectPendingUserMessage: Subject } = HorizontalMessageType;
    const stored = [Body, Subject].map((eMessageType) => ({
      id: 10 + eMessageType,
      eMessageType,
      sharedLanguageId: 1,
      value: `Text ${eMessageType}`,
    }));
    // The inputs are required and are read when the component starts, so they are set before the
    // first change detection.
    fixture.componentRef.setInput('mail', automaticMails[0]);
    fixture.componentRef.setInput('messages', stored);
    fixture.detectChanges();
    const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>('.line button')!;
    expect(button.disabled).toBe(true);
    typeInto(fixture);
    button.click();
    answer('/Messages/approval-settings', stored);
    // The ending tells the two writes from the read before them, whose address goes on after
    // "/Messages".
    const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/Messages'));
    // The order counts: the text is sent first and its subject second, each with the id under
    // which it is stored.
    expect(requests.map(({ request }) => request.body as object)).toMatchObject(stored);
  });

  it('keep what others have written in a mail, and its picture until that is removed', async () => {
    const fixture = TestBed.createComponent(AutomaticMailComponent);
    const { UserApprovalMessage: Body, SubjectUserApprovalMessage: Subject } = HorizontalMessageType;
    const stored = (id: number, eMessageType: HorizontalMessageType, value = 'Hello'): HorizontalMessage => ({
      id,
      eMessageType,
      sharedLanguageId: 1,
      value,
    });
    fixture.componentRef.setInput('mail', automaticMails[2]);
    fixture.componentRef.setInput('messages', [stored(7, Body), stored(8, Subject)]);
    fixture.detectChanges();
    answer('/Horizontal/Languages?isShown=false', [
      { sharedLanguageId: 1, title: 'English', culture: 'en', isDefault: true, isShow: true },
    ]);
    await settle(fixture);
    const { componentInstance: mail, debugElement } = fixture;
    const page = fixture.nativeElement as HTMLElement;
    const picture = debugElement.query(By.directive(ImageSelectAndCropComponent))
      .componentInstance as ImageSelectAndCropComponent;
    // Saves once and plays the back end: `now` is what the read finds, `answerTo` makes the answer
    // to each write from its body. It returns the id of the text, the subject, the file name of a
    // new picture and whether the stored picture is kept.
    const save = (now: HorizontalMessage[], isAccepted = true, answerTo = (body: unknown) => body) => {
      typeInto(fixture);
      [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === 'save')!.click();
      answer('/Messages/approval-settings', now);
      const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/Messages'));
      const [body, subject] = requests.map(({ request }) => request.body as HorizontalMessageToSave);
      // The filter runs before any answer is given. Refusing the first write cancels the second,
      // so that is checked again inside the loop, because a cancelled request cannot be answered.
      requests
        .filter(({ cancelled }) => !cancelled)
        .forEach((request) =>
          isAccepted
            ? request.flush({ content: { isSuccess: true, data: answerTo(request.request.body) } })
            : !request.cancelled && request.flush({}, { status: 500, statusText: 'No' }),
        );
      return [body!.id, subject!.value, body!.imageBase64?.fileName, body!.isExistingImage];
    };

    expect(mail.hasChanges()).toBe(false);
    picture.changed.emit({ base64: 'AA==', dataUrl: 'data:,', fileName: 'lake.png', mimeType: 'image/png' });
    // Somebody else has stored both anew, with another subject.
    const theirs = [stored(17, Body), stored(18, Subject, 'Theirs')];
    // The ids and the subject come from the fresh read, 17 instead of 7, because the subject was
    // not edited here. The new picture goes along, so no stored one is kept.
    expect(save(theirs, false)).toEqual([17, 'Theirs', 'lake.png', false]);
    // The refused picture is still waiting to be saved, so the next attempt sends it again.
    expect(mail.hasChanges()).toBe(true);
    expect(save(theirs)).toEqual([17, 'Theirs', 'lake.png', false]);
    expect(mail.hasChanges()).toBe(false);
    await settle(fixture);
    // After saving, the editor shows the subject that was read, not the "Hello" it started with.
    expect(page.querySelector('input')!.value).toBe('Theirs');

    const withPicture = [{ ...stored(17, Body), imageGuid: 'lake' }, stored(18, Subject, 'Theirs')];
    // No new picture was chosen and the read finds one, so it is kept without being sent.
    expect(save(withPicture)).toEqual([17, 'Theirs', undefined, true]);
    picture.removeImage.emit();
    // Nothing is sent as a picture here either; only the false tells the back end to drop the
    // stored one.
    expect(save(withPicture)).toEqual([17, 'Theirs', undefined, false]);
    // Another language still has it, and the back end may answer nothing.
    const elsewhere = { ...stored(27, Body), sharedLanguageId: 2, imageGuid: 'lake' };
    const answerNothing = () => null;
    expect(save([...theirs, elsewhere], true, answerNothing)).toEqual([17, 'Theirs', undefined, false]);
    await settle(fixture);
    // The removed picture does not come back from the other language, and having it there does not
    // count as a change.
    expect([picture.imageSrc() ?? null, mail.hasChanges()]).toEqual([null, false]);
    // "hill" was never taken away here, so it counts as the picture of the mail although only the
    // other language has it.
    expect(save([...theirs, elsewhere, { ...elsewhere, imageGuid: 'hill' }])).toEqual([17, 'Theirs', undefined, true]);
    await noticesShow();
  });
});
