import { Component } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { defer, Subject } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { AwaitedComponent } from './awaited.component';

@Component({
  imports: [AwaitedComponent],
  template: `
    @if (badges.hasValue()) {
      {{ badges.value() }}
    } @else {
      <zn-awaited [bones]="2" [of]="badges" />
    }
  `,
})
class HostComponent {
  answer!: Subject<string>;
  readonly badges = rxResource({ stream: () => defer(() => (this.answer = new Subject())) });
}

describe('AwaitedComponent', () => {
  it('shows outlines until the answer, also after another try, and leaves the value alone while it loads anew', async () => {
    TestBed.configureTestingModule({
      providers: [{ provide: LanguageService, useValue: { translate: (key: string) => key } }],
    });
    const fixture = TestBed.createComponent(HostComponent);
    const element = fixture.nativeElement as HTMLElement;
    const { badges } = fixture.componentInstance;
    const isWaiting = () => element.querySelectorAll('[role=status][aria-label=loading] .bone').length === 2;
    const settle = async (change: () => void) => {
      change();
      // The application counts as busy while a resource loads, so `whenStable` would wait for the answer.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };

    await settle(() => fixture.detectChanges());
    expect(isWaiting()).toBe(true);

    await settle(() => fixture.componentInstance.answer.error(new Error()));
    expect(isWaiting()).toBe(false);
    await settle(() => element.querySelector<HTMLElement>('[role=alert] button')!.click());
    expect(isWaiting()).toBe(true);

    await settle(() => fixture.componentInstance.answer.next('Rowing club'));
    await settle(() => badges.reload());
    expect(element.textContent.trim()).toBe('Rowing club');
  });
});
