/*
 * Sends events through the window and counts how many get past the service, first steps in the
 * history, then clicks.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LayersService } from './layers.service';

it('lets the router hear of a step to the page on show only while another step is on its way', () => {
  const currentNavigation = vi.fn();
  // `String` hands addresses through unchanged, so the location equals the router's `url` and the
  // step counts as staying on the page.
  const router = { url: '/jobs', currentNavigation, parseUrl: String, serializeUrl: String };
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: router },
      { provide: Location, useValue: { path: () => '/jobs' } },
    ],
  });
  // Created before `hear` is added, as listeners on the window are told in their order.
  TestBed.inject(LayersService);
  const hear = vi.fn();
  window.addEventListener('popstate', hear);
  const heard = [null, { trigger: 'popstate' }].map((navigation) => {
    currentNavigation.mockReturnValue(navigation);
    window.dispatchEvent(new PopStateEvent('popstate'));
    return hear.mock.calls.length;
  });
  expect(heard).toEqual([0, 1]);
});

it('lets a quick second click send when the first only closed an open list, and drops the third', () => {
  TestBed.inject(LayersService);
  const send = vi.fn();
  document.body.innerHTML = '<div id="backdrop"></div><button class="btn primary" id="button"></button>';
  document.querySelector('button')!.addEventListener('click', send);
  // The backdrop is no order, so the second click passes and sets the time; the third follows
  // within DOUBLE_CLICK and is dropped.
  const sent = ['backdrop', 'button', 'button'].map((id, index) => {
    const click = new MouseEvent('click', { detail: index + 1, bubbles: true, cancelable: true });
    document.getElementById(id)!.dispatchEvent(click);
    return send.mock.calls.length;
  });
  expect(sent).toEqual([0, 1, 1]);
});
