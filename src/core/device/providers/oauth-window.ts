import { phone } from '../native-app';

export interface OauthRequest {
  /** Address of the provider's authorisation page. */
  authorizeUrl: string;
  clientId: string;
  scope: readonly string[];
  redirectUri: string;
}

/** The provider keeps its own sign-in between visits. */
const WINDOW_OPTIONS = 'location=no,clearsessioncache=no,clearcache=no';

/**
 * Runs a provider's authorisation page inside the app and answers the code of its redirect.
 * Only a redirect that returns our own random state counts: others may open such an address too.
 */
export function authorize({ authorizeUrl, clientId, scope, redirectUri }: OauthRequest): Promise<string> {
  const state = crypto.randomUUID();
  const query = new URLSearchParams({
    response_type: 'code',
    client_id: clientId,
    redirect_uri: redirectUri,
    scope: scope.join(' '),
    state,
  });
  return new Promise((resolve, reject) => {
    const page = phone.cordova!.InAppBrowser.open(`${authorizeUrl}?${query}`, '_blank', WINDOW_OPTIONS);
    page.addEventListener('loadstart', ({ url }) => {
      if (!url.startsWith(`${redirectUri}?`)) {
        return;
      }
      const answer = new URL(url).searchParams;
      const code = answer.get('code');
      if (code && answer.get('state') === state) {
        resolve(code);
      } else {
        reject(failure(answer.get('error')));
      }
      page.close();
    });
    // Closing after an answer changes nothing: the promise is settled.
    page.addEventListener('exit', () => reject(failure('user_cancelled')));
  });
}

/** The message is a record as text, as the phone's own OAuth windows give it. */
function failure(error: string | null): Error {
  const errorCode = error?.startsWith('user_cancelled') ? 'USER_CANCELLED' : 'LOGIN_FAILED';
  return new Error(JSON.stringify({ errorCode, error }));
}
