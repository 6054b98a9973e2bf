import { DOCUMENT } from '@angular/common';
import {
  HttpClient,
  HttpErrorResponse,
  HttpEventType,
  HttpHeaders,
  HttpParams,
  HttpXhrBackend,
} from '@angular/common/http';
import { inject, Injector, Service } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  firstValueFrom,
  from,
  map,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import { AppInfoProvider, type AppInfo } from '../environment/app-info-provider';
import { ZnEnvironment } from '../environment/zn-environment';
import { withLists } from '../helpers/with-lists';
import { MemberScope } from '../member/member-scope';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { AnswersAhead } from './answers-ahead';
import { type ApiErrorBody, ApiErrorCode, type ApiResponse, type ApiResponseContent } from './api-response';
import { ApiServerType } from './api-server-type';
import { errorIn, refusalIn } from './file-refusal';
import type { HorizontalInfo } from './horizontal-info';
import { FALSE_IS_AN_ANSWER, isToldByCaller, UPLOAD_PROGRESS, type RequestOptions } from './request-options';
import { parseResetLink } from './reset-link';
import { serverAddresses } from './server-addresses';
import { takeStartAnswers } from './start-answers';
import type { TokenErrorBody, TokenResponse } from './token-response';

type HttpMethod = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE' | 'OPTIONS' | 'HEAD';

/**
 * The only road to the back end. Adds the headers, unwraps the envelope and reports failures on the error bus.
 * A failed call of a member who has signed out meanwhile completes without a value, and so does every call of a member in
 * whose place another one has signed in: callers that need a value give a default. Where that happened in another tab
 * nothing leaves this one until `OtherTabsService` knows who it is.
 */
@Service()
export class ZnApiService {
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly environment = inject(ZnEnvironment);
  private readonly errors = inject(ZnErrorsService);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly memberLeft$ = inject(MemberScope).ended$;
  private readonly document = inject(DOCUMENT);
  private readonly page = this.document.defaultView?.location;
  private readonly answersAhead = new AnswersAhead();
  /** The session of which the member has heard, without asking for anything, that it has ended. */
  private endedToken?: string | null;
  /**
   * Told by `OtherTabsService` when another tab has stored a token: true once it is known to be this member's, false when
   * nobody could find out. What waits for it then leaves, or fails as if the server were out of reach.
   */
  readonly tokenChecked = new Subject<boolean>();

  hdrHorizontalId?: number;
  hdrHorizontalName?: string;
  hdrSharedLanguageId?: number;
  hrdSharedLanguageCulture = 'en-EN';

  // The platform's identity: set once by start-up, before the first page is shown.
  isMaintenanceMode = false;
  schoolName = '';
  websiteName = '';
  logoUrl = '';
  mobileCoverUrl = '';
  homeSliderImageUrls: string[] = [];
  bodyFirstImageUrl = '';
  bodySecondImageUrl = '';
  googleClientId = '';
  googleApiKey = '';
  urlAddress = '';
  hasNativeApp = false;
  isProgressiveWebAppEnabled = false;
  version = '';

  // Read at each request: guards and root effects create this service before start-up has filled the environment.
  get baseUrl(): string | undefined {
    return serverAddresses(this.environment, this.page).baseUrl;
  }

  get bgUrl(): string | undefined {
    return serverAddresses(this.environment, this.page).bgUrl;
  }

  get hdrAuthorization(): string | null {
    return this.storage.get(LocalStorageKey.authToken);
  }

  get<T>(path: string, options?: RequestOptions, server = ApiServerType.baseUrl): Observable<T> {
    return this.requestData<T>('GET', path, null, options, server);
  }

  /** For what the first page will ask for in a moment, under exactly this path: it then finds the answer waiting. */
  askAhead(path: string): void {
    const url = this.getServerUrl(path);
    this.answersAhead.add(this.aheadKey(url), this.http.get(url, this.getRequestOptions()));
  }

  /** A silent call is for what the member must never hear of, such as usage events. */
  post<T>(
    path: string,
    body: unknown,
    options?: RequestOptions,
    server = ApiServerType.baseUrl,
    sendAppVersion = false,
    silent = false,
  ): Observable<T> {
    return this.requestData<T>('POST', path, body, options, server, sendAppVersion, silent);
  }

  put<T>(path: string, body: unknown, options?: RequestOptions): Observable<T> {
    return this.requestData<T>('PUT', path, body, options);
  }

  patch<T>(path: string, body: unknown, options?: RequestOptions): Observable<T> {
    return this.requestData<T>('PATCH', path, body, options);
  }

  delete<T>(path: string, options?: RequestOptions): Observable<T> {
    return this.requestData<T>('DELETE', path, null, options);
  }

