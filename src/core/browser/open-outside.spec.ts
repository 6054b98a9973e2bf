/*
 * Checks both the answer and the exact calls of a mocked `window.open`, so that no window opens.
 * Browsers drop a tab inside an address, which makes `java\tscript:` a script as well.
 */
import { openOutside } from './open-outside';

describe('openOutside', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  beforeEach(() => open.mockClear());

  it.each([
    ['jobs.test/apply', 'http://jobs.test/apply'],
    [' https://jobs.test ', 'https://jobs.test'],
    ['javascript:alert(1)', null],
    ['java\tscript:alert(1)', null],
    ['data:text/html,hello', null],
    ['mailto:jobs@jobs.test', null],
    ['', null],
  ])('opens web pages only: %j', (address, opened) => {
    expect(openOutside(address)).toBe(opened !== null);
    expect(open.mock.calls).toEqual(opened ? [[opened, '_blank', 'noopener']] : []);
  });
});
