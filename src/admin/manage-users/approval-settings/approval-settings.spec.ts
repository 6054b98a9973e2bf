import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import { HorizontalMessageType } from '../../../core/member/horizontal-message-type';
import { ApprovalSettingsType } from '../../../core/settings/approval-settings-type';
import { ImageSelectAndCropComponent } from '../../../shared/files/image-select-and-crop.component';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { AutomaticApprovalComponent } from './automatic-approval.component';
import { automaticMails, type HorizontalMessageToSave } from './automatic-mail';
import { AutomaticMailComponent } from './automatic-mail.component';
import { fieldsOf, groupsOf } from './match-fields';

const { NoOne, PrepopulatedUsersAndCrm: Both, PrepopulatedUsers } = ApprovalSettingsType;

describe('approval settings', () => {
  beforeEach(() => {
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
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
  };

  it('bring the last limit back, and show what is stored when a choice is refused', async () => {
    const fixture = TestBed.createComponent(AutomaticApprovalComponent);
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
    expect(marked()).toEqual([2, 5]);

    const save = async (index: number, from: ApprovalSettingsType, to: ApprovalSettingsType) => {
      await choose(index);
      answer('/Horizontal/Settings', { approvalSettingsType: from });
      await settle(fixture);
      answer(choicePath(to), true);
      await settle(fixture);
    };
    await save(0, Both, NoOne);
    expect(marked()).toEqual([0]);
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
    const groups = groupsOf([field(2, LastNameField), field(0, EmailField), field(2, CustomField, 3)], 10_000);
    expect(groups).toEqual([[EmailField], [LastNameField, 10_003]]);
    expect(fieldsOf(groups, 10_000)).toEqual([field(0, EmailField), field(1, LastNameField), field(1, CustomField, 3)]);
  });

  it('keep the picture of a mail until it is removed, also one that was saved a moment ago', async () => {
    const fixture = TestBed.createComponent(AutomaticMailComponent);
    const stored = (id: number, eMessageType: HorizontalMessageType) => ({
      id,
      eMessageType,
      sharedLanguageId: 1,
      value: 'Hello',
    });
    fixture.componentRef.setInput('mail', automaticMails[2]);
    fixture.componentRef.setInput('messages', [
      stored(7, HorizontalMessageType.UserApprovalMessage),
      stored(8, HorizontalMessageType.SubjectUserApprovalMessage),
    ]);
    fixture.detectChanges();
    answer('/Horizontal/Languages?isShown=false', [
      { sharedLanguageId: 1, title: 'English', culture: 'en', isDefault: true, isShow: true },
    ]);
    await settle(fixture);
    const { componentInstance: mail, debugElement } = fixture;
    const picture = debugElement.query(By.directive(ImageSelectAndCropComponent))
      .componentInstance as ImageSelectAndCropComponent;
    const save = (isAccepted = true) => {
      [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')]
        .find(({ textContent }) => textContent.trim() === 'save')!
        .click();
      const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/Messages'));
      const [body, subject] = requests.map(({ request }) => request.body as HorizontalMessageToSave);
      requests
        .filter(({ cancelled }) => !cancelled)
        .forEach((request) =>
          isAccepted
            ? request.flush({ content: { isSuccess: true, data: request.request.body as unknown } })
            : !request.cancelled && request.flush({}, { status: 500, statusText: 'No' }),
        );
      expect([body!.id, subject!.id]).toEqual([7, 8]);
      return [body!.imageBase64?.fileName, body!.isExistingImage];
    };

    expect(mail.hasChanges()).toBe(false);
    picture.changed.emit({ base64: 'AA==', dataUrl: 'data:,', fileName: 'lake.png', mimeType: 'image/png' });
    expect(save(false)).toEqual(['lake.png', false]);
    expect(mail.hasChanges()).toBe(true);
    expect(save()).toEqual(['lake.png', false]);
    expect(mail.hasChanges()).toBe(false);
    expect(save()).toEqual([undefined, true]);
    picture.removeImage.emit();
    expect(save()).toEqual([undefined, false]);
    await noticesShow();
  });
});
