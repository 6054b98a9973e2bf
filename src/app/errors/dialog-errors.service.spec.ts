/*
 * Reports failures on the real error bus and reads what the dialog service would show, without
 * drawing a dialog. Only the translations are replaced.
 */
import { TestBed } from '@angular/core/testing';
import { ApiErrorCode } from '../../core/gateway/api-response';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { MemberScope } from '../../core/member/member-scope';
import { LanguageService } from '../../core/translations/language.service';
import { DialogErrorsService } from './dialog-errors.service';

describe('DialogErrorsService', () => {
  let errors: ZnErrorsService;
  let dialog: DialogErrorsService;

  const shown = () => dialog.currentDialogError()?.error;

  beforeEach(() => {
    // One key has a translation. For the others the key itself comes back, which the service takes
    // as missing and answers with its English text.
    const texts: Record<string, string> = { ErrorMessageInvalidGrant: 'Wrong password, sorry.' };
    TestBed.configureTestingModule({
      providers: [{ provide: LanguageService, useValue: { translate: (key: string) => texts[key] ?? key } }],
    });
    errors = TestBed.inject(ZnErrorsService);
    // The service subscribes in its constructor, so it is created before a test reports anything.
    dialog = TestBed.inject(DialogErrorsService);
  });

  it('shows the first error at once, then the newest first, and the same one only once', () => {
    // A is shown at once, B and C wait. The second A equals the current error and the second B a
    // waiting one, so both are dropped. Closing then takes C, B and finally nothing.
    for (const message of ['A', 'B', 'C', 'A', 'B']) {
      errors.notifyGenericError(message);
    }
    const order = [shown()];
    while (dialog.shouldShow()) {
      dialog.onDialogClose();
      order.push(shown());
    }
    expect(order).toEqual(['A', 'C', 'B', undefined]);
  });

  it('tells nobody what failed for the member before', () => {
    errors.notifyGenericError('A');
    // B waits behind A, so the end of the session has to clear the waiting errors as well as the
    // shown one.
    errors.notifyGenericError('B');
    TestBed.inject(MemberScope).end();
    expect(dialog.shouldShow()).toBe(false);
  });

  // One row for each outcome: a translated text, the English text, the server's description for a
  // code without a text, and a code that stays silent.
  it.each([
    ['invalid_grant', 'Wrong password, sorry.'],
    ['lockedout_user', 'This account has been locked out, please try again later.'],
    ['unapproved_user', 'from the server'],
    ['synced_user', undefined],
  ])('words the refused sign-in "%s"', (code, text) => {
    errors.notifyZnApiTokenError(code, 'from the server');
    expect(shown()).toBe(text);
  });

  it('gives an application error without a message the text of its code', () => {
    errors.notifyZnResponseError([{ code: ApiErrorCode.DuplicatedKey, message: '' }]);
    expect(shown()).toEqual([{ code: ApiErrorCode.DuplicatedKey, message: 'Duplicated key error.' }]);
  });
});
