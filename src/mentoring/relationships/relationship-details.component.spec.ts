import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { RequestStatus } from '../../profile/model/request-status';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { TaskStatusType } from '../model/milestone';
import { RelationshipDetailsComponent } from './relationship-details.component';

it('marks a milestone as completed, and as open again, once the back end has', async () => {
  const open = vi.fn(() => ({ afterClosed: () => of(true) }));
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      { provide: MatDialog, useValue: { open } },
      { provide: EventLogService, useValue: { log: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(RelationshipDetailsComponent);
  const request = { mentoringRelationshipId: 7, requestStatus: RequestStatus.Current, user: { id: 4 } };
  fixture.componentRef.setInput('request', request);
  const page = fixture.nativeElement as HTMLElement;
  const save = '/milestones/b/related-entities/7';
  const milestone = (id: string, absoluteDueDate?: string) => ({
    id,
    absoluteDueDate,
    status: TaskStatusType.Active,
    translations: { title: id, description: '' },
  });

  fixture.detectChanges();
  answer('/milestones/related-entities/7', [
    milestone('a'),
    milestone('c', '2030-01-03'),
    milestone('b', '2030-01-01'),
  ]);
  await eventually(() =>
    expect([...page.querySelectorAll('b')].map(({ textContent }) => textContent)).toEqual(['b', 'c', 'a']),
  );
  const box = page.querySelector('input')!;

  box.click();
  requestTo(save).flush(null, { status: 500, statusText: 'Broken' });
  await fixture.whenStable();
  expect([box.checked, open.mock.calls.length]).toEqual([false, 0]);

  box.click();
  expect(answer(save, true).request.body).toBe(TaskStatusType.Completed);
  await eventually(() => expect([box.checked, open.mock.calls.length]).toEqual([true, 1]));

  box.click();
  await eventually(() => expect(answer(save, true).request.body).toBe(TaskStatusType.Active));
  await eventually(() => expect(box.checked).toBe(false));
});
