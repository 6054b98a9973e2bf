import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { EMPTY } from 'rxjs';
import { AppActions } from '../../../core/app-state/app.actions';
import { appStateFeature } from '../../../core/app-state/app-state';
import { UsersService } from '../../../core/member/users.service';
import { ZnHeaderService } from '../../../core/notifications/zn-header.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { MemberControlsComponent } from './member-controls.component';

it('counts anew with each piece of news, but not with one from before it was there', () => {
  const getPlatformNotificationsCount = vi.fn();
  const headerService = {
    messageNotificationsObservable: EMPTY,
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
    ],
  });
  const store = TestBed.inject(Store);
  const announce = () => store.dispatch(AppActions.serverSentEvent({ event: { name: 'notifications' } }));

  announce();
  TestBed.createComponent(MemberControlsComponent);
  expect(getPlatformNotificationsCount).toHaveBeenCalledTimes(1);
  announce();
  expect(getPlatformNotificationsCount).toHaveBeenCalledTimes(2);
});
