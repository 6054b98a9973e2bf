import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import type { FieldTranslation, FieldTranslationSubmit } from './field-translation';
import { FieldTranslationDialogComponent } from './field-translation-dialog.component';

describe('FieldTranslationDialogComponent', () => {
  const show = (inputs: Record<string, unknown>) => {
    const stored = new Subject<FieldTranslation[]>();
    const languages = ['Hebrew', 'English', 'Arabic'].map((title, id) => ({
      title,
      sharedLanguageId: id,
      isDefault: title === 'English',
    }));
    const languageService = {
      translate: (key: string) => key,
      languages: signal(languages),
      getAllKeyTranslations: () => stored,
    };
    TestBed.configureTestingModule({ providers: [{ provide: LanguageService, useValue: languageService }] });
    const fixture = TestBed.createComponent(FieldTranslationDialogComponent);
    const submitted: FieldTranslationSubmit[] = [];
    fixture.componentInstance.dialogSubmit.subscribe((answer) => submitted.push(answer));
    const set = (values: Record<string, unknown>) => {
      Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
    };
    set({ shouldShow: true, ...inputs });
    const element = fixture.nativeElement as HTMLElement;
    const fields = () => [...element.querySelectorAll('input')];
    const write = (index: number, text: string) => {
      fields()[index]!.value = text;
      fields()[index]!.dispatchEvent(new Event('input'));
    };
    const submit = () => {
      element.querySelector('form')!.dispatchEvent(new Event('submit'));
      fixture.detectChanges();
    };
    return { element, fields, fixture, set, stored, submit, submitted, write };
  };
  const values = (fields: HTMLInputElement[]) => fields.map(({ value }) => value);

  it('hands out the languages that have a text, the default one first', () => {
    const { element, fields, submit, submitted, write } = show({
      translationsForLanguage: [{ id: 7, sharedLanguageId: 1, value: 'Treasurer' }],
    });
    expect(fields().map(({ id }) => id)).toEqual(['fieldTranslation_1', 'fieldTranslation_2', 'fieldTranslation_0']);
    write(1, '   ');
    submit();
    expect([submitted, element.textContent]).toEqual([[], expect.stringContaining('Arabic is required!')]);
    write(1, '');
    write(2, 'גזבר');
    submit();
    expect(submitted).toEqual([
      {
        translations: [
          { id: 7, sharedLanguageId: 1, value: 'Treasurer' },
          { id: 0, sharedLanguageId: 0, value: 'גזבר' },
        ],
        selection: undefined,
      },
    ]);
  });

  it('starts each opening from the stored texts', () => {
    const { fields, fixture, set, stored, write } = show({ translationKey: '12' });
    expect(fields()).toEqual([]);
    stored.next([{ id: 1, sharedLanguageId: 1, value: 'Clerk' }]);
    fixture.detectChanges();
    write(0, 'Cleric');
    set({ shouldShow: false });
    set({ shouldShow: true });
    stored.next([{ id: 1, sharedLanguageId: 1, value: 'Scribe' }]);
    fixture.detectChanges();
    expect(values(fields())).toEqual(['Scribe', '', '']);
  });
});
