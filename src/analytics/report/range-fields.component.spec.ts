/*
 * Types into the two fields of a range as a person would, and checks both what the fields show and
 * which ranges are passed on. The steps build on one another, so their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestGateway } from '../../testing/gateway';
import { RangeFieldsComponent } from './range-fields.component';
import type { ReportRange } from './report-range';

it('asks for a report once its days are whole and in order, and loses nothing that is written until then', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const fixture = TestBed.createComponent(RangeFieldsComponent);
  fixture.componentRef.setInput('range', { from: '2026-06-29', to: '2026-12-29' });
  await fixture.whenStable();
  const asked: ReportRange[] = [];
  fixture.componentInstance.range.subscribe((range) => asked.push(range));
  const [start, end] = (fixture.nativeElement as HTMLElement).querySelectorAll('input');
  const write = (field: HTMLInputElement, text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  const leave = async (field: HTMLInputElement) => {
    field.dispatchEvent(new Event('change'));
    field.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    return [start!.value, end!.value];
  };

  // The start now lies after the end. Both stay as written, and no report is asked for.
  write(start!, '3/1/2027');
  expect(await leave(start!)).toEqual(['3/1/2027', '12/29/2026']);
  // The emptied end returns to the report's own last day, still the first one given.
  write(end!, '');
  expect(await leave(end!)).toEqual(['3/1/2027', '12/29/2026']);
  // No such day exists, yet the text is left for correction.
  write(end!, '3/50/2027');
  expect(await leave(end!)).toEqual(['3/1/2027', '3/50/2027']);
  expect(asked).toEqual([]);
  write(end!, '3/5/2027');
  await leave(end!);
  expect(asked).toEqual([{ from: '2027-03-01', to: '2027-03-05' }]);

  // The new start asks for a second report, and its arrival must not overwrite the half-written
  // end.
  write(start!, '2/1/2027');
  start!.dispatchEvent(new Event('change'));
  write(end!, '4');
  await fixture.whenStable();
  expect([asked.length, end!.value]).toEqual([2, '4']);
});
