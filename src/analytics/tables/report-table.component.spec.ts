import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import { type ReportColumn, ReportTableComponent } from './report-table.component';

interface Row {
  name: string;
  rate: number;
}

const rows: Row[] = [
  { name: 'Choir', rate: 9 },
  { name: 'Rowing', rate: 12.5 },
  { name: 'Chess', rate: 100 },
];
const columns: ReportColumn<Row>[] = [
  { title: 'Name', value: ({ name }) => name },
  { title: 'Rate', value: ({ rate }) => rate, unit: '%' },
];

it('sorts, leafs through and chooses rows', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(ReportTableComponent<Row>);
  const page = fixture.nativeElement as HTMLElement;
  const show = async (inputs: Record<string, unknown>): Promise<string[]> => {
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    return [...page.querySelectorAll<HTMLTableRowElement>('tbody tr')].map((row) =>
      [...row.cells].map((cell) => cell.textContent.trim()).join(' '),
    );
  };
  expect(await show({ rows, columns })).toEqual(['Choir 9%', 'Rowing 12.5%', 'Chess 100%']);
  expect(await show({ pageSize: 2, pageSizes: [2], chosen: rows[0] })).toEqual(['Choir 9%', 'Rowing 12.5%']);

  const rate = page.querySelectorAll<HTMLElement>('th')[1]!;
  rate.click();
  rate.click();
  expect(await show({})).toEqual(['Chess 100%', 'Rowing 12.5%']);
  page.querySelectorAll<HTMLElement>('input[type=radio]')[1]!.click();
  expect(fixture.componentInstance.chosen()).toBe(rows[1]);
  await fixture.whenStable();
  expect(page.querySelector('tr.on')?.textContent).toContain('Rowing');
});
