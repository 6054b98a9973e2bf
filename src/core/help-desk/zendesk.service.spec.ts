import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ScriptLoader } from '../browser/script-loader';
import { MobileService } from '../device/mobile.service';
import { MemberScope } from '../member/member-scope';
import { ZendeskService } from './zendesk.service';

describe('ZendeskService', () => {
  const isMobileModeOn = signal(false);
  const load = vi.fn();
  const commands: unknown[][] = [];
  let finishLoading: () => void;
  let helpDesk: ZendeskService;

  const page = globalThis as { zendeskToken?: string };
  const settle = () => vi.advanceTimersByTimeAsync(0);

  beforeEach(() => {
    vi.useFakeTimers();
    isMobileModeOn.set(false);
    commands.length = 0;
    load.mockReset().mockReturnValue(new Promise<void>((resolve) => (finishLoading = resolve)));
    vi.stubGlobal('zE', (...command: unknown[]) =>
      typeof command[0] === 'function' ? (command[0] as () => void)() : commands.push(command),
    );
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: ScriptLoader, useValue: { load } },
        { provide: MobileService, useValue: { isMobileModeOn } },
      ],
    });
    helpDesk = TestBed.inject(ZendeskService);
  });

  afterEach(() => {
    TestBed.inject(HttpTestingController).verify();
    vi.useRealTimers();
    vi.unstubAllGlobals();
    delete page.zendeskToken;
  });

  it('keeps a member signed in to the widget, and each member to their own', async () => {
    helpDesk.setupWidget(true);
    answer('/widgets/zendesk', { authToken: 'first', culture: 'he' });
    finishLoading();
    await settle();
    expect(commands).toEqual([['webWidget', 'setLocale', 'he']]);

    await vi.advanceTimersByTimeAsync(90 * 60_000);
    answer('/widgets/zendesk', { authToken: 'renewed' });
    expect(page.zendeskToken).toBe('renewed');
    expect(load).toHaveBeenCalledOnce();

    TestBed.inject(MemberScope).end();
    expect(commands.at(-1)).toEqual(['webWidget', 'logout']);
    expect(page.zendeskToken).toBeUndefined();
    await vi.advanceTimersByTimeAsync(90 * 60_000);

    helpDesk.setUserLoggedInStatus(true);
    answer('/widgets/zendesk', { authToken: 'second' });
    expect(page.zendeskToken).toBe('second');
    helpDesk.setUserLoggedInStatus(true);
  });

  it('drops a token that comes after its member has left, and still shows the widget', async () => {
    helpDesk.setupWidget(true);
    const request = requestTo('/widgets/zendesk');
    TestBed.inject(MemberScope).end();
    expect(request.cancelled).toBe(true);
    expect(load).toHaveBeenCalledOnce();
    finishLoading();
    await settle();
    expect(commands).toEqual([['webWidget', 'logout']]);
  });

  it('shows the widget without settings, and never on a phone', () => {
    isMobileModeOn.set(true);
    helpDesk.setupWidget(false);
    isMobileModeOn.set(false);
    helpDesk.setUserLoggedInStatus(true);
    expect(load).not.toHaveBeenCalled();

    helpDesk.setupWidget(false);
    requestTo('/widgets/zendesk').flush({}, { status: 500, statusText: 'Error' });
    expect(load).toHaveBeenCalledOnce();
  });
});
