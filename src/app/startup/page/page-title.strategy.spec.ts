import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Title } from '@angular/platform-browser';
import { provideRouter, RouterOutlet, TitleStrategy } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { namePage } from '../../../core/navigation/page-name';
import { LanguageService } from '../../../core/translations/language.service';
import { PageTitleStrategy } from './page-title.strategy';

const eventName = signal<string | undefined>(undefined);

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class GroupComponent {
  constructor() {
    namePage(() => 'Rowing');
  }
}

@Component({ selector: 'one-event', template: '' })
class EventComponent {
  constructor() {
    namePage(eventName);
  }
}

@Component({ selector: 'a-board', template: '' })
class BoardComponent {}

it('names the window after what is open, and only for as long as it is', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        {
          path: 'group',
          component: GroupComponent,
          children: [
            { path: 'events', title: 'events', component: BoardComponent },
            { path: 'events/1', title: 'events', component: EventComponent },
          ],
        },
        { path: 'jobs', title: 'jobs', component: BoardComponent },
        { path: '', title: '', component: BoardComponent },
      ]),
      { provide: TitleStrategy, useClass: PageTitleStrategy },
      { provide: LanguageService, useValue: { translate: (key: string) => key.toUpperCase() } },
    ],
  });
  const title = TestBed.inject(Title);
  title.setTitle('Larkmoor');
  const harness = await RouterTestingHarness.create();
  const titleAt = async (address: string) => {
    await harness.navigateByUrl(address);
    await harness.fixture.whenStable();
    return title.getTitle();
  };

  expect(await titleAt('/group/events')).toBe('Rowing – EVENTS – Larkmoor');
  expect(await titleAt('/group/events/1')).toBe('Rowing – EVENTS – Larkmoor');
  eventName.set('Regatta');
  await harness.fixture.whenStable();
  expect(title.getTitle()).toBe('Regatta – EVENTS – Larkmoor');
  expect(await titleAt('/group/events')).toBe('Rowing – EVENTS – Larkmoor');
  expect(await titleAt('/jobs')).toBe('JOBS – Larkmoor');
  expect(await titleAt('/')).toBe('Larkmoor');
});
