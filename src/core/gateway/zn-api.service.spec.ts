import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnEnvironment } from '../environment/zn-environment';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { ApiErrorCode } from './api-response';
import { askedFor, emptyRefuses, falseIsAnAnswer, quietly } from './request-options';
import { ZnApiService } from './zn-api.service';
import { eventually } from '../../testing/eventually';

describe('ZnApiService', () => {
  let gateway: ZnApiService;
  let reports: unknown[];
  let outcome: unknown;

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([{ path: '**', children: [] }])],
    });
    gateway = TestBed.inject(ZnApiService);
    reports = [];
    outcome = undefined;
    const errors = TestBed.inject(ZnErrorsService);
    errors.getHttpError().subscribe((report) => reports.push(report));
    errors.getAppError().subscribe((report) => reports.push(report));
    errors.getTokenError().subscribe((report) => reports.push(report));
  });

  const watch = (call: Observable<unknown>) =>
    call.subscribe({
      next: (value) => (outcome = value),
      error: () => (outcome = 'failed'),
      complete: () => (outcome ??= 'ended'),
    });

  it('names platform, language and member, and lets the caller say otherwise', () => {
    Object.assign(gateway, { hdrHorizontalId: 7, hdrHorizontalName: 'larkmoor', hdrSharedLanguageId: 3, version: '2' });
    localStorage.setItem(LocalStorageKey.authToken, 'bearer mine');
    const headers = gateway.getRequestOptions({}, {}, true).headers!;
    expect(headers.keys().map((name) => [name, headers.get(name)])).toEqual([
      ['HorizontalId', '7'],
      ['HorizontalName', 'larkmoor'],
      ['SharedLanguageId', '3'],
      ['Authorization', 'bearer mine'],
      ['zn-app-id', '2'],
      ['Access-Control-Allow-Origin', '*'],
      ['Content-Type', 'application/json'],
    ]);
    const own = gateway.getRequestOptions({ headers: headers.set('Authorization', 'other') }, new FormData()).headers!;
    expect(own.get('Authorization')).toBe('other');
  });

  const error = { message: 'No.' };
  it.each([
    ['a refusal', { httpStatusCode: 400, error, modelStateErrors: 'why' }, [[400, error, 'why']]],
    ['too many requests', { httpStatusCode: 429, content: 'Slower.' }, [[429, { message: 'Slower.' }, undefined]]],
    ['a fault of the server', { httpStatusCode: 500, error }, []],
    ['a body of another kind', 'gateway time-out', [[500, undefined, undefined]]],
    [
      'a page that an upload cannot read',
      { error: new SyntaxError('<'), text: '<html>' },
      [[500, undefined, undefined]],
    ],
    ['a 403 without a code', { httpStatusCode: 403, error }, [[403, error, undefined]]],
  ])('reports %s', (_, body, expected) => {
    TestBed.inject(ZnEnvironment).production = true;
    watch(gateway.get('/thing'));
    requestTo('/thing').flush(body, { status: 400, statusText: 'Bad Request' });
    expect(outcome).toBe('failed');
    expect(reports).toEqual(expected);
  });

  it.each<[string, () => Observable<unknown>]>([
    ['sent something', () => gateway.post('/thing', {})],
    ['asked for something', () => gateway.get('/thing', askedFor)],
  ])('tells who %s that the server failed, without its inner details', (_, ask) => {
    TestBed.inject(ZnEnvironment).production = true;
    watch(ask());
    requestTo('/thing').flush({ httpStatusCode: 500, error }, { status: 500, statusText: 'Server Error' });
    expect([outcome, reports]).toEqual(['failed', [[]]]);
  });

  it('asks the caller at the moment of failure who tells of it, and tells itself that a session has ended', () => {
    let isElsewhere = false;
    const options = { isToldByCaller: () => isElsewhere };
    const fail = (call: Observable<unknown>, status: number) => {
      watch(call);
      isElsewhere = true;
      requestTo('/thing').flush(null, { status, statusText: '' });
      isElsewhere = false;
      return [outcome, reports.length];
    };
    expect(fail(gateway.post('/thing', {}, options), 400)).toEqual(['failed', 0]);
    expect(fail(gateway.downloadFileWithPost('/thing', {}, undefined, options), 500)).toEqual(['failed', 0]);
    expect(fail(gateway.post('/thing', {}, options), 401)).toEqual(['failed', 1]);
  });

  it('leads a member whose password has to be renewed to the page for it', async () => {
    watch(gateway.get('/thing'));
    const message = JSON.stringify({ code: 'c+1', email: 'a@b.example' });
    requestTo('/thing').flush({ httpStatusCode: 403, error: { message } }, { status: 403, statusText: 'Forbidden' });
    await eventually(() =>
      expect(TestBed.inject(Router).url).toBe('/account/forgotPassword?code=c%2B1&email=a@b.example'),
    );
    expect(reports).toEqual([]);
  });

  it('ends quietly what fails for a member who has signed out, and tells the visitor of the next failure', () => {
    const storage = TestBed.inject(ZnLocalStorageService);
    storage.setToken('t');
    watch(gateway.get('/thing'));
    storage.removeToken();
    storage.set(LocalStorageKey.userSignedOut, 'true');
    requestTo('/thing').error(new ProgressEvent('error'));
    expect([outcome, reports]).toEqual(['ended', []]);
    watch(gateway.get('/thing'));
    requestTo('/thing').flush(null, { status: 401, statusText: 'Unauthorized' });
    expect([outcome, reports]).toEqual(['ended', []]);
    watch(gateway.get('/thing'));
    requestTo('/thing').error(new ProgressEvent('error'));
    expect([outcome, reports]).toEqual(['failed', [[500, undefined, undefined]]]);
  });

  it('tells of a file that does not arrive, unless the member signs out', () => {
    const refuse = () => requestTo('/file').flush(new Blob(), { status: 500, statusText: 'Server Error' });
    watch(gateway.downloadFile('/file'));
    refuse();
    expect([outcome, reports]).toEqual(['failed', [[]]]);
    watch(gateway.downloadFileWithPost('/file', {}));
    requestTo('/file').error(new ProgressEvent('error'));
    expect(reports).toEqual([[], [500, undefined, undefined]]);

    TestBed.inject(ZnLocalStorageService).set(LocalStorageKey.userSignedOut, 'true');
    watch(gateway.downloadFile('/file'));
    refuse();
    expect(reports).toHaveLength(2);
  });

  it('tells why a file is refused', async () => {
    const body = { httpStatusCode: 400, error: { message: 'Not for you.' } };
    watch(gateway.downloadFile('/file'));
    const file = new Blob([JSON.stringify(body)], { type: 'application/json' });
    requestTo('/file').flush(file, { status: 400, statusText: 'Bad Request' });
    await eventually(() => expect([outcome, reports]).toEqual(['failed', [[400, body.error, undefined]]]));
  });

  const refusal = { content: { isSuccess: false, errors: [{ code: 100, message: 'Not yet.' }] } };
  it.each<[string, string, string, boolean]>([
    ['a refusal with the status 200', JSON.stringify(refusal), 'application/json; charset=utf-8', false],
    ['a file that is JSON itself', '{"content":{"isSuccess":true}}', 'application/json', true],
    ['a file that only calls itself JSON', 'a,b', 'application/json', true],
    ['a table', JSON.stringify(refusal), 'text/csv', true],
  ])('knows %s', async (_, text, type, isFile) => {
    const file = new Blob([text], { type });
    watch(gateway.downloadFile('/file'));
    requestTo('/file').flush(file);
    await eventually(() => expect(outcome).toBe(isFile ? file : 'failed'));
    expect(reports).toEqual(isFile ? [] : [refusal.content.errors]);
  });

  it('sends no empty file', () => {
    watch(gateway.uploadFile('/table', new File([], 'list.csv')));
    TestBed.inject(HttpTestingController).expectNone(() => true);
    expect([outcome, reports]).toEqual(['failed', [[{ code: ApiErrorCode.EmptyFile, message: '' }]]]);
  });

  it('keeps the token from the content server', () => {
    localStorage.setItem(LocalStorageKey.authToken, 'bearer mine');
    watch(gateway.downloadContent('https://api.test/content'));
    expect(requestTo('/content').request.headers.keys()).toEqual([]);
  });

  it('unwraps the envelope, and fails with its errors', () => {
    watch(gateway.get('/thing'));
    requestTo('/thing').flush({ content: { isSuccess: false, data: 1, errors: [] } });
    expect([outcome, reports]).toEqual(['failed', [[]]]);
    watch(gateway.account_get('/thing'));
    requestTo('/thing').flush({ content: { isSuccess: false, id: 1 } });
    expect(outcome).toEqual({ isSuccess: false, id: 1 });
  });

  it.each<[string, (path: string) => Observable<unknown>, unknown, unknown[]]>([
    ['refuses a write, and is told', (path) => gateway.post(path, {}), 'failed', [[]]],
    ['is an answer to a question', (path) => gateway.get(path), false, []],
    ['is one where the caller says so', (path) => gateway.put(path, {}, falseIsAnAnswer), false, []],
    ['is no news to whoever asked for nothing', (path) => gateway.delete(path, quietly), 'failed', []],
    ['ends a silent call', (path) => gateway.post(path, {}, undefined, undefined, false, true), 'ended', []],
  ])('takes care of what false means: it %s', (_, ask, expected, told) => {
    watch(ask('/thing'));
    answer('/thing', false);
    expect([outcome, reports]).toEqual([expected, told]);
  });

  it.each<[unknown, unknown]>([
    [null, 'failed'],
    ['', 'failed'],
    [0, 'failed'],
    [-1, 'failed'],
    [false, 'failed'],
    [7, 7],
    [[], []],
  ])('knows whether %j refuses where an empty answer does', (data, expected) => {
    watch(gateway.get('/thing', emptyRefuses));
    answer('/thing', data);
    expect([outcome, reports]).toEqual([expected, expected === 'failed' ? [[]] : []]);
  });

  it('tells once of an ended session, unless the member has asked for something, and guards hear each time', () => {
    const storage = TestBed.inject(ZnLocalStorageService);
    const refuse = (call: Observable<unknown>) => {
      watch(call);
      requestTo('/thing').flush({ httpStatusCode: 401, error }, { status: 401, statusText: 'Unauthorized' });
      return reports.pop();
    };
    const told = [401, error, undefined];
    const isKnown = [401, undefined, undefined, true];
    storage.setToken('first');
    expect(refuse(gateway.get('/thing', quietly))).toEqual(told);
    expect(refuse(gateway.get('/thing', quietly))).toEqual(isKnown);
    expect(refuse(gateway.get('/thing'))).toEqual(told);
    storage.setToken('second');
    expect(refuse(gateway.get('/thing', quietly))).toEqual(told);
  });

  it('takes an answer without content for an empty one', () => {
    watch(gateway.put('/thing', {}, emptyRefuses));
    requestTo('/thing').flush(null);
    expect([outcome, reports]).toEqual(['failed', [[]]]);
    watch(gateway.put('/thing', {}, { ...quietly, ...emptyRefuses }));
    requestTo('/thing').flush({});
    expect([outcome, reports]).toEqual(['failed', [[]]]);
  });

  it('encodes the user name twice, and passes a refused sign-in on', () => {
    watch(gateway.token('a+b@post.example', 'p&w', true));
    const request = requestTo('/token');
    expect(request.request.body).toBe('grant_type=password&username=a%252Bb%2540post.example&password=p%2526w');
    expect(request.request.headers.get('onlyAdminAllowed')).toBe('true');
    const refusal = { error: 'invalid_grant', error_description: 'Wrong.' };
    request.flush(refusal, { status: 400, statusText: 'Bad Request' });
    expect(reports).toEqual([['invalid_grant', 'Wrong.']]);
  });
});
