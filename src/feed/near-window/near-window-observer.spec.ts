/*
 * Feeds a stubbed `IntersectionObserver` two entries for the same element in one call and expects
 * only the later one to reach the listener.
 */
import { TestBed } from '@angular/core/testing';
import { NearWindowObserver } from './near-window-observer';

afterEach(() => vi.unstubAllGlobals());

it('goes by the last of several moves that are told at once', () => {
  // Replaced by the observer's callback once the service is created, so the stub must be in place
  // before `inject`.
  let tell: (entries: object[]) => void = () => undefined;
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      readonly observe = vi.fn();
      constructor(follow: typeof tell) {
        tell = follow;
      }
    },
  );
  const row = { comeNear: vi.fn(), goFar: vi.fn() };
  const target = document.createElement('div');
  TestBed.inject(NearWindowObserver).observe(target, row);
  const at = (top: number) => ({ top, bottom: top + 10, height: 10 });

  tell([
    { target, isIntersecting: false, boundingClientRect: at(5000) },
    { target, isIntersecting: true, boundingClientRect: at(0) },
  ]);
  // The first waiting row is told within the same call, so no animation frame has to pass.
  expect(row.comeNear).toHaveBeenCalledOnce();
  expect(row.goFar).not.toHaveBeenCalled();
});
