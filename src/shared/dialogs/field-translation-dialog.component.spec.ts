/*
 * Checks the dialog that names an item in several languages, with loading and saving released by
 * hand. `show` builds the dialog and returns the levers: `load` answers the request for the stored
 * texts, `answers` settles the saves in their order, and `settle` lets promises and rendering
 * catch up. So a test can stop between opening, loading, submitting and saving and look at what is
 * shown.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { eventually } from '../../testing/eventually';
import type { FieldTranslation, FieldTranslationSubmit } from './field-translation';
import { FieldTranslationDialogComponent } from './field-translation-dialog.component';

describe('FieldTranslationDialogComponent', () => {
  const show = (inputs: Record<string, unknown>) => {
    let stored = new Subject<FieldTranslation[]>();
    // The ids follow this order: Hebrew 0, English 1, Arabic 2. The dialog puts the default first
    // and sorts the others by title, so its fields stand as 1, 2, 0.
    const languages = ['Hebrew', 'English', 'Arabic'].map((title, id) => ({
      title,
      sharedLanguageId: id,
      isDefault: title === 'English',
    }));
    const languageService = {
      translate: (key: string) => key,
      languages: signal(languages),
      // A subject that has failed takes no further value, so each request gets a new one and
      // `load` speaks to the latest.
      getAllKeyTranslations: () => (stored = new Subject()),
    };
    TestBed.configureTestingModule({ providers: [{ provide: LanguageService, useValue: languageService }] });
    const fixture = TestBed.createComponent(FieldTranslationDialogComponent);
    const submitted: FieldTranslationSubmit[] = [];
    // One resolver for each save, in order: true reports it as done, false as refused.
    const answers: ((isSaved: boolean) => void)[] = [];
    const dialogSubmit = (typed: FieldTranslationSubmit) => {
      submitted.push(typed);
      return new Promise<boolean>((resolve) => answers.push(resolve));
    };
    const set = (values: Record<string, unknown>) => {
      Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
    };
    set({ dialogSubmit, shouldShow: true, ...inputs });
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
    const settle = async () => {
      // A timer fires after the promise callbacks that are already waiting, so their effects are
      // there to be rendered.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
    };
    /** What is stored under the key arrives, or does not. */
    const load = async (translations: FieldTranslation[] | null) => {
      // Settling first lets the dialog send its request, which replaces `stored`; otherwise the
      // answer could go to a subject that nobody listens to.
      await settle();
      if (translations) {
        stored.next(translations);
      } else {
        stored.error('no answer');
      }
      await settle();
    };
    return { answers, element, fields, load, set, settle, submit, submitted, write };
  };
  const values = (fields: HTMLInputElement[]) => fields.map(({ value }) => value);

  it('hands out the languages that have a text, the default one first, and those that are hidden', () => {
    // No shown language has the id 5, so this text gets no field and has to come back unchanged.
    const hidden = { id: 9, sharedLanguageId: 5, value: 'Trésorier' };
    const known = [{ id: 7, sharedLanguageId: 1, value: 'Treasurer' }, hidden];
    const { element, fields, submit, submitted, write } = show({ translationsForLanguage: known });
    expect(fields().map(({ id }) => id)).toEqual(['fieldTranslation_1', 'fieldTranslation_2', 'fieldTranslation_0']);
    // Blanks alone are refused even in an optional language, whereas an empty field is valid and
    // is left out of what is submitted.
    write(1, '   ');
    submit();
    expect([submitted, element.textContent]).toEqual([[], expect.stringContaining('Arabic isRequired')]);
    write(1, '');
    write(2, 'גזבר');
    submit();
    // The Hebrew text is new and carries the id 0, the English one keeps its 7, and the hidden one
    // follows the shown ones.
    expect(submitted).toEqual([
      {
        translations: [
          { id: 7, sharedLanguageId: 1, value: 'Treasurer' },
          { id: 0, sharedLanguageId: 0, value: 'גזבר' },
          hidden,
        ],
        known,
        selection: undefined,
      },
    ]);
  });

  it('starts each opening from the stored texts', async () => {
    const { fields, load, set, write } = show({ translationKey: '12' });
    expect(fields()).toEqual([]);
    await load([{ id: 1, sharedLanguageId: 1, value: 'Clerk' }]);
    write(0, 'Cleric');
    // Closing takes the key away from the resource and opening brings it back, which loads anew;
    // the unsaved 'Cleric' goes with the old form.
    set({ shouldShow: false });
    set({ shouldShow: true });
    await load([{ id: 1, sharedLanguageId: 1, value: 'Scribe' }]);
    expect(values(fields())).toEqual(['Scribe', '', '']);
  });

  it('offers each item its own option, whatever was chosen for the one before', async () => {
    const dropDownOptions = ['None', 'Phone'].map((title, id) => ({ id: id + 1, title }));
    const { answers, element, set, settle, submit, submitted, write } = show({
      dropDownOptions,
      dropDownOptionSelected: 1,
    });
    write(0, 'Mobile');
    element.querySelector<HTMLElement>('.mat-mdc-select-trigger')!.click();
    await settle();
    // The options open in an overlay outside the dialog's element, so they are looked up in the
    // document. The second one, Phone, has the id 2.
    document.querySelectorAll<HTMLElement>('mat-option')[1]!.click();
    submit();
    answers[0]!(true);
    await settle();
    // The saved dialog has closed itself, but setInput skips a value equal to the last one it was
    // given, here true. False has to go in between.
    set({ shouldShow: false });
    set({ shouldShow: true });
    write(0, 'Motto');
    submit();
    expect(submitted.map(({ selection }) => selection)).toEqual([2, 1]);
  });

  it('saves nothing while the stored texts are missing, and asks for them again', async () => {
    const { element, fields, load, submit, submitted } = show({ translationKey: '12' });
    await load(null);
    // Without stored texts the required English control is empty, so the form is invalid and is
    // not handed out.
    submit();
    expect([fields(), submitted]).toEqual([[], []]);
    element.querySelector<HTMLElement>('zn-load-failure button')!.click();
    await load([{ id: 1, sharedLanguageId: 0, value: 'גזבר' }]);
    // The text belongs to language 0, Hebrew, whose field stands last.
    expect(values(fields())).toEqual(['', '', 'גזבר']);
  });

  it('takes back the question whether to discard what has been saved meanwhile', async () => {
    const { answers, element, settle, submit, write } = show({});
    write(0, 'Scribe');
    submit();
    // The save is still open here, so what was typed counts as unsaved and the dialog asks.
    [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === 'cancel')!.click();
    await eventually(() => expect(document.querySelector('zn-approve-dialog')).not.toBeNull());
    answers[0]!(true);
    await settle();
    await eventually(() => expect(document.querySelector('zn-approve-dialog')).toBeNull());
  });

  it('stays with what was typed until it is saved, and saves it once', async () => {
    const { answers, element, fields, settle, submit, submitted, write } = show({});
    write(0, 'Scribe');
    submit();
    // The second submit meets a save that is under way and is dropped.
    submit();
    expect(submitted).toHaveLength(1);
    const isInert = () => fields()[0]!.closest<HTMLElement>('mat-form-field')!.inert;
    expect(isInert()).toBe(true);
    // A refused save keeps the same form and only ends the saving state, so the text stays and can
    // be submitted again, with `answers[1]` for the new attempt.
    answers[0]!(false);
    await settle();
    expect([values(fields())[0], isInert()]).toEqual(['Scribe', false]);
    submit();
    answers[1]!(true);
    await settle();
    expect(element.querySelector('[role=dialog]')).toBeNull();
  });
});
