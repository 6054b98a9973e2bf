/*
 * Plays through what happens when a link brings the token 'offered', for visitors and members,
 * with or without a recent visit to a provider. Each row prepares the storage and the clock, calls
 * `take`, answers the requests for the owners of the tokens, and then declines whatever question
 * was asked. What was asked, what `take` answered and which token is stored must then agree.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import { ZnConfirmService } from '../feedback/zn-confirm.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { LanguageService } from '../translations/language.service';
import { OfferedTokenService } from './offered-token.service';
import { ProviderVisitService } from './provider-visit.service';

/** Both go by the same name. */
const accounts: Record<string, object> = {
  'bearer mine': { id: 1, firstName: 'Ana', lastName: 'Lund', email: 'ana@a.example' },
  'bearer offered': { id: 2, firstName: 'Ana', lastName: 'Lund', email: 'eve@a.example' },
};

describe('a link that brings a token', () => {
  // Only the date is faked, as the age of a visit is measured with `Date.now()`; real timers keep
  // running.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  // The columns are the stored token, the minutes since leaving for a provider, and the expected
  // question, where null means that the token is taken without one. The 14 and 16 lie on either
  // side of the 15 minutes that a visit counts. In the fifth row the visit is recent, yet a member
  // with another id is signed in, and that alone decides: 1 is not 2, so the question comes.
  it.each([
    ['asks a visitor', null, null, 'eve@a.example (Ana Lund)'],
    ['signs in a visitor who comes back from a provider', null, 14, null],
    ['asks a visitor who left for a provider long ago', null, 16, 'eve@a.example (Ana Lund)'],
    ['asks a member', 'bearer mine', null, 'ana@a.example (Ana Lund),eve@a.example (Ana Lund)'],
    ['asks a member who comes back as another', 'bearer mine', 1, 'ana@a.example (Ana Lund),eve@a.example (Ana Lund)'],
    ['does not ask a member who is signed in to that account', 'bearer offered', null, null],
  ])('%s', (_, present, minutesAway, question) => {
    localStorage.clear();
    sessionStorage.clear();
    // Returns just the joined names, so the expected questions show who is named and in which
    // order: the present member first.
    const translateParameterized = (_: string, names: readonly string[]) => names.join();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: LanguageService, useValue: { translateParameterized } },
      ],
    });
    if (present) {
      localStorage.setItem(LocalStorageKey.authToken, present);
    }
    // The visit has to begin before the clock moves, or its age would be zero.
    if (minutesAway) {
      TestBed.inject(ProviderVisitService).begin();
      vi.advanceTimersByTime(minutesAway * 60_000);
    }
    const confirmService = TestBed.inject(ZnConfirmService);
    const asked: unknown[] = [];
    confirmService.getConfirmRequest().subscribe((request) => asked.push(request?.deactivationMessage));
    const answers: boolean[] = [];

    TestBed.inject(OfferedTokenService)
      .take('offered')
      .subscribe((isTaken) => answers.push(isTaken));
    // There may be nothing to answer here: a visitor just back from a provider is signed in
    // without a request for the owner. Otherwise the header tells whose account to send.
    for (const owner of TestBed.inject(HttpTestingController).match(() => true)) {
      owner.flush({ content: accounts[owner.request.headers.get('Authorization')!] });
    }
    expect(asked).toEqual(question ? [question] : []);
    // Where nothing was asked nobody listens for this, and the answer true is already there.
    confirmService.notifyConfirmResponse(false);

    expect(answers).toEqual([!question]);
    expect(localStorage.getItem(LocalStorageKey.authToken)).toBe(question ? present : 'bearer offered');
    // `take` uses up the visit in every row, also where it made no difference, so it cannot vouch
    // for a second link.
    expect(TestBed.inject(ProviderVisitService).end()).toBe(false);
  });
});
