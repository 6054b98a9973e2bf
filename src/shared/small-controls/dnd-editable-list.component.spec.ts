import { Component, signal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { LanguageService } from '../../core/translations/language.service';
import { DndEditableListComponent } from './dnd-editable-list.component';

@Component({
  imports: [DndEditableListComponent],
  template: `
    <zn-dnd-editable-list
      [shouldDeleteItemOnRemove]="shouldDelete()"
      [(items)]="items"
      (listItemDropSuccess)="events.push([$event.previousIndex, $event.currentIndex])"
      (listItemRemove)="events.push($event)"
    >
      <ng-template let-item="item" let-index="itemIndex">{{ index }}{{ item }}</ng-template>
    </zn-dnd-editable-list>
  `,
})
class HostComponent {
  readonly items = signal(['a', 'b', 'c']);
  readonly shouldDelete = signal(true);
  readonly events: unknown[] = [];
}

describe('DndEditableListComponent', () => {
  let fixture: ComponentFixture<HostComponent>;
  let page: HTMLElement;
  const rows = () => [...page.querySelectorAll('.content')].map((row) => row.textContent.trim());

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
    });
    vi.stubGlobal('innerWidth', 1400);
    fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    page = fixture.nativeElement as HTMLElement;
  });
  afterEach(() => vi.unstubAllGlobals());

  it('moves rows with the arrow keys, not beyond the ends', () => {
    const press = (row: number, key: string) => {
      page.querySelectorAll('[cdkDragHandle]')[row]!.dispatchEvent(new KeyboardEvent('keydown', { key }));
      fixture.detectChanges();
    };
    press(0, 'ArrowDown');
    press(0, 'ArrowUp');
    press(2, 'ArrowDown');
    expect(rows()).toEqual(['0b', '1a', '2c']);
    expect(fixture.componentInstance.events).toEqual([[0, 1]]);
  });

  it('leaves a row to a page that asks before it removes', () => {
    const remove = () => {
      page.querySelectorAll<HTMLElement>('[aria-label=remove]')[1]!.click();
      fixture.detectChanges();
    };
    remove();
    fixture.componentInstance.shouldDelete.set(false);
    fixture.detectChanges();
    remove();
    expect(rows()).toEqual(['0a', '1c']);
    expect(fixture.componentInstance.events).toEqual([
      [1, 'b'],
      [1, 'c'],
    ]);
  });
});
