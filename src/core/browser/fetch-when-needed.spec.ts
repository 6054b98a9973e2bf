/*
 * Lets the early fetch fail after one millisecond, then needs the code and expects a second fetch
 * to succeed; the effect inside runs at each `tick`, so one follows every change of the signal.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { eventually } from '../../testing/eventually';
import { fetchWhenNeeded } from './fetch-when-needed';

it('asks again for code that did not come, and shows nothing before it is needed', async () => {
  const isNeeded = signal(false);
  const fetch = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({});
  const isFetched = TestBed.runInInjectionContext(() => fetchWhenNeeded(isNeeded, fetch, 1));
  TestBed.tick();
  await eventually(() => expect(fetch).toHaveBeenCalledOnce());
  expect(isFetched()).toBe(false);
  isNeeded.set(true);
  TestBed.tick();
  await eventually(() => expect(isFetched()).toBe(true));
});
