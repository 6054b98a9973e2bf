import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RequestStatus } from '../../profile/model/request-status';
import { answer, provideTestGateway } from '../../testing/gateway';
import { PendingComponent } from './pending.component';
import { RequestDirection } from './request-direction';
import { UserMentoringService } from './user-mentoring.service';

it('stays with the requests that were chosen until the list has changed', () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const mentoring = TestBed.inject(UserMentoringService);
  const fixture = TestBed.createComponent(PendingComponent);
  const page = fixture.nativeElement as HTMLElement;
  const read = (...directions: RequestDirection[]): void => {
    mentoring.load();
    const list = directions.map((requestDirection, mentoringRelationshipId) => ({
      mentoringRelationshipId,
      requestDirection,
      requestStatus: RequestStatus.Pending,
      user: { id: mentoringRelationshipId },
    }));
    answer('/mentoring-relations', list);
    fixture.detectChanges();
  };
  const chosen = () =>
    [...page.querySelectorAll('[aria-pressed]')].findIndex(({ ariaPressed }) => ariaPressed === 'true');
  const { Received, Sent } = RequestDirection;

  read(Received, Sent);
  page.querySelectorAll<HTMLElement>('[aria-pressed]')[1]!.click();
  read(Received, Sent);
  expect(chosen()).toBe(1);
  read(Received, Sent, Received);
  expect(chosen()).toBe(0);
});
