import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MobileService } from '../../core/device/mobile.service';
import { LanguageService } from '../../core/translations/language.service';
import { WidePageComponent } from './wide-page.component';

@Component({ template: 'The form' })
class FormComponent {}

it('opens a page once the window is wide enough, and keeps it open', async () => {
  const isMobileModeOn = signal(true);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'badges', component: WidePageComponent, children: [{ path: 'add', component: FormComponent }] },
      ]),
      { provide: MobileService, useValue: { isMobileModeOn } },
      { provide: LanguageService, useValue: { translate: (key: string) => key } },
    ],
  });
  const harness = await RouterTestingHarness.create('/badges/add');
  const shown = async (isMobile: boolean) => {
    isMobileModeOn.set(isMobile);
    await harness.fixture.whenStable();
    return harness.routeNativeElement!.textContent;
  };
  expect(await shown(true)).toContain('needsWiderWindow');
  expect(await shown(false)).toBe('The form');
  expect(await shown(true)).toBe('The form');
});
