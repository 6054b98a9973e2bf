import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import type { RelationDescription } from './mentoring-figures';
import { MentoringRelationStatusOverviewComponent } from './mentoring-relation-status-overview.component';
import { RelationStatus } from './relation-status';

const relation = (mentorName: string, status: RelationStatus): RelationDescription => ({
  mentorName,
  menteeName: 'Ann',
  date: '2024-03-01',
  mentoringOption: 'Leading a team',
  status,
});

it('finds the count of each status by its place, and shows the relationships of the one chosen', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(MentoringRelationStatusOverviewComponent);
  const page = fixture.nativeElement as HTMLElement;
  const textOf = (element: Element): string => element.textContent.replace(/\s+/g, ' ').trim();
  const mentors = (): string[] => [...page.querySelectorAll('tbody td:first-child')].map(textOf);
  const choose = async (index: number): Promise<void> => {
    page.querySelectorAll('input')[index]!.click();
    await fixture.whenStable();
  };
  fixture.componentRef.setInput('relationsStatus', [
    { name: 'Running', value: 4 },
    { name: 'Waiting', value: 1 },
    { name: 'Done', value: 2 },
    { name: 'Refused', value: 1 },
    { name: 'Taken back', value: 0 },
  ]);
  fixture.componentRef.setInput('relationsDescription', [
    relation('Cleo', RelationStatus.Denied),
    relation('Ada', RelationStatus.Active),
    relation('Bo', RelationStatus.Active),
  ]);
  await fixture.whenStable();
  expect([...page.querySelectorAll('platform-card')].map(textOf)).toEqual([
    '8All',
    '1Waiting',
    '1Refused',
    '4Running',
    '0Taken back',
    '2Done',
  ]);
  expect(mentors()).toEqual(['Cleo', 'Ada', 'Bo']);

  const byMentor = page.querySelector<HTMLElement>('th')!;
  byMentor.click();
  byMentor.click();
  await choose(3);
  expect(mentors()).toEqual(['Bo', 'Ada']);
  await choose(4);
  expect(mentors()).toEqual([]);
  await choose(0);
  expect(mentors()).toEqual(['Cleo', 'Bo', 'Ada']);
});
