import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { NoticesService } from '../core/feedback/notices.service';
import { SavedChoices } from './saved-choices';

describe('SavedChoices', () => {
  const choices = () => {
    const tell = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: NoticesService, useValue: { tell } }] });
    return { tell, choices: TestBed.runInInjectionContext(() => new SavedChoices(() => ({ phone: 0 }))) };
  };

  it('shows a choice at once, and goes back when it is refused', () => {
    const { choices: page, tell } = choices();
    const request$ = new Subject<unknown>();
    page.change('phone', 2, request$);
    expect([page.valueOf('phone'), page.storedValueOf('phone')]).toEqual([2, 0]);
    request$.error('refused');
    expect(page.valueOf('phone')).toBe(0);
    expect(tell).not.toHaveBeenCalled();
  });

  it('goes back to what is stored, not to an earlier choice that was refused too', () => {
    const { choices: page } = choices();
    const [first$, second$] = [new Subject<unknown>(), new Subject<unknown>()];
    page.change('phone', 1, first$);
    page.change('phone', 2, second$);
    first$.error('refused');
    expect(page.valueOf('phone')).toBe(2);
    second$.error('refused');
    expect(page.valueOf('phone')).toBe(0);
  });
});