  /** The account endpoints put their answer into `content` itself, whatever `isSuccess` says. */
  account_get<T>(path: string, options?: RequestOptions): Observable<T | null> {
    return this.request<T>('GET', path, null, options).pipe(map(contentOf));
  }

  account_post<T>(path: string, body: unknown, options?: RequestOptions, sendAppVersion = false): Observable<T | null> {
    return this.request<T>('POST', path, body, options, ApiServerType.baseUrl, sendAppVersion).pipe(map(contentOf));
  }

  /** An empty file stays here: a table without a line would take the place of all that is stored. */
  uploadFile<T>(path: string, file: File, server = ApiServerType.baseUrl, options?: RequestOptions): Observable<T> {
    if (!file.size) {
      return this.refuse({ errors: [{ code: ApiErrorCode.EmptyFile, message: '' }] });
    }
    const form = new FormData();
    form.append('uploadFile', file, file.name);
    return this.post<T>(path, form, options, server);
  }

  downloadFile(path: string, server = ApiServerType.baseUrl): Observable<Blob> {
    return this.requestFile('GET', this.getServerUrl(path, server), null);
  }

  downloadFileWithPost(
    path: string,
    body: unknown,
    server = ApiServerType.baseUrl,
    options?: Pick<RequestOptions, 'isToldByCaller'>,
  ): Observable<Blob> {
    return this.requestFile('POST', this.getServerUrl(path, server), body, options);
  }

  /** From the content server, which must not see the platform's headers. */
  downloadContent(address: string): Observable<Blob> {
    return this.download(this.http.get(address, { responseType: 'blob' }));
  }

  /** The back end decodes user name and password twice, so they are encoded here and again by the form. */
  token(userName: string, password: string, onlyAdminAllowed = false): Observable<TokenResponse> {
    return this.requestToken(
      {
        grant_type: 'password',
        username: encodeURIComponent(userName),
        password: encodeURIComponent(password),
      },
      { onlyAdminAllowed: String(onlyAdminAllowed) },
    );
  }

  /** Trades an outside provider's token for one of the platform. */
  tokenExchange(subjectToken: string, provider: string, syncedUserId?: number | string): Observable<TokenResponse> {
    return this.requestToken(
      {
        grant_type: 'urn:ietf:params:oauth:grant-type:token-exchange',
        subject_token: subjectToken,
        subject_token_type: 'urn:ietf:params:oauth:token-type:access_token',
        provider,
      },
      syncedUserId ? { SyncedUserId: String(syncedUserId) } : {},
    );
  }

  redirectToApi(path: string, isApiPath: boolean): void {
    this.page?.assign(isApiPath ? `${this.baseUrl}${path}` : path);
  }

  /** Identifies the platform. Whatever goes wrong means maintenance, never a failed start. */
  async initHttpHeaders(): Promise<void> {
    try {
      const { appId } = await this.getAppInfo();
      for (const [path, body] of takeStartAnswers(this.document, appId)) {
        this.answersAhead.add(this.aheadKey(this.getServerUrl(path)), of(body));
      }
      const info = await firstValueFrom(this.get<HorizontalInfo>(`/Horizontal/HorizontalId?url=${appId}`));
      const { id, dbName, name, ...identity } = info;
      Object.assign(this, withLists(identity, 'homeSliderImageUrls'));
      this.hdrHorizontalId = id;
      this.hdrHorizontalName = dbName;
      this.schoolName = name;
    } catch {
      this.isMaintenanceMode = true;
    }
  }

  getAppInfo(): Promise<AppInfo> {
    return firstValueFrom(this.injector.get(AppInfoProvider).getAppInfo());
  }

  getServerUrl(path: string, server = ApiServerType.baseUrl): string {
    if (path.startsWith('http')) {
      return path;
    }
    return `${server === ApiServerType.backgroundServerUrl ? this.bgUrl : this.baseUrl}${path}`;
  }

  getRequestOptions(options: RequestOptions = {}, body?: unknown, sendAppVersion = false): RequestOptions {
    const headers = this.setDefaultHttpHeaders(options.headers, sendAppVersion);
    return { ...options, headers: this.setHttpContentTypeHeaderByBody(headers, body) };
  }

  setDefaultHttpHeaders(headers = new HttpHeaders(), sendAppVersion = false): HttpHeaders {
    const defaults: Record<string, string | number | null | undefined> = {
      HorizontalId: this.hdrHorizontalId,
      HorizontalName: this.hdrHorizontalName,
      SharedLanguageId: this.hdrSharedLanguageId,
      Authorization: this.hdrAuthorization,
      'zn-app-id': sendAppVersion ? this.version : null,
    };
    for (const [name, value] of Object.entries(defaults)) {
      if (value && !headers.has(name)) {
        headers = headers.set(name, String(value));
      }
    }
    return headers.set('Access-Control-Allow-Origin', '*');
  }

