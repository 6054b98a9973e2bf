/*
 * Opens the preview through injectPreviewEmail as a caller would, and follows it from the filled
 * placeholders to the answer after the click on the action button.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { injectPreviewEmail } from './preview-email';

it('shows a mail as the viewer would get it, in a frame that runs no scripts', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  // In a replacement string for String.replace, $& would insert the matched text. The expected
  // title shows that a name containing it is taken literally.
  TestBed.inject(ZnApiService).websiteName = 'Oakwood $&';
  TestBed.inject(UsersService).currentUser.set({ firstName: 'Ada' } as CurrentUser);
  const previewEmail = TestBed.runInInjectionContext(injectPreviewEmail);
  // The placeholders differ in case on purpose of the check: #SITENAME# and #firstname# must be
  // filled too. No school name is set, so #HorizontalName# has to vanish.
  const answer = previewEmail({
    dialogTitle: 'News of #SITENAME#',
    dialogContent: '<p>#firstname#, #FirstName#: #HorizontalName#!</p>',
    actionable: true,
  });
  // The body reaches the frame only after a render, so it can't be expected right after the call.
  await eventually(() => {
    const frame = document.querySelector('iframe')!;
    expect(frame.srcdoc).toBe('<p>Ada, Ada: !</p>');
    expect(frame.getAttribute('sandbox')).toBe('allow-same-origin');
    expect(frame.title).toBe('News of Oakwood $&');
  });
  // This button exists only because the data is actionable; it closes the dialog with true.
  document.querySelector<HTMLElement>('email-preview-dialog .btn.primary')!.click();
  expect(await answer).toBe(true);
});
