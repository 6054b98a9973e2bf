import { signal, type WritableSignal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { defer, finalize, type MonoTypeOperatorFunction } from 'rxjs';
import { PATIENCE } from '../gateway/patience';

/** Milliseconds after which a form can be saved all the same. Whoever waits for the answer deals with its absence first. */
const LONGEST = PATIENCE + 1000;

/** Of each form, what it waits for. */
const holds = new WeakMap<AbstractControl, WritableSignal<readonly symbol[]>>();

function holdsOn({ root }: AbstractControl): WritableSignal<readonly symbol[]> {
  if (!holds.has(root)) {
    holds.set(root, signal([]));
  }
  return holds.get(root)!;
}

/** Keeps the form around a control from being saved until the answer is there that it needs. Answers how to let it go. */
export function hold(control: AbstractControl, longest = LONGEST): () => void {
  const held = holdsOn(control);
  const own = Symbol();
  const letGo = () => held.update((all) => all.filter((other) => other !== own));
  held.update((all) => [...all, own]);
  setTimeout(letGo, longest);
  return letGo;
}

/** The same for the time that an answer takes. */
export const holding =
  <T>(control: AbstractControl): MonoTypeOperatorFunction<T> =>
  (answer$) =>
    defer(() => answer$.pipe(finalize(hold(control))));

export const isHeld = (form: AbstractControl): boolean => holdsOn(form)().length > 0;
