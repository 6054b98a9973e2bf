import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CurrentUser } from './current-user';
import { UsersService } from './users.service';

describe('UsersService', () => {
  const member = { id: 7, userTypeIds: 'userType0, userType3', approvalStatus: 1 } as CurrentUser;
  const account_get = vi.fn(() => of(member));
  let service: UsersService;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [{ provide: ZnApiService, useValue: { account_get } }] });
    service = TestBed.inject(UsersService);
  });
  afterEach(() => vi.useRealTimers());

  it('asks for the current user ten times in ten seconds at most', () => {
    const ask = (times: number) => {
      account_get.mockClear();
      const answers: (CurrentUser | null)[] = [];
      for (let i = 0; i < times; i++) {
        service.getCurrentUser().subscribe((user) => answers.push(user));
      }
      return answers;
    };
    expect(ask(11).at(-1)).toEqual({});
    expect(account_get).toHaveBeenCalledTimes(10);
    vi.advanceTimersByTime(10_000);
    expect(ask(1)).toEqual([member]);
  });

  it('knows the types of the member', () => {
    service.currentUser.set(member);
    expect(service.getCurrentUserTypeIds()).toEqual([1, 4]);
  });
});
