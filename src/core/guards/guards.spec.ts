import {
  APP_BASE_HREF,
  BrowserPlatformLocation,
  Location,
  LocationStrategy,
  PathLocationStrategy,
  PlatformLocation,
} from '@angular/common';
import { HttpTestingController } from '@angular/common/http/testing';
import { effect, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { map, timer } from 'rxjs';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnConfirmService } from '../feedback/zn-confirm.service';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { MemberScope } from '../member/member-scope';
import { UserApprovalStatus } from '../member/user-approval-status';
import { UsersService } from '../member/users.service';
import { ReloadService } from '../navigation/reload.service';
import { RunningRegistration } from '../registration/running-registration.service';
import { ProviderVisitService } from '../sign-in/provider-visit.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { AuthGuard } from './auth.guard';
import { PermissionsGuard } from './permissions.guard';
import { eventually } from '../../testing/eventually';

describe('the guards of the member area', () => {
  const canActivate = [AuthGuard, PermissionsGuard];
  const member = { id: 1, approvalStatus: UserApprovalStatus.Approved };
  const stored = (key: LocalStorageKey) => localStorage.getItem(key);

  beforeEach(() => {
    localStorage.clear();
    localStorage.setItem(LocalStorageKey.authToken, 'bearer mine');
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        // The browser's own address, not that of the tests.
        Location,
        { provide: LocationStrategy, useClass: PathLocationStrategy },
        { provide: PlatformLocation, useClass: BrowserPlatformLocation },
        { provide: APP_BASE_HREF, useValue: '/' },
        provideRouter([
          { path: 'redirectToRoot', redirectTo: '/' },
          { path: 'errors/500', children: [] },
          { path: 'feed', canActivate, children: [] },
          { path: 'jobs', canActivate, children: [] },
          { path: 'admin', canActivate: [AuthGuard], data: { role: 'admin' }, children: [] },
          { path: '', children: [] },
        ]),
      ],
    });
  });
  afterEach(() => history.replaceState(null, '', '/'));

  const settle = () => new Promise((resolve) => setTimeout(resolve));

  async function open(path: string): Promise<string> {
    void TestBed.inject(Router).navigateByUrl(path);
    await settle();
    return TestBed.inject(Router).url;
  }

  async function openAsMember(path: string, refusedActions: string[] = []): Promise<string> {
    await open(path);
    requestTo('/Account/CurrentUser').flush({ content: member });
    answer(
      '/Account/Permissions',
      refusedActions.map((actionTitle) => ({ actionTitle, isAuthorized: false })),
    );
    await settle();
    return TestBed.inject(Router).url;
  }

  it('lead a member from a refused page to the first one of the menu', async () => {
    await openAsMember('/jobs', ['Jobs']);
    answer('/GeneralSettings/feature-settings', {});
    await eventually(() => expect(TestBed.inject(Router).url).toBe('/feed'));
  });

  it('tell a member whose sign-in has run out, and remember the way back', async () => {
    expect(await openAsMember('/feed')).toBe('/feed');
    localStorage.setItem(LocalStorageKey.authTokenExpires, '2020-01-01T00:00:00Z');
    expect(await open('/jobs?page=2')).toBe('/?error=sessionended');
    expect(stored(LocalStorageKey.lastRequestedPath)).toBe('/jobs');
  });

  it('look again after a refusal whether the session goes on', async () => {
    await openAsMember('/feed');
    TestBed.inject(ZnErrorsService).notifyZnApiResponseWrapperError([401, undefined, undefined]);
    await open('/jobs');
    requestTo('/Account/CurrentUser').flush({ content: null });
    await settle();
    expect(TestBed.inject(Router).url).toBe('/?error=sessionended');
  });

  it('end no session of somebody who has taken the place of the member on show', async () => {
    await openAsMember('/feed');
    localStorage.setItem(LocalStorageKey.authToken, 'bearer other');
    await open('/jobs');
    TestBed.inject(MemberScope).end();
    expect(stored(LocalStorageKey.authToken)).toBe('bearer other');
  });

  it('end no session that another tab has begun since a visitor was refused', async () => {
    localStorage.clear();
    await open('/admin');
    const asVisitor = requestTo('/Account/CurrentUser');
    TestBed.inject(ZnLocalStorageService).setToken('new');
    asVisitor.flush({ content: null });
    requestTo('/Account/CurrentUser').flush({ content: { ...member, isSchoolAdmin: true } });
    await eventually(() => expect(TestBed.inject(Router).url).toBe('/admin'));
    expect(stored(LocalStorageKey.authToken)).toBe('bearer new');
  });

  it('ask the back end nothing with a token that has run out', async () => {
    localStorage.setItem(LocalStorageKey.authTokenExpires, '2020-01-01T00:00:00Z');
    await open('/admin');
    answer('/Account/Logout', true);
    TestBed.inject(HttpTestingController).verify();
    expect(stored(LocalStorageKey.authToken)).toBeNull();
  });

  it('take the token of an outside sign-in out of the address', async () => {
    history.replaceState(null, '', '/feed#expires=2999-01-01%2010:00&access_token=new');
    localStorage.clear();
    TestBed.inject(ProviderVisitService).begin();
    await openAsMember('/feed');
    expect(stored(LocalStorageKey.authToken)).toBe('bearer new');
    expect(stored(LocalStorageKey.authTokenExpires)).toBe('2999-01-01 10:00');
    expect(location.hash).toBe('');
  });

  it.each([
    ['stays', false, 'bearer mine', 1],
    ['is asked before a link signs somebody else in', true, 'bearer new', 2],
  ])('keep accounts apart: a member %s', async (_, isSwitching, token, id) => {
    history.replaceState(null, '', '/feed#expires=2999-01-01%2010:00&access_token=new');
    const confirm = TestBed.inject(ZnConfirmService);
    const asked = vi.fn();
    confirm.getConfirmRequest().subscribe(asked);
    TestBed.inject(Router).initialNavigation();
    await settle();
    const owners = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/Account/CurrentUser'));
    for (const owner of owners) {
      const isStranger = owner.request.headers.get('Authorization') === 'bearer new';
      owner.flush({ content: { ...member, id: isStranger ? 2 : 1 } });
    }
    expect(asked).toHaveBeenCalledOnce();
    expect(stored(LocalStorageKey.authToken)).toBe('bearer mine');
    confirm.notifyConfirmResponse(isSwitching);
    requestTo('/Account/CurrentUser').flush({ content: { ...member, id } });
    TestBed.inject(ZnAuthService).setAuthorizations([]);
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith('/feature-settings'))
      .forEach((request) => request.flush({ content: { isSuccess: true, data: {} } }));
    await eventually(() => expect(TestBed.inject(Router).url).toBe('/feed'));
    expect(stored(LocalStorageKey.authToken)).toBe(token);
    expect(location.hash).toBe('');
  });

  it('start anew in the language of the member, on the page that was asked for', async () => {
    localStorage.setItem(LocalStorageKey.language, '1');
    const reload = vi.spyOn(TestBed.inject(ReloadService), 'reload').mockReturnValue();
    await open('/jobs?page=2');
    requestTo('/Account/CurrentUser').flush({ content: { ...member, sharedLanguageId: 3, culture: 'he-IL' } });
    expect(reload).toHaveBeenCalledOnce();
    expect(location.pathname + location.search).toBe('/jobs?page=2');
    expect(stored(LocalStorageKey.language)).toBe('3');
  });

  it('take it out of the address of the administration too', async () => {
    localStorage.clear();
    TestBed.inject(ProviderVisitService).begin();
    history.replaceState(null, '', '/admin#expires=2999-01-01%2010:00&access_token=new');
    TestBed.inject(Router).initialNavigation();
    await settle();
    requestTo('/Account/CurrentUser').flush({ content: { ...member, isSchoolAdmin: true } });
    await eventually(() => expect(TestBed.inject(Router).url).toBe('/admin'));
    expect(location.hash).toBe('');
  });

  it.each([
    ['keep the sign-in of a member whom no server answers', null, 'bearer mine', '/errors/500'],
    ['keep it while the server is out of order', 500, 'bearer mine', '/errors/500'],
    ['end the sign-in of a member whom the server refuses', 401, null, '/?error=sessionended'],
  ])('%s', async (_, status, token, url) => {
    await open('/jobs?page=2');
    const request = requestTo('/Account/CurrentUser');
    if (status) {
      request.flush({ httpStatusCode: status, error: {} }, { status, statusText: 'No' });
    } else {
      request.error(new ProgressEvent('error'));
    }
    await settle();
    expect([stored(LocalStorageKey.authToken), TestBed.inject(Router).url]).toEqual([token, url]);
  });

  it.each([
    ['let in whom an administrator has approved meanwhile', { content: member }, '/feed'],
    [
      'keep somebody signed in who still waits, and reads another language here',
      { content: { ...member, approvalStatus: UserApprovalStatus.Pending, sharedLanguageId: 3 } },
      '/',
    ],
  ])('%s', async (_, body, url) => {
    localStorage.setItem(LocalStorageKey.language, '1');
    const reload = vi.spyOn(TestBed.inject(ReloadService), 'reload').mockReturnValue();
    TestBed.inject(UsersService).currentUser.set({ ...member, approvalStatus: UserApprovalStatus.Pending } as never);
    TestBed.inject(ZnAuthService).setAuthorizations([]);
    await open('/feed');
    requestTo('/Account/CurrentUser').flush(body);
    await settle();
    expect([stored(LocalStorageKey.authToken), TestBed.inject(Router).url]).toEqual(['bearer mine', url]);
    expect(reload).not.toHaveBeenCalled();
  });

  it.each([
    ['nobody', null, '/?error=sessionended'],
    ['somebody who waits for approval', { ...member, approvalStatus: UserApprovalStatus.Pending }, '/'],
  ])('sign %s out', async (_, content, url) => {
    await open('/admin');
    requestTo('/Account/CurrentUser').flush({ content });
    answer('/Account/Logout', true);
    await settle();
    expect(TestBed.inject(Router).url).toBe(url);
    expect(stored(LocalStorageKey.authToken)).toBeNull();
  });

  it.each([
    ['stays signed in while another tab leads them through the registration', true, 'bearer mine'],
    ['is signed out before the home page hears of them', false, null],
  ])('see to it that whoever waits for approval %s', async (_, isRegistering, token) => {
    vi.spyOn(TestBed.inject(RunningRegistration), 'isOf').mockReturnValue(timer(0).pipe(map(() => isRegistering)));
    const tokens: (string | null)[] = [];
    TestBed.runInInjectionContext(() => {
      const { currentUser } = inject(UsersService);
      effect(() => currentUser() && tokens.push(stored(LocalStorageKey.authToken)));
    });
    await open('/admin');
    requestTo('/Account/CurrentUser').flush({ content: { ...member, approvalStatus: UserApprovalStatus.Pending } });
    await eventually(() => expect(tokens).toEqual([token]));
    expect(TestBed.inject(Router).url).toBe('/');
  });

  it('leave the home page its time for somebody who waits for approval, and is told there', async () => {
    const startAnew = vi.spyOn(TestBed.inject(ReloadService), 'startAnew').mockReturnValue();
    await open('/');
    await open('/admin');
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(false);
    requestTo('/Account/CurrentUser').flush({ content: { ...member, approvalStatus: UserApprovalStatus.Pending } });
    await settle();
    expect(stored(LocalStorageKey.authToken)).toBeNull();
    expect(startAnew).not.toHaveBeenCalled();
  });
});