  setHttpContentTypeHeaderByBody(headers = new HttpHeaders(), body?: unknown): HttpHeaders {
    if (body instanceof FormData) {
      return headers;
    }
    if (body instanceof HttpParams || body instanceof URLSearchParams) {
      return headers.set('Content-Type', 'application/x-www-form-urlencoded');
    }
    const isBinary = body instanceof Blob || body instanceof ArrayBuffer || ArrayBuffer.isView(body);
    return headers.set('Content-Type', isBinary ? 'application/octet-stream' : 'application/json');
  }

  /**
   * Everything that goes out in the member's name passes here. The stored token may be that of somebody who has signed in
   * in another tab: then it waits. Headers that name a member themselves need not.
   */
  inOwnName<T>(send: () => Observable<T>, headers?: HttpHeaders): Observable<T> {
    return defer(() =>
      !this.hdrAuthorization || this.storage.hasOwnToken() || headers?.has('Authorization')
        ? send()
        : this.tokenChecked.pipe(
            take(1),
            takeUntil(this.memberLeft$),
            // Yet another one may have come meanwhile.
            switchMap((isOwn) => (isOwn ? this.inOwnName(send) : throwError(() => new HttpErrorResponse({})))),
          ),
    );
  }

  /**
   * The server's own trouble is not for members. Whoever has sent something or wants to open a page has to hear of it all
   * the same.
   */
  isOwnTrouble({ error, httpStatusCode }: ApiErrorBody): boolean {
    return Boolean(error) && httpStatusCode === 500 && this.environment.production;
  }

  private requestData<T>(...request: Parameters<ZnApiService['request']>): Observable<T> {
    const [method, , , options, , , silent] = request;
    return this.request<ApiResponseContent<T>>(...request).pipe(
      switchMap((response) => {
        const content: Partial<ApiResponseContent<T>> = contentOf(response) ?? { isSuccess: true };
        if (content.isSuccess !== false && !refuses(content.data, method, options)) {
          return [(content.data ?? null) as T];
        }
        return silent ? EMPTY : this.refuse(content, options);
      }),
    );
  }

  private request<T>(
    method: HttpMethod,
    path: string,
    body: unknown,
    options?: RequestOptions,
    server = ApiServerType.baseUrl,
    sendAppVersion = false,
    silent = false,
  ): Observable<{ content: T } | null> {
    // Whoever has signed out is a visitor now, and hears of what fails.
    let asker: string | null;
    // Some requests are made up before start-up knows the servers, or before anybody has signed in.
    return this.inOwnName(() => {
      const token = this.hdrAuthorization;
      asker = token;
      const url = this.getServerUrl(path, server);
      const request = { ...this.getRequestOptions(options, body, sendAppVersion), body };
      const showProgress = options?.context?.get(UPLOAD_PROGRESS);
      const answer$ = showProgress
        ? this.upload<{ content: T } | null>(method, url, request, showProgress)
        : this.http.request<{ content: T } | null>(method, url, { ...request, observe: 'body' });
      const isPlain = method === 'GET' && !options;
      return (isPlain ? this.answersAhead.takeOr(this.aheadKey(url), answer$) : answer$).pipe(
        takeUntil(this.memberLeft$.pipe(filter(() => this.isOfAnother(token)))),
      );
    }, options?.headers).pipe(
      catchError((failure: HttpErrorResponse) => {
        if (silent || (this.isSigningOut && (asker || options?.headers || failure.status === 401))) {
          return EMPTY;
        }
        const errorBody = bodyOf<ApiErrorBody>(failure);
        // Nobody has asked for what may fail without a word when the line is cut.
        const isUnaskedEnd = failure.status === 401 && isToldByCaller(0, options);
        if (isUnaskedEnd && this.endedToken === this.storage.ownToken) {
          this.errors.notifyZnApiResponseWrapperError([401, undefined, undefined, true]);
        } else if (!isToldByCaller(failure.status, options)) {
          this.reportFailure(errorBody, method !== 'GET' || options?.isAskedFor);
        }
        if (isUnaskedEnd) {
          this.endedToken = this.storage.ownToken;
        }
        return throwError(() => errorBody);
      }),
    );
  }

  private requestFile(method: HttpMethod, url: string, body: unknown, options?: RequestOptions): Observable<Blob> {
    return this.download(
      this.inOwnName(() => {
        const headers = this.setDefaultHttpHeaders();
        return this.http.request(method, url, { body, headers, responseType: 'blob' });
      }),
      options,
    ).pipe(
      switchMap((file) =>
        from(refusalIn(file)).pipe(switchMap((refusal) => (refusal ? this.refuse(refusal, options) : [file]))),
      ),
    );
  }

