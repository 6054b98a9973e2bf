/*
 * Runs the batch component against a fake gateway, on a wide screen. `waiting` plays the back
 * end's store: `load` cuts the requested page out of it, and a test changes it to imitate changes
 * that have left the batch. The order matters, since each click that turns the page or syncs must
 * be followed by the answers it causes before the range is checked.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { MobileService } from '../../../core/device/mobile.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { BatchProcessingComponent } from './batch-processing.component';

describe('BatchProcessingComponent', () => {
  let waiting: number[];
  let fixture: ComponentFixture<BatchProcessingComponent>;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: MobileService, useValue: { isMobileModeOn: signal(false) } },
      ],
    });
    vi.spyOn(TestBed.inject(NoticesService), 'tell').mockImplementation(() => undefined);
    // 41 changes make two full pages and a third with a single row.
    waiting = Array.from({ length: 41 }, (_, index) => index + 1);
    fixture = TestBed.createComponent(BatchProcessingComponent);
  });

  const element = () => fixture.nativeElement as HTMLElement;
  const boxes = () => [...element().querySelectorAll<HTMLInputElement>('table input')];
  const click = (name: string) => {
    const buttons = [...element().querySelectorAll('button')];
    buttons.find((button) => (button.ariaLabel ?? button.textContent).includes(name))!.click();
  };
  /** Answers what the board asks for next, and tells which page that was. */
  const load = async () => {
    // The request leaves only after the resource's effect has run, so each try ticks first and
    // then looks for it.
    const request = await eventually(() => {
      TestBed.tick();
      return TestBed.inject(HttpTestingController).expectOne(({ url }) => url.includes('/crm/batch-board?'));
    });
    const page = Number(new URL(request.request.url).searchParams.get('pageNumber'));
    // Page 3 of 41 gives `slice(40, 60)`, which is the one entry with id 41.
    const batchData = waiting.slice(20 * (page - 1), 20 * page).map((id) => ({ id, fieldName: `Field ${id}` }));
    request.flush({ content: { isSuccess: true, data: { batchData, totalCount: waiting.length }, errors: [] } });
    return page;
  };
  const expectRange = (text: string) =>
    eventually(() => {
      TestBed.tick();
      expect(element().querySelector('.pager span span')?.textContent).toBe(text);
    });

  it('keeps what is ticked across pages, and leaves a page that has lost its changes', async () => {
    await load();
    await expectRange('Showing: 0-20 of 41');
    // The first box ticks the whole page, the boxes after it one row each.
    boxes()[0]!.click();
    click('next');
    await load();
    await expectRange('Showing: 20-40 of 41');
    expect(boxes().some(({ checked }) => checked)).toBe(false);
    click('next');
    await load();
    await expectRange('Showing: 40-41 of 41');
    boxes()[1]!.click();
    TestBed.tick();

    click('sync');
    // Leaves ids 21 to 40, those of page 2, on which nothing was ticked.
    waiting = waiting.slice(20, 40);
    // 20 from page 1 and one from page 3, although only page 3 is on show.
    expect(answer('/crm/sync-batch', true).request.body).toHaveLength(21);
    // The reload asks for page 3 again, learns that 20 changes are left, and the corrected number
    // causes a second request, for page 1.
    expect([await load(), await load()]).toEqual([3, 1]);
    await expectRange('Showing: 0-20 of 20');
    expect(element().querySelector('.bulk')).toBeNull();
  });

  it('keeps the choice when nothing could be sent, and the page for the next visit', async () => {
    await load();
    await expectRange('Showing: 0-20 of 41');
    click('next');
    await load();
    await expectRange('Showing: 20-40 of 41');
    boxes()[1]!.click();
    TestBed.tick();
    click('sync');
    // A `false` answer must neither forget the ticks nor reload the board.
    answer('/crm/sync-batch', false);
    TestBed.tick();
    expect(boxes()[1]!.checked).toBe(true);

    // The filter service outlives the component, so the new one starts on page 2.
    fixture.destroy();
    fixture = TestBed.createComponent(BatchProcessingComponent);
    expect(await load()).toBe(2);
  });
});
