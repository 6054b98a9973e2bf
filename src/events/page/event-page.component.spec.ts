import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter, Router } from '@angular/router';
import { BehaviorSubject, of } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UsersService } from '../../core/member/users.service';
import type { HorizontalSettings } from '../../core/settings/horizontal-settings';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { EventItem } from '../model/event-item';
import { EventRsvpType } from '../model/event-rsvp-type';
import { EventsService } from '../services/events.service';
import { EventPageComponent } from './event-page.component';

const { Internal, External, EmbeddedInDescription } = EventRsvpType;
const form = '<p>Register here: <iframe src="https://forms.test/tea"></iframe></p>';

describe('the page of an event', () => {
  const params = new BehaviorSubject(convertToParamMap({ eventId: '5' }));
  let fixture: ComponentFixture<EventPageComponent>;
  const page = () => fixture.nativeElement as HTMLElement;
  const shows = (selector: string) => page().querySelector(selector) !== null;

  beforeEach(() => {
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    );
    params.next(convertToParamMap({ eventId: '5' }));
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: ActivatedRoute, useValue: { paramMap: params } },
        { provide: EventLogService, useValue: { log: vi.fn() } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 7, firstName: 'Ida' } as never);
    vi.spyOn(TestBed.inject(HorizontalSettingsService), 'getGeneralSettings').mockReturnValue(
      of({} as HorizontalSettings),
    );
    vi.spyOn(TestBed.inject(EventsService), 'getUpcomingEvents').mockReturnValue(of([]));
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  });

  const open = async (event: Partial<EventItem>) => {
    fixture = TestBed.createComponent(EventPageComponent);
    fixture.detectChanges();
    await Promise.resolve();
    answer('/Events/5', { id: 5, name: 'Tea', startDate: '2030-05-03T18:30:00', ...event });
    await fixture.whenStable();
  };

  it.each([
    ['on the platform', { rsvpType: Internal, userRegistrationType: 0, externalUrl: 'tea.test' }, 'own more'],
    ['for nobody, when the back end offers nothing', { rsvpType: Internal }, ''],
    ['elsewhere', { rsvpType: External, userRegistrationType: 0, externalUrl: 'tea.test' }, 'elsewhere'],
    ['in its description', { rsvpType: EmbeddedInDescription, userRegistrationType: 0, description: form }, 'frame'],
  ])('offers registration %s', async (_, event, offered) => {
    await open(event);
    const found = {
      own: shows('rsvp-registration-select'),
      elsewhere: shows('#eventPageRegisterToExternalEventButton[href="http://tea.test"]'),
      frame: shows('#eventPageDescription iframe'),
      more: shows('#eventPageExternalUrlEventButton'),
    };
    const names = Object.entries(found).filter(([, isFound]) => isFound);
    expect(names.map(([name]) => name).join(' ')).toBe(offered);
  });

  it('leads to the feed when the event does not exist, and says so once', async () => {
    const told = vi.fn();
    TestBed.inject(ZnErrorsService).getGenericError().subscribe(told);
    await open({ id: 0 });
    TestBed.inject(LanguageService).currentTranslation.set({});
    await fixture.whenStable();
    expect(TestBed.inject(Router).navigateByUrl).toHaveBeenCalledWith('/feed', { replaceUrl: true });
    expect(told).toHaveBeenCalledOnce();
  });

  it('can be opened again after a failure, and only then lets its owner edit it', async () => {
    fixture = TestBed.createComponent(EventPageComponent);
    fixture.detectChanges();
    await Promise.resolve();
    requestTo('/Events/5').flush({}, { status: 500, statusText: 'Error' });
    await fixture.whenStable();
    expect(TestBed.inject(EventsService).editableEventId()).toBeNull();
    page().querySelector<HTMLElement>('zn-load-failure button')!.click();
    fixture.detectChanges();
    await Promise.resolve();
    answer('/Events/5', { id: 5, name: 'Tea', createUserId: 7 });
    await fixture.whenStable();
    expect(page().querySelector('h1')!.textContent).toBe('Tea');
    expect(TestBed.inject(EventsService).editableEventId()).toBe(5);
  });
});
