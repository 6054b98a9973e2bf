import { EMPTY, NEVER, of, Subject, throwError, type Observable } from 'rxjs';
import { ApiErrorCode, ApiProcessCode } from '../../../core/gateway/api-response';
import { PeopleImport } from './people-import';

const file = new File([], 'people.csv');
const refusal = (code: ApiErrorCode) => throwError(() => ({ isSuccess: false, errors: [{ code, message: '' }] }));

describe('an upload of people', () => {
  it.each<[string, Observable<unknown>, string, boolean]>([
    ['is done', of(true), 'done', false],
    ['was cancelled', of(ApiProcessCode.CancelProcess), 'cancelled', false],
    ['is refused while another one runs', refusal(ApiErrorCode.PrepopulatedListUploadIsInProgress), 'failed', true],
    ['is refused for its content', refusal(ApiErrorCode.GenericError), 'failed', false],
    ['did not reach the server', throwError(() => ({})), 'failed', false],
    ['ends with the member’s visit', EMPTY, 'failed', false],
  ])('that %s', async (_, upload$, end, isRunning) => {
    const upload = new PeopleImport(() => NEVER);
    const ended = upload.run(file, upload$);
    expect(await ended).toBe(end);
    expect([upload.isRunning(), upload.fileName()]).toEqual([isRunning, '']);
  });

  it('runs until the back end lets go of it', async () => {
    const answers = [throwError(() => ({})), of(true), of(true)];
    const upload = new PeopleImport(() => answers.shift()!);
    upload.isRunning.set(true);
    upload.cancel();
    expect(upload.isRunning()).toBe(true);
    upload.cancel();
    expect(upload.isRunning()).toBe(false);

    const own = new Subject<ApiProcessCode>();
    const ended = upload.run(file, own);
    upload.cancel();
    expect(upload.isRunning()).toBe(true);
    own.next(ApiProcessCode.CancelProcess);
    expect(await ended).toBe('cancelled');
    expect(upload.isRunning()).toBe(false);
  });
});
