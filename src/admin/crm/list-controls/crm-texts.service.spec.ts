/*
 * Checks which lines CrmTextsService makes of a JSON text and which name it gives a field. Two
 * translations are set by hand, so the expected words show whether a key was looked up.
 */
import { TestBed } from '@angular/core/testing';
import { LanguageService } from '../../../core/translations/language.service';
import { provideTestGateway } from '../../../testing/gateway';
import type { CrmFieldUpdate } from '../model/crm-log';
import { CrmTextsService } from './crm-texts.service';

describe('the words for a change', () => {
  let texts: CrmTextsService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    TestBed.inject(LanguageService).currentTranslation.set({ city: 'Town', phone: 'Telephone' });
    texts = TestBed.inject(CrmTextsService);
  });

  // In a list the Key is translated, so city becomes Town, while the keys of a plain object stay
  // as they are. The text null parses but is no object, so it comes back unchanged.
  it.each([
    ['', ''],
    ['[]', ''],
    ['[{"Key":"city","ConfigValue":"Home"},null]', 'Town: Home\n'],
    ['{"city":1,"b":2}', 'city: 1\nb: 2\n'],
    ['[{"Key":"city"},{"Key":"b","ConfigValue":null}]', 'Town: \nb: \n'],
    ['Street 4, not JSON', 'Street 4, not JSON'],
    ['null', 'null'],
  ])('reads %s', (json, lines) => expect(texts.readableLines(json)).toBe(lines));

  it.each([
    ['Rowing club', 'phone', 'Rowing club'],
    ['', 'phone', 'Telephone'],
  ])('names a field "%s" of the kind %s', (fieldName, fieldTypeName, name) =>
    expect(texts.fieldName({ fieldName, fieldTypeName } as CrmFieldUpdate)).toBe(name),
  );
});
