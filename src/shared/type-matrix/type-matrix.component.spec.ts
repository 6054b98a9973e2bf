import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileService } from '../../core/device/mobile.service';
import { LanguageService } from '../../core/translations/language.service';
import type { MatrixRow, MatrixSwitch } from './matrix-row';
import { TypeMatrixComponent } from './type-matrix.component';

@Component({
  imports: [TypeMatrixComponent],
  template: `
    <zn-type-matrix
      newTitleKey="new"
      editTitleKey="edit"
      [columns]="columns()"
      [maxRows]="2"
      [name]="name"
      [rows]="rows()"
      (switched)="switched.push($event)"
    />
  `,
})
class HostComponent {
  readonly columns = signal(Array.from({ length: 7 }, (_, id) => ({ id, titleKey: `type${id}` })));
  readonly rows = signal<MatrixRow[]>([
    { titleKey: 'news', lines: [{ id: 11, columnIds: [0, 6] }] },
    { titleKey: 'jobs', lines: [{ id: 12, columnIds: [] }] },
  ]);
  readonly switched: MatrixSwitch[] = [];
  readonly name = () => Promise.resolve(true);
}

describe('the matrix of switches', () => {
  const show = (isMobile: boolean) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: MobileService, useValue: { isMobileModeOn: signal(isMobile) } },
        { provide: LanguageService, useValue: { translate: (key: string) => key, languages: signal([]) } },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const columnsOf = (index: number) =>
      [...element.querySelectorAll('tbody')[index]!.querySelectorAll('[data-label]')].map((cell) =>
        cell.getAttribute('data-label'),
      );
    const press = (area: Element | null | undefined, label: string) => {
      area!.querySelector<HTMLButtonElement>(`[aria-label="${label}"]:not([disabled])`)?.click();
      fixture.detectChanges();
    };
    return { columnsOf, element, fixture, press };
  };

  it('shows five columns of all rows and moves to the last one, but not beyond', () => {
    const { columnsOf, element, fixture, press } = show(false);
    const head = element.querySelector('thead');
    press(head, 'earlierColumns');
    expect(columnsOf(0)).toEqual(['type0', 'type1', 'type2', 'type3', 'type4']);
    for (let step = 0; step < 4; step++) {
      press(head, 'laterColumns');
    }
    expect(columnsOf(1)).toEqual(['type2', 'type3', 'type4', 'type5', 'type6']);

    const last = [...element.querySelectorAll<HTMLInputElement>('tbody:first-of-type input')].at(-1)!;
    expect(last.checked).toBe(true);
    last.click();
    expect(fixture.componentInstance.switched).toEqual([{ lineId: 11, columnId: 6, isOn: false }]);

    fixture.componentInstance.columns.update((columns) => columns.slice(0, 4));
    fixture.detectChanges();
    expect(columnsOf(0)).toEqual(['type0', 'type1', 'type2', 'type3']);
  });

  it('gives each row on a phone three columns and arrows of its own', () => {
    const { columnsOf, element, press } = show(true);
    press(element.querySelectorAll('tbody')[1], 'laterColumns');
    expect([columnsOf(0), columnsOf(1)]).toEqual([
      ['type0', 'type1', 'type2'],
      ['type1', 'type2', 'type3'],
    ]);
  });

  it('takes no more rows than there is room for', () => {
    const { element, fixture } = show(false);
    const add = element.querySelector<HTMLButtonElement>('.foot .btn')!;
    expect(add.disabled).toBe(true);
    fixture.componentInstance.rows.update(([first]) => [first!]);
    fixture.detectChanges();
    expect(add.disabled).toBe(false);
  });
});
