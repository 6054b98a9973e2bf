import { TestBed } from '@angular/core/testing';
import { CookieHelper } from './cookie-helper';

it('reads and deletes a cookie', () => {
  const cookies = TestBed.inject(CookieHelper);
  document.cookie = 'session=a=b%20c';
  document.cookie = 'other=1';
  expect(cookies.getCookieValueOrEmpty('session')).toBe('a=b%20c');
  cookies.deleteCookie('session');
  expect(cookies.getCookieValueOrEmpty('session')).toBe('');
  expect(cookies.getCookieValueOrEmpty('other')).toBe('1');
});
