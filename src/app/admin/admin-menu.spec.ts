import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouterOutlet } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { CrmType } from '../../core/crm/crm-type';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import { LanguageService } from '../../core/translations/language.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { provideTestGateway } from '../../testing/gateway';
import { adminEntries } from './admin-menu';

@Component({ imports: [PageHeadComponent], template: '<zn-page-head heading="A name of its own" />' })
class PageComponent {}

@Component({
  imports: [RouterOutlet],
  template: '<router-outlet />',
  providers: [adminEntries],
})
class FrameComponent {}

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        { path: 'admin', component: FrameComponent, children: [{ path: '**', component: PageComponent }] },
      ]),
      {
        provide: ZnCrmService,
        useValue: { crmTitle: signal('Fund CRM'), platformCrmType: signal({ crmType: CrmType.BBCRM }) },
      },
      { provide: LanguageService, useValue: { translate: (key: string) => key } },
    ],
  }),
);

it.each([
  ['/admin/news', ['widgets', 'custom']],
  ['/admin/mentoring/settings', ['mentoring', 'settings']],
  ['/admin/crm/settings', ['Fund CRM', 'Settings']],
  ['/admin/badges', ['badgesAndRecognition']],
  ['/admin/badges/add', ['A name of its own']],
])('heads %s as the menu names it', async (address, names) => {
  const harness = await RouterTestingHarness.create(address);
  const head = harness.fixture.nativeElement as HTMLElement;
  expect([...head.querySelectorAll('hgroup > *')].map(({ textContent }) => textContent.trim())).toEqual(names);
});
