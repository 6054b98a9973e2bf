import { FormControl } from '@angular/forms';
import { UrlValidators } from './url-validators';

describe('UrlValidators', () => {
  it.each([
    ['', true],
    ['www.larkmoor.example', true],
    ['https://www.larkmoor.example', true],
    ['http://news.larkmoor.example:8080/a b', true],
    ['Larkmoor.example', false],
    ['http://larkmoor', false],
    ['lark--moor.example', false],
    ['larkmoor.e', false],
    ['ftp://larkmoor.example', false],
    [null, false],
  ])('is strict about %s: %s', (address, isValid) => {
    expect(UrlValidators.urlValidator(new FormControl(address)) === null).toBe(isValid);
  });

  it.each([
    [null, true],
    ['larkmoor.example/feed?page=1', true],
    ['a', true],
    ['h', false],
    ['http', false],
    ['https://', false],
    ['larkmoor.example?page=1', false],
    ['lark moor.example', false],
    [`${'a.'.repeat(5000)} `, false],
  ])('is lenient about %s: %s', (address, isValid) => {
    expect(UrlValidators.lenientUrlValidator(new FormControl(address)) === null).toBe(isValid);
  });
});
