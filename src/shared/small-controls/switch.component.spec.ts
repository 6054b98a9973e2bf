import { TestBed } from '@angular/core/testing';
import { SwitchComponent } from './switch.component';

it.each([
  ['keeps the new state once the page has taken it over', true],
  ['goes back when the page has not', false],
])('%s', async (_, isTakenOver) => {
  const fixture = TestBed.createComponent(SwitchComponent);
  fixture.componentInstance.onChanged.subscribe(
    (isChecked) => isTakenOver && fixture.componentRef.setInput('isChecked', isChecked),
  );
  await fixture.whenStable();
  const toggle = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  toggle.click();
  await fixture.whenStable();
  expect(toggle.checked).toBe(isTakenOver);
});
