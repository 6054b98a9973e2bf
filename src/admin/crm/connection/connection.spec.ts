import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { of } from 'rxjs';
import { CrmType } from '../../../core/crm/crm-type';
import { ZnCrmService } from '../../../core/crm/zn-crm.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { LanguageService } from '../../../core/translations/language.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { CrmService } from '../crm.service';
import { ConnectionComponent } from './connection.component';
import { CrmAuthorizationService } from './crm-authorization.service';

const settings = '/Crm/platform-settings';
const connection = '/admin/crm/settings/connection';

describe('connection to the CRM', () => {
  // Shared by all tests here, as tell is: a test sets what the dialog returns, and the reset in
  // beforeEach wipes it again.
  const open = vi.fn();
  const tell = vi.fn();

  async function show(crmType: CrmType, address = connection): Promise<HTMLElement> {
    const harness = await RouterTestingHarness.create();
    // Must come before the navigation, because the component reads the CRM type while it is being
    // created to decide whether it is back from a sign-in page.
    TestBed.inject(ZnCrmService).platformCrmType.set({ crmType, executionType: 2 });
    await harness.navigateByUrl(address);
    return harness.routeNativeElement!;
  }
  // Setting the value alone would go unnoticed by the form; the input event passes it on, and the
  // tick brings the page up to date.
  const write = (page: HTMLElement, field: string, text: string) => {
    const input = page.querySelector<HTMLInputElement>(field)!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
    TestBed.tick();
  };

  beforeEach(() => {
    // Keeps a visit remembered by one test from vouching for a code in the next.
    sessionStorage.clear();
    // Clears recorded calls and return values, without which toHaveBeenCalledOnce would also count
    // the calls of earlier tests.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([
          {
            path: 'admin/crm/settings',
            children: [
              { path: 'connection', component: ConnectionComponent },
              { path: 'verify-callback', component: ConnectionComponent },
            ],
          },
        ]),
        { provide: MatDialog, useValue: { open } },
        { provide: NoticesService, useValue: { tell } },
        {
          provide: LanguageService,
          useValue: { translate: (key: string) => key, currentCulture: signal('en-GB') },
        },
      ],
    });
  });

  describe('with a code in the address', () => {
    // Plays the way out to the CRM: the real service remembers the state found in the address, and
    // only the redirect is silenced, so that the test page stays where it is.
    const visit = (address: string) => {
      vi.spyOn(TestBed.inject(CrmService), 'redirectToApi').mockReturnValue();
      TestBed.inject(CrmAuthorizationService).loadingUrlRedirectToApi().subscribe();
      answer('/Crm/authorization-url', address);
    };
    const back = '/admin/crm/settings/verify-callback?code=c&state=s';

    // With state=s the remembered 's' equals the one that comes back. Without a state in the
    // address null is remembered, which accepts whatever state returns.
    it.each([
      ['of a visit from this tab', 'https://crm.test/in?state=s'],
      ['of a CRM that keeps no state', 'https://crm.test/in'],
    ])('checks the code %s', async (_, address) => {
      visit(address);
      await show(CrmType.NXT, back);
      const request = await eventually(() => answer('/Crm/verify-callback', { status: 'Connected' }));
      expect(request.request.body).toEqual({ code: 'c' });
      await eventually(() => expect(TestBed.inject(Router).url).toBe(connection));
      // An expected visit must not raise the question.
      expect(open).not.toHaveBeenCalled();
    });

    // Nothing remembered and the remembered 'other' against the returned 's' both make endVisit
    // false, so the dialog opens. Its no yields null, and the page moves to the plain address
    // without sending the code.
    it.each([
      ['without a visit', undefined],
      ['of another visit', 'https://crm.test/in?state=other'],
    ])('asks before it takes a code %s, and can leave it', async (_, address) => {
      open.mockReturnValue({ afterClosed: () => of(false) });
      if (address) {
        visit(address);
      }
      await show(CrmType.SalesForce, back);
      await eventually(() => expect(TestBed.inject(Router).url).toBe(connection));
      expect(open).toHaveBeenCalledOnce();
      // The link is read, and nothing else was asked for.
      answer(settings, { status: 'Connected' });
    });

    // The state matches, so the code is sent without a question. The refusal keeps the page on the
    // callback address, where the alert and the view for a new try appear.
    it('says that the CRM refused, and offers another try', async () => {
      visit('https://crm.test/in?state=s');
      const page = await show(CrmType.NXT, back);
      await eventually(() => answer('/Crm/verify-callback', { status: 'Unauthorized' }));
      await eventually(() => expect(page.querySelector('[role=alert]')?.textContent).toContain('CrmConnectionFailed'));
      expect(page.querySelector('nxt-disconnected-connection')).not.toBeNull();
    });
  });

  // An empty object has no status, which has to lead to the disconnected view and not to an error.
  it('takes an answer without a status for a platform that is not connected', async () => {
    const page = await show(CrmType.NXT);
    answer(settings, {});
    await eventually(() => expect(page.querySelector('nxt-disconnected-connection')).not.toBeNull());
  });

  // The second column holds the expected calls of tell, each as its list of arguments; an empty
  // list means that nothing may be told.
  it.each([
    ['Unauthorized', [['CrmSuccessfullyDisconnected']]],
    ['Connected', []],
  ])('asks before it disconnects, and tells of an end as %s', async (status, notices) => {
    // The first click is answered with no, the second and later ones with yes, so only the second
    // click may send the request.
    open.mockReturnValueOnce({ afterClosed: () => of(false) }).mockReturnValue({ afterClosed: () => of(true) });
    const page = await show(CrmType.NXT);
    answer(settings, { status: 'Connected' });
    await eventually(() => expect(page.querySelector('nxt-connected-connection')).not.toBeNull());
    page.querySelector<HTMLButtonElement>('.btn.danger')!.click();
    page.querySelector<HTMLButtonElement>('.btn.danger')!.click();
    await eventually(() => answer('/Crm/disconnect', { status }));
    expect(tell.mock.calls).toEqual(notices);
  });

  it('keeps what was typed when the CRM does not know the user', async () => {
    const page = await show(CrmType.BBCRM);
    answer(settings, { status: 'Unauthorized', url: 'https://crm.test', userName: 'u', domain: 'd', dataBase: 'b' });
    await eventually(() => expect(page.querySelector('bbcrm-disconnected-connection')).not.toBeNull());
    const connect = page.querySelector<HTMLButtonElement>('[type=submit]')!;
    // Fills the first parameter, infoSource. The button stays disabled because the password, which
    // is never prefilled, is still empty.
    write(page, 'bbcrm-params input', 'i');
    expect(connect.disabled).toBe(true);
    write(page, '[type=password]', 'wrong');
    connect.click();
    // Answers the save only; the body shows the stored credentials, the typed password and the
    // parameters on one level. The read that follows is answered separately below.
    expect(answer(settings, true).request.body).toEqual({
      Url: 'https://crm.test',
      UserName: 'u',
      Password: 'wrong',
      Domain: 'd',
      DataBase: 'b',
      InfoSource: 'i',
      BatchTemplate: '',
      companiesDataSource: '',
    });
    const isSuccess = true;
    // Unlike expectOne, match accepts any number of waiting reads, and each gets the same refusal.
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith(settings))
      .forEach((request) => request.flush({ content: { isSuccess, data: { status: 'Unauthorized' }, errors: [] } }));
    await eventually(() => expect(page.querySelector('[role=alert]')).not.toBeNull());
    // The refused attempt must not rebuild the form, or the typed password would be gone.
    expect(page.querySelector<HTMLInputElement>('[type=password]')!.value).toBe('wrong');
    expect(tell).toHaveBeenCalledExactlyOnceWith('CrmConnectionFailed');
  });
});
