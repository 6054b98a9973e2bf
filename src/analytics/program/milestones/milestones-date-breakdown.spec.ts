/*
 * Renders the breakdown with more milestones than there are colours and reads the stroke of the
 * drawn curves, which shows both which lines are there and whether they kept their own colours.
 */
import { TestBed } from '@angular/core/testing';
import { manyColours } from '../../charts/chart-colours';
import { MilestonesDateBreakdownComponent } from './milestones-date-breakdown.component';

it('draws a line for each card that is switched on, in its colour, and knows twelve at most', async () => {
  const fixture = TestBed.createComponent(MilestonesDateBreakdownComponent);
  const page = fixture.nativeElement as HTMLElement;
  const lines = (): string[] => [...page.querySelectorAll<SVGElement>('.curve')].map((line) => line.style.stroke);
  const toggle = async (index: number): Promise<void> => {
    page.querySelectorAll('input')[index]!.click();
    await fixture.whenStable();
  };
  const model = Array.from({ length: 15 }, (_, index) => ({
    name: `Step ${index}`,
    value: index,
    series: [{ name: 'Jan', value: index + 1 }],
  }));
  fixture.componentRef.setInput('model', model);
  await fixture.whenStable();
  expect(page.querySelectorAll('platform-card')).toHaveLength(12);
  expect(lines()).toEqual([manyColours[0]]);

  // The first card is on from the start, so this press leaves no line at all.
  await toggle(0);
  expect(lines()).toEqual([]);
  // Pressed in the order 3, 1 but expected as 1, 3: lines follow the milestones.
  await toggle(3);
  await toggle(1);
  expect(lines()).toEqual([manyColours[1], manyColours[3]]);
});
