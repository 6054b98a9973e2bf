import { TestBed } from '@angular/core/testing';
import { MatSelect } from '@angular/material/select';
import { By } from '@angular/platform-browser';
import { provideTestGateway } from '../../testing/gateway';
import { YesNoDialogComponent } from '../dialogs/yes-no-dialog.component';
import { SelectComponent } from './select.component';

describe('SelectComponent', () => {
  const show = (inputs: Record<string, unknown>) => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    const fixture = TestBed.createComponent(SelectComponent<number>);
    const all = { dataList: [1, 2, 3].map((id) => ({ id, title: `${id}` })), ...inputs };
    Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    const told: unknown[] = [];
    fixture.componentInstance.selectedOldValueChanged.subscribe((value) => told.push(['old', value]));
    fixture.componentInstance.selectedValueChanged.subscribe((value) => told.push(['new', value]));
    fixture.detectChanges();
    const select = fixture.debugElement.query(By.directive(MatSelect)).componentInstance as MatSelect;
    const choose = (title: string) => {
      select.open();
      fixture.detectChanges();
      select.options.find(({ viewValue }) => viewValue === title)!._selectViaInteraction();
      fixture.detectChanges();
    };
    const answer = (button: 'cancel' | 'approve') => {
      const dialog = fixture.debugElement.query(By.directive(YesNoDialogComponent)).nativeElement as HTMLElement;
      [...dialog.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === button)!.click();
      fixture.detectChanges();
    };
    return { answer, choose, fixture, select, told };
  };

  it('changes only what was approved', () => {
    const { answer, choose, select, told } = show({ selectedValue: 1, isCancelable: true });
    choose('2');
    answer('cancel');
    expect(select.value).toBe(1);
    expect(told).toEqual([]);
    choose('3');
    answer('approve');
    expect(select.value).toBe(3);
    expect(told).toEqual([
      ['old', 1],
      ['new', 3],
    ]);
  });

  it('keeps what is being ticked when its host only builds the same list anew', () => {
    const { choose, fixture, select } = show({ selectedValue: [], isMultiple: true });
    choose('2');
    fixture.componentRef.setInput('selectedValue', []);
    fixture.detectChanges();
    expect(select.value).toEqual([2]);
    fixture.componentRef.setInput('selectedValue', [3]);
    fixture.detectChanges();
    expect(select.value).toEqual([3]);
  });
});
