import { leadToNotice } from './lead-to-notice';

it('leads to the buttons of a notice and back, and lets whoever has passed it go on', () => {
  document.body.innerHTML =
    '<i id="page"><a href="#" id="before"></a><a href="#" id="after"></a></i><p><button id="no"></button><button id="yes"></button></p>';
  const end = leadToNotice(document.querySelector('p')!);
  const focus = (id: string) => document.getElementById(id)!.focus();
  // Where the browser goes on from, if the press is left to it.
  const press = (shiftKey = false) => {
    const tab = new KeyboardEvent('keydown', { key: 'Tab', shiftKey, bubbles: true, cancelable: true });
    const isLeft = document.activeElement!.dispatchEvent(tab);
    return document.activeElement!.id + (isLeft ? ' …' : '');
  };
  focus('before');
  expect([press(), press(), press()]).toEqual(['no', 'yes', 'before …']);
  focus('after');
  expect([press(), press(true)]).toEqual(['after …', 'after …']);
  focus('before');
  expect([press(), press(true), press(true)]).toEqual(['no', 'before', 'before …']);
  press();
  end();
  expect(document.activeElement!.id).toBe('before');
  expect(press()).toBe('before …');
});
