import { TestBed } from '@angular/core/testing';
import { ScriptLoader } from '../browser/script-loader';
import { ZnApiService } from '../gateway/zn-api.service';
import { ZnGoogleAuthService } from './zn-google-auth.service';
import { ZnGoogleCalendar } from './zn-google-calendar';

describe('ZnGoogleCalendar', () => {
  const load = vi.fn();
  const insert = vi.fn();
  const tokenClient = { callback: vi.fn<(answer: object) => void>(), requestAccessToken: vi.fn() };
  let describeCalendar: () => void;

  beforeEach(() => {
    load.mockReset().mockImplementation(() => {
      vi.stubGlobal('gapi', {
        load: (_: string, { callback }: { callback: () => void }) => callback(),
        client: {
          init: () => Promise.resolve(),
          load: () => new Promise<void>((resolve) => (describeCalendar = resolve)),
          calendar: { events: { insert } },
        },
      });
      vi.stubGlobal('google', { accounts: { oauth2: { initTokenClient: () => tokenClient } } });
      return Promise.resolve();
    });
    insert.mockReset().mockResolvedValue({ result: {} });
    TestBed.configureTestingModule({
      providers: [
        { provide: ScriptLoader, useValue: { load } },
        { provide: ZnApiService, useValue: { googleClientId: 'client' } },
      ],
    });
  });

  afterEach(() => vi.unstubAllGlobals());

  it('loads everything once and keeps an early event until the calendar is known', async () => {
    const calendar = TestBed.inject(ZnGoogleCalendar);
    await Promise.all([calendar.load(), calendar.load()]);
    expect(load).toHaveBeenCalledTimes(2);

    expect(await calendar.insertEvent(null)).toBeNull();
    const inserted = calendar.insertEvent({ summary: 'Tea', conferenceData: {} });
    await Promise.resolve();
    expect(insert).not.toHaveBeenCalled();
    describeCalendar();
    expect(await inserted).toEqual({ result: {} });
    expect(insert).toHaveBeenCalledWith(expect.objectContaining({ calendarId: 'primary', conferenceDataVersion: 1 }));
  });

  it('asks for the member’s consent', async () => {
    await TestBed.inject(ZnGoogleCalendar).load();
    const auth = TestBed.inject(ZnGoogleAuthService);
    const refused = auth.getToken();
    tokenClient.callback({ error: 'access_denied' });
    await expect(refused).rejects.toMatchObject({ cause: { error: 'access_denied' } });
    const given = auth.getToken();
    tokenClient.callback({ access_token: 'token' });
    await expect(given).resolves.toBeUndefined();
  });
});