  private refuse(content: Partial<ApiResponseContent<unknown>>, options?: RequestOptions): Observable<never> {
    return defer(() => {
      if (!isToldByCaller(200, options)) {
        this.errors.notifyZnResponseError(content.errors ?? []);
      }
      return throwError(() => content);
    });
  }

  /** Tells the member of a file that does not arrive. The caller only ends its waiting. */
  private download(file$: Observable<Blob>, options?: RequestOptions): Observable<Blob> {
    return file$.pipe(
      catchError((failure: HttpErrorResponse) => {
        if (this.isSigningOut) {
          return EMPTY;
        }
        return from(errorIn(failure)).pipe(
          switchMap((body) => {
            if (body && !isToldByCaller(failure.status, options)) {
              this.reportFailure(body, true);
            }
            return body ? throwError(() => body) : this.refuse({}, options);
          }),
        );
      }),
    );
  }

  private upload<T>(
    method: HttpMethod,
    url: string,
    request: RequestOptions & { body: unknown },
    showProgress: (percent: number) => void,
  ): Observable<T> {
    // The usual way of sending does not tell how far it has come.
    const http = new HttpClient(this.injector.get(HttpXhrBackend));
    return http.request<T>(method, url, { ...request, observe: 'events', reportUploadProgress: true }).pipe(
      tap((event) => {
        if (event.type === HttpEventType.UploadProgress && event.total) {
          showProgress(Math.round((event.loaded / event.total) * 100));
        }
      }),
      filter((event) => event.type === HttpEventType.Response),
      map(({ body }) => body as T),
    );
  }

  private get isSigningOut(): boolean {
    return this.storage.get(LocalStorageKey.userSignedOut) === 'true';
  }

  /** An answer is for the member who asked. */
  private aheadKey(url: string): string {
    return `${this.hdrAuthorization} ${url}`;
  }

  private isOfAnother(token: string | null): boolean {
    return token !== null && this.hdrAuthorization !== null && this.hdrAuthorization !== token;
  }

  /** The server's own trouble is news only for who has asked for something. */
  private reportFailure(failure: ApiErrorBody, isAskedFor?: boolean): void {
    const { httpStatusCode, error, modelStateErrors, content } = failure;
    if (!error) {
      this.errors.notifyZnApiResponseWrapperError(
        httpStatusCode === 429 ? [429, { message: content }, modelStateErrors] : [500, undefined, undefined],
      );
      return;
    }
    if (this.isOwnTrouble(failure)) {
      if (isAskedFor) {
        this.errors.notifyZnResponseError([]);
      }
      return;
    }
    const resetLink = httpStatusCode === 403 ? parseResetLink(error.message) : null;
    if (resetLink) {
      void this.injector.get(Router).navigate(['/account/forgotPassword'], { queryParams: resetLink });
      return;
    }
    this.errors.notifyZnApiResponseWrapperError([httpStatusCode ?? 500, error, modelStateErrors]);
  }

  private requestToken(fields: Record<string, string>, headers: Record<string, string>): Observable<TokenResponse> {
    const body = new URLSearchParams(fields).toString();
    const tokenHeaders = this.setDefaultHttpHeaders(new HttpHeaders(headers)).set(
      'Content-Type',
      'application/x-www-form-urlencoded',
    );
    return this.http.post<TokenResponse>(this.getServerUrl('/token'), body, { headers: tokenHeaders }).pipe(
      catchError((failure: HttpErrorResponse) => {
        const errorBody = bodyOf<TokenErrorBody & Pick<ApiErrorBody, 'content'>>(failure);
        this.errors.notifyZnApiTokenError(errorBody.error, errorBody.error_description ?? errorBody.content);
        return throwError(() => errorBody);
      }),
    );
  }
}

/** Whether an answer says that nothing was changed, though its envelope speaks of success. */
function refuses(data: unknown, method: HttpMethod, options: RequestOptions | undefined): boolean {
  if (options?.emptyRefuses) {
    return !data || (typeof data === 'number' && data < 0);
  }
  return data === false && method !== 'GET' && !options?.context?.get(FALSE_IS_AN_ANSWER);
}

function contentOf<T>(response: ApiResponse<unknown> | { content: T } | null): T | null {
  return (response?.content as T | undefined) ?? null;
}

/**
 * A request that never reached the server fails with a progress event in place of a body, an upload whose answer cannot
 * be read with a record that holds the parser's error.
 */
function bodyOf<T extends object>(failure: HttpErrorResponse): T {
  const body = failure.error as { error?: unknown } | null;
  const isBody = body && typeof body === 'object' && !(body instanceof Event) && !(body.error instanceof Error);
  return isBody ? (body as T) : ({} as T);
}
