import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ZnEnvironment } from '../environment/zn-environment';
import { ZnApiService } from '../gateway/zn-api.service';
import { EventLogService } from './event-log.service';
import type { PlatformEvent } from './platform-event';

it.each([
  [8, '8'],
  ['8', '8'],
  [null, null],
])('sends the group %j as %j', (groupId, sent) => {
  const post = vi.fn<(path: string, event: PlatformEvent) => unknown>(() => of(null));
  TestBed.configureTestingModule({
    providers: [
      { provide: ZnApiService, useValue: { post } },
      { provide: ZnEnvironment, useValue: {} },
    ],
  });
  TestBed.inject(EventLogService).log('userend', 'photo_edit', { group_id: groupId });
  expect(post.mock.lastCall![1].extra_fields.group_id).toBe(sent);
});
