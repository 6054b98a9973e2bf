import { LiveAnnouncer } from '@angular/cdk/a11y';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { EMPTY, Subject } from 'rxjs';
import { AppActions } from '../../../core/app-state/app.actions';
import { appStateFeature } from '../../../core/app-state/app-state';
import { UsersService } from '../../../core/member/users.service';
import { ZnHeaderService } from '../../../core/notifications/zn-header.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { MemberControlsComponent } from './member-controls.component';

const messagesAmount = new Subject<number>();
const getPlatformNotificationsCount = vi.fn();

beforeEach(() => {
  getPlatformNotificationsCount.mockClear();
  const headerService = {
    messageNotificationsObservable: messagesAmount,
    platformNotificationsCountObservable: EMPTY,
    getMessagesAmount: vi.fn(),
    getPlatformNotificationsCount,
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideStore({ [appStateFeature.name]: appStateFeature.reducer }),
      { provide: ZnHeaderService, useValue: headerService },
      { provide: UsersService, useValue: { currentUser: signal(null) } },
      { provide: ZnAuthService, useValue: {} },
      { provide: EventLogService, useValue: {} },
      { provide: LanguageService, useValue: { translate: (key: string) => key } },
    ],
  });
});

it('counts anew with each piece of news, but not with one from before it was there', () => {
  const store = TestBed.inject(Store);
  const announce = () => store.dispatch(AppActions.serverSentEvent({ event: { name: 'notifications' } }));

  announce();
  TestBed.createComponent(MemberControlsComponent);
  expect(getPlatformNotificationsCount).toHaveBeenCalledTimes(1);
  announce();
  expect(getPlatformNotificationsCount).toHaveBeenCalledTimes(2);
});

it('says how many messages are unread once there are more, unless they are read at once', () => {
  vi.useFakeTimers();
  const announce = vi.spyOn(TestBed.inject(LiveAnnouncer), 'announce').mockResolvedValue();
  TestBed.createComponent(MemberControlsComponent);
  const count = (amount: number, seconds: number) => {
    messagesAmount.next(amount);
    vi.advanceTimersByTime(seconds * 1000);
  };
  count(2, 9);
  count(3, 2);
  count(2, 9);
  count(1, 9);
  expect(announce).not.toHaveBeenCalled();
  count(2, 9);
  count(2, 9);
  expect(announce.mock.calls).toEqual([['messages 2']]);
  vi.useRealTimers();
});
