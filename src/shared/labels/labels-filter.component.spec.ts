import { TestBed } from '@angular/core/testing';
import { LabelRelatedEntityType as Type } from '../../core/labels/label';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { LabelsFilterComponent } from './labels-filter.component';

describe('LabelsFilterComponent', () => {
  const log = vi.fn();
  beforeEach(() =>
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    ),
  );
  afterEach(() => vi.unstubAllGlobals());

  const show = async (inputs: Record<string, unknown>, address: string) => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), { provide: EventLogService, useValue: { log } }],
    });
    const fixture = TestBed.createComponent(LabelsFilterComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    answer(address, [
      { id: 4, name: 'Sport' },
      { id: 5, name: 'Music & more' },
    ]);
    await fixture.whenStable();
    const chosen: (number | null)[] = [];
    fixture.componentInstance.changeLabelId.subscribe((id) => chosen.push(id));
    const chips = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.chip')];
    return { chips, chosen };
  };

  it('lists the labels of one group, where they have their own', async () => {
    const { chips } = await show(
      { entityTypes: [Type.Folders, Type.Resources], groupId: 7 },
      '/groups/7/labels?relatedEntityTypes=0&relatedEntityTypes=1',
    );
    expect(chips).toHaveLength(3);
  });

  it('chooses one label, and all of them at a second press', async () => {
    const { chips, chosen } = await show(
      { entityTypes: [Type.Groups], activeLabelId: 4 },
      '/labels?relatedEntityTypes=2',
    );
    chips.forEach((chip) => chip.click());
    expect(chosen).toEqual([null, null, 5]);
    expect(log.mock.calls.map(([, , fields]: unknown[]) => fields)).toEqual([
      { target: 'all', status: 'on' },
      { target: '4', status: 'off' },
      { target: '5', status: 'on' },
    ]);
  });
});
