import { TestBed } from '@angular/core/testing';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe, type TranslateMode } from './translate.pipe';

describe('TranslatePipe', () => {
  it.each<[string, TranslateMode, string]>([
    ['HELLO WORLD', 'title', 'Hello world'],
    ['hello World', 'capitalize_first_letter', 'Hello World'],
    ['a list of a group', 'menu', 'A List of a Group'],
    ['hello #Name#, #name#', 'tabs', 'HELLO Ann $&, Ann $&'],
  ])('writes "%s" as %s', (text, mode, expected) => {
    const languageService = { translate: (key: string) => key };
    TestBed.configureTestingModule({ providers: [{ provide: LanguageService, useValue: languageService }] });
    const replacements = [{ replace: '#NAME#', with: 'Ann $&' }];
    expect(TestBed.inject(TranslatePipe).transform(text, mode, replacements)).toBe(expected);
  });
});
