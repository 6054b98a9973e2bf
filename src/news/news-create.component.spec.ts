/*
 * Opens the edit page of widget 3 through the router, fills in the form as a member would and
 * reads what goes out in the last request. The order of answers matters: one for the first read,
 * one for the read that a save makes, one for the update itself.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideState, provideStore } from '@ngrx/store';
import { of } from 'rxjs';
import { HorizontalSettingsService } from '../core/settings/horizontal-settings.service';
import { LanguageService } from '../core/translations/language.service';
import { answer, provideTestGateway } from '../testing/gateway';
import { NewsCreateComponent } from './news-create.component';
import { newsFeature } from './news-widget-state';

it('saves a video room, whatever stands in the address field that it hides', async () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = vi.fn();
      unobserve = vi.fn();
      disconnect = vi.fn();
    },
  );
  const settings = { horizontalSettings: signal({ enableVideoChatInGroups: true }), getUserTypes: () => of([]) };
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: 'groups/15/admin/widgets/edit/:widgetId', component: NewsCreateComponent }]),
      provideStore(),
      provideState(newsFeature),
      { provide: HorizontalSettingsService, useValue: settings },
    ],
  });
  TestBed.inject(LanguageService).languages.set([{ sharedLanguageId: 1, title: 'English' } as never]);
  const harness = await RouterTestingHarness.create('/groups/15/admin/widgets/edit/3');
  const find = <T extends HTMLElement>(selector: string) => harness.routeNativeElement!.querySelector<T>(selector)!;
  const type = (selector: string, text: string) => {
    find<HTMLInputElement>(selector).value = text;
    find(selector).dispatchEvent(new Event('input'));
  };
  const stored = { id: 3, isVideoChat: false, linkUrl: null, allowedUserTypes: [1], widgetTranslations: {} };
  const answerRead = (more = {}) => answer('/groups/15/admin/news/3', { ...stored, ...more });
  answerRead();
  await harness.fixture.whenStable();

  // Typed before the kind is chosen, so that the text is already there when the field goes out of
  // sight. In an enabled link field it would make the form invalid, and the save would stop before
  // any request.
  type('#newsCreateLinkUrl', 'no address');
  type('#newsCreateButtonText', 'Come in');
  find('label:last-child > [name=widgetType]').click();
  find('#newsCreateSubmit').click();
  // Somebody else has added a picture meanwhile.
  const imageUrl = 'boats.svg';
  // The first answer had no picture and this one has. As the form removed nothing, send() keeps
  // the address from the later read, so 'boats.svg' must turn up in the update.
  answerRead({ imageUrl });
  const { request } = answer('/groups/15/admin/news/3', true);
  const sent: unknown = JSON.parse((request.body as FormData).get('json') as string);
  expect(sent).toMatchObject({ id: 3, isVideoChat: true, imageUrl });
});
