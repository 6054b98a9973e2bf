import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HorizontalMessageType } from '../../core/member/horizontal-message-type';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { UsersService } from '../../core/member/users.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { VisitorNoticesComponent } from './visitor-notices.component';

describe('VisitorNoticesComponent', () => {
  const { PendingUserMessage, DeniedUserMessage } = HorizontalMessageType;
  const { Pending, Denied, Deleted } = UserApprovalStatus;

  it.each([
    ['the notice to wait, in another language if need be', Pending, [[PendingUserMessage, 1]], 'in 1'],
    [
      'the notice in the reader’s language first',
      Pending,
      [
        [PendingUserMessage, 1],
        [PendingUserMessage, 2],
      ],
      'in 2',
    ],
    ['a refusal', Denied, [[DeniedUserMessage, 2]], 'in 2'],
    ['no refusal in another language', Denied, [[DeniedUserMessage, 1]], undefined],
    ['nothing to anybody else', Deleted, [[PendingUserMessage, 2]], undefined],
  ])('shows %s', async (_, approvalStatus, messages, expected) => {
    const answer = messages.map(([eMessageType, sharedLanguageId]) => ({
      eMessageType,
      sharedLanguageId,
      value: `in ${sharedLanguageId}`,
    }));
    // A first attempt with a wrong password leaves no more than the address.
    const currentUser = signal<object>({ email: 'a@b.example' });
    TestBed.configureTestingModule({
      providers: [
        { provide: LanguageService, useValue: { currentLanguage: () => 2, translate: (key: string) => key } },
        { provide: ZnAuthService, useValue: { toggleLoginPopover: vi.fn() } },
        {
          provide: UsersService,
          useValue: { currentUser, getApprovalStatusMessage: () => of(answer) },
        },
      ],
    });
    const fixture = TestBed.createComponent(VisitorNoticesComponent);
    await fixture.whenStable();
    currentUser.set({ id: 5, approvalStatus });
    await fixture.whenStable();
    const dialog = (fixture.nativeElement as HTMLElement).querySelector('[role=dialog] .dialog-body');
    expect(dialog?.textContent.trim()).toBe(expected);
  });
});
