import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { NEVER, Subject } from 'rxjs';
import { provideTestGateway } from '../../testing/gateway';
import { JobBoardApplyComponent } from './job-board-apply.component';

describe('applying by e-mail', () => {
  it('wants some words or a file, sends them once, and keeps them until they have arrived', async () => {
    const close = vi.fn();
    const answers: Subject<unknown>[] = [];
    const send = vi.fn(() => answers[answers.push(new Subject()) - 1]!);
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        { provide: MAT_DIALOG_DATA, useValue: { id: null, name: 'Baker', send } },
        { provide: MatDialogRef, useValue: { close, keydownEvents: () => NEVER, backdropClick: () => NEVER } },
      ],
    });
    const fixture = TestBed.createComponent(JobBoardApplyComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const letter = element.querySelector('textarea')!;
    const apply = async () => {
      element.querySelector<HTMLButtonElement>('.primary')!.click();
      await fixture.whenStable();
    };

    await apply();
    expect(element.querySelector('[role=alert]')).not.toBeNull();
    letter.value = ' I bake. ';
    letter.dispatchEvent(new Event('input'));
    await apply();
    await apply();
    expect(send.mock.calls).toEqual([[{ text: 'I bake.', cv: null, coverLetter: null }]]);

    answers[0]!.error(new Error());
    await fixture.whenStable();
    expect(close).not.toHaveBeenCalled();
    expect(letter.value).toBe(' I bake. ');
    await apply();
    answers[1]!.next(true);
    expect(close).toHaveBeenCalledWith(true);
  });
});
