import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MobileService } from '../../core/device/mobile.service';
import { UsersService } from '../../core/member/users.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { EventItem } from '../model/event-item';
import { RsvpRegistrationType } from '../model/rsvp-registration-type';
import { EventsComponent } from './events.component';

describe('the events board', () => {
  let harness: RouterTestingHarness;
  const element = () => harness.routeNativeElement!;
  const page = '?pageNumber=1&perPage=50&archiveType=0';
  const offered = { userRegistrationType: RsvpRegistrationType.None };
  const supper = { id: 1, name: 'Supper', startDate: '2026-05-04T18:00:00', isUserInvited: true };
  const walk = { ...offered, id: 2, name: 'Walk', startDate: '2026-05-05T18:00:00', eventSettings: { limit: 5 } };
  const talk = { ...offered, id: 3, name: 'Talk', startDate: '2026-05-06T18:00:00' };

  /** The names below each heading. */
  const lists = () =>
    [...element().querySelectorAll('h2:not(.hidden), h3')].reduce<Record<string, string[]>>((all, heading) => {
      const text = heading.textContent.trim();
      return heading.tagName === 'H2'
        ? { ...all, [text]: [] }
        : { ...all, [Object.keys(all).at(-1)!]: [...Object.values(all).at(-1)!, text] };
    }, {});
  const press = async (text: string, index = 0) => {
    const buttons = [...element().querySelectorAll('button')].filter((button) => button.textContent.includes(text));
    buttons[index]!.click();
    await harness.fixture.whenStable();
  };
  const answerWith = async (path: string, data: unknown) => {
    answer(path, data);
    await harness.fixture.whenStable();
  };

  const giveUp = async () => {
    await press('going');
    document.querySelector<HTMLElement>('[role=menuitemradio][aria-checked=false]')!.click();
    await answerWith('/events/2/rsvp/is-waiting-list-exist-for-registered-user', false);
    await answerWith('/events/2/rsvp', RsvpRegistrationType.None);
  };

  const open = async (address: string, me: object = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([
          { path: 'events', component: EventsComponent },
          { path: 'groups/:id/events', component: EventsComponent },
        ]),
      ],
    });
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.inject(MobileService).forceMobileMode.set(true);
    TestBed.inject(HorizontalSettingsService).horizontalSettings.set({});
    TestBed.inject(UsersService).currentUser.set({ id: 7, ...me } as never);
    harness = await RouterTestingHarness.create(address);
  };

  it('moves an event between the lists with the member’s registration', async () => {
    await open('/events');
    await answerWith(`/Events${page}`, [supper, walk, talk] satisfies Partial<EventItem>[]);
    expect(lists()).toEqual({ yourEvents: ['Supper'], otherEvents: ['Walk', 'Talk'] });

    // For the supper the back end offers no registration.
    await press('register');
    await answerWith('/events/2/rsvp', RsvpRegistrationType.Registered);
    expect(lists()).toEqual({ yourEvents: ['Supper', 'Walk'], otherEvents: ['Talk'] });

    await giveUp();
    await answerWith('/events/2/rsvp/is-reach-attendees-limit', true);
    expect(lists()).toEqual({ yourEvents: ['Supper'], otherEvents: ['Walk', 'Talk'] });
    expect(element().textContent).toContain('events_JoinWaitingList');
  });

  it('hears who registers again before it is known whether somebody else took the place', async () => {
    await open('/events');
    await answerWith(`/Events${page}`, [{ ...walk, userRegistrationType: RsvpRegistrationType.Registered }, talk]);
    await giveUp();
    await press('register');
    await answerWith('/events/2/rsvp', RsvpRegistrationType.Registered);
    expect(requestTo('/events/2/rsvp/is-reach-attendees-limit').cancelled).toBe(true);
    expect(lists()).toEqual({ yourEvents: ['Walk'], otherEvents: ['Talk'] });
  });

  it('begins anew in another group, also for an administrator who looked at past events', async () => {
    await open('/groups/5/events', { isSchoolAdmin: true });
    await answerWith(`/groups/5/events${page}`, [walk]);
    const select = element().querySelector('select')!;
    select.selectedIndex = 1;
    select.dispatchEvent(new Event('change'));
    await harness.fixture.whenStable();
    await answerWith('/groups/5/events?pageNumber=1&perPage=50&archiveType=1', []);
    expect(element().textContent).toContain('event_ThereAreNoEventsAtTheMoment');

    await harness.navigateByUrl('/groups/6/events');
    await answerWith(`/groups/6/events${page}`, [talk]);
    expect(lists()).toEqual({ otherEvents: ['Talk'] });
    await press('register');
    requestTo('/groups/6/events/3/rsvp');
  });

  it.each([
    ['a single place', { isPublic: true, baseGroups: [] }, 'delete', true],
    ['everywhere', { isPublic: true, baseGroups: [{ id: 5, name: '' }] }, 'deleteFromAllLocations', true],
    ['here only', { isPublic: true, baseGroups: [{ id: 5, name: '' }] }, 'deleteFromThisLocationOnly', false],
  ])('deletes an event from %s', async (_, places, button, isEverywhere) => {
    await open('/events', { isSchoolAdmin: true });
    await answerWith(`/Events${page}`, [{ ...walk, createUserId: 8, ...places }, talk]);
    await press('more_vert');
    document.querySelector<HTMLElement>('.mat-mdc-menu-item.danger')!.click();
    await harness.fixture.whenStable();
    await press(button);
    await answerWith(`/Events?isDeleteAllGroups=${isEverywhere}&eventId=2`, true);
    expect(lists()).toEqual({ otherEvents: ['Talk'] });
  });
});
