/*
 * Checks that a widget answer without its items list reaches the caller with an empty one, for
 * jobs and for members. No group id is passed, so the 12 in the members' path is a fixed part of
 * it.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom, type Observable } from 'rxjs';
import { answer, provideTestGateway } from '../../testing/gateway';
import { FeedWidgetsService } from './feed-widgets.service';

// A row that fails while it is drawn leaves all below it grey.
it.each<[string, (service: FeedWidgetsService) => Observable<{ items: readonly unknown[] } | null>, string]>([
  ['jobs', (service) => service.getFeedJobsForWidget(), '/jobs/widget'],
  ['members', (service) => service.getFeedUsersForWidget(), '/widgets/recently-joined-users/12'],
])('knows an empty list of new %s that the platform leaves out', async (_, ask, path) => {
  // The service injects Router, so even these calls without a group need one provided.
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const widget = firstValueFrom(ask(TestBed.inject(FeedWidgetsService)));
  answer(path, { totalCount: 0 });
  expect((await widget)?.items).toHaveLength(0);
});
