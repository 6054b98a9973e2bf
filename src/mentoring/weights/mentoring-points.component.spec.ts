/*
 * Drives the weights component through its rendered sliders against a faked gateway. The stored
 * weights are answered, one slider is moved, the save is refused, and the slider has to show the
 * stored value again. Requests are answered by hand in the order in which the component makes
 * them, and settle lets promises and rendering catch up in between.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { MentoringPointType } from './mentoring-point';
import { MentoringPointsComponent } from './mentoring-points.component';

/**
 * The id is the type plus one, so Industry, which is 0, gets id 1. The body of the save is checked
 * against that.
 */
const point = (eMentoringPointType: MentoringPointType, value: number, categoryFieldId: number | null = null) => ({
  id: eMentoringPointType + 1,
  eMentoringPointType,
  pointTypeName: MentoringPointType[eMentoringPointType],
  value,
  categoryFieldId,
});

describe('the weights of a match', () => {
  it('leave out the field that holds the year, and go back when they are refused', async () => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: EventLogService, useValue: { log: vi.fn() } }],
    });
    const fixture = TestBed.createComponent(MentoringPointsComponent);
    fixture.componentRef.setInput('programId', 'p1');
    fixture.detectChanges();
    const stored = [
      point(MentoringPointType.Industry, 3),
      point(MentoringPointType.MajorField, 4, 7),
      point(MentoringPointType.YearsSinceGraduation, 5, 7),
    ];
    answer('/mentoring-points/p1', stored);
    answer('/mentoring-points/fields', []);
    const element = fixture.nativeElement as HTMLElement;
    const settle = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    await settle();
    const sliders = () => [...element.querySelectorAll<HTMLInputElement>('[type=range]')];
    // MajorField compares field 7, which the year weight points to as well, so its 4 is missing
    // here.
    expect(sliders().map(({ value }) => value)).toEqual(['3', '5']);

    const [industry] = sliders();
    industry!.value = '0';
    industry!.dispatchEvent(new Event('change'));
    await settle();
    // The weights are fetched once more before the save goes out, so this answer must come before
    // the PUT is looked for.
    answer('/mentoring-points/p1', stored);
    await settle();
    const request = requestTo('/mentoring-points/');
    expect(request.request.body).toMatchObject({ id: 1, value: 0 });
    request.flush({ httpStatusCode: 400 }, { status: 400, statusText: '' });
    await settle();
    expect(sliders()[0]!.value).toBe('3');
  });
});
