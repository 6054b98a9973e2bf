import { FormControl, FormGroup } from '@angular/forms';
import { Subject } from 'rxjs';
import { hold, holding, isHeld } from './hold';

it('holds a form until all answers are there, but nobody for long', () => {
  vi.useFakeTimers();
  const form = new FormGroup({ place: new FormControl('') });
  const letGo = hold(form.controls.place);
  const answer = new Subject<void>();
  answer.pipe(holding(form)).subscribe();
  letGo();
  letGo();
  expect(isHeld(form)).toBe(true);
  answer.complete();
  expect(isHeld(form)).toBe(false);

  hold(form);
  vi.advanceTimersByTime(11_000);
  expect(isHeld(form)).toBe(false);
  vi.useRealTimers();
});
