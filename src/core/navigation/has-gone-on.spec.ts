/*
 * Holds a navigation open at its leave guard to see what the page is told before, during and after
 * the answer.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Subject } from 'rxjs';
import { eventually } from '../../testing/eventually';
import { injectHasGoneOn } from './has-gone-on';

@Component({ template: '' })
class FormComponent {
  readonly hasGoneOn = injectHasGoneOn();
}

describe('injectHasGoneOn', () => {
  it('counts whoever is asked before leaving as gone, until they stay', async () => {
    // A Subject keeps nothing for late subscribers, so an answer given before the guard listens
    // would be lost.
    const answer = new Subject<boolean>();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'form', component: FormComponent, canDeactivate: [() => answer] },
          { path: 'feed', children: [] },
        ]),
      ],
    });
    const harness = await RouterTestingHarness.create();
    const { hasGoneOn } = await harness.navigateByUrl('/form', FormComponent);
    expect(hasGoneOn()).toBe(false);

    for (const isLeft of [false, true]) {
      // Not awaited yet: it settles only after the answer below.
      const leaving = TestBed.inject(Router).navigateByUrl('/feed');
      await eventually(() => expect(answer.observed).toBe(true));
      expect(hasGoneOn()).toBe(true);
      answer.next(isLeft);
      await leaving;
      // After a refusal no navigation is left and the page lives on; after consent its destruction
      // keeps the answer true.
      expect(hasGoneOn()).toBe(isLeft);
    }
  });
});
