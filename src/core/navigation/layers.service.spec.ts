import { TestBed } from '@angular/core/testing';
import { LayersService } from './layers.service';

it('lets a quick second click send when the first only closed an open list, and drops the third', () => {
  TestBed.inject(LayersService);
  const send = vi.fn();
  document.body.innerHTML = '<div id="backdrop"></div><button class="btn primary" id="button"></button>';
  document.querySelector('button')!.addEventListener('click', send);
  const sent = ['backdrop', 'button', 'button'].map((id, index) => {
    const click = new MouseEvent('click', { detail: index + 1, bubbles: true, cancelable: true });
    document.getElementById(id)!.dispatchEvent(click);
    return send.mock.calls.length;
  });
  expect(sent).toEqual([0, 1, 1]);
});
