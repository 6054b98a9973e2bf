/*
 * Runs the banner form against a test gateway, with English as language 1 and French as language
 * 2. The languages are set and the first load is answered before each case, so the form is filled
 * when a case begins. A save takes two requests to the same address, a read and then a write, and
 * so a case that saves deals with both: first what is stored by then, afterwards the result.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LanguageService } from '../../core/translations/language.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { ExternalJobWidgetSettings } from '../settings/external-job-widget';
import { ExternalJobComponent } from './external-job.component';

const stored: ExternalJobWidgetSettings = {
  show: true,
  imageUrl: '',
  link: 'https://a.example',
  widgetTranslations: {
    1: { title: 'Fair', description: '', buttonText: 'Come' },
    2: { title: 'Foire', description: '', buttonText: 'Venez' },
  },
};

describe('the banner beside the job board', () => {
  let fixture: ComponentFixture<ExternalJobComponent>;
  const find = <T extends HTMLElement>(selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<T>(selector)!;
  // A value set from code fires no event, so input is dispatched by hand. It also makes the
  // control dirty, which the rule about the link depends on.
  const type = (selector: string, text: string) => {
    const field = find<HTMLInputElement>(selector);
    field.value = text;
    field.dispatchEvent(new Event('input'));
    fixture.detectChanges();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    const language = { culture: 'en-GB', isShow: true, isDefault: false };
    TestBed.inject(LanguageService).languages.set([
      { ...language, sharedLanguageId: 1, title: 'English' },
      { ...language, sharedLanguageId: 2, title: 'Français' },
    ]);
    fixture = TestBed.createComponent(ExternalJobComponent);
    fixture.detectChanges();
    answer('/JobsSettings/external-job', stored);
    await fixture.whenStable();
  });

  // Its notices load late.
  afterEach(() => vi.dynamicImportSettled());

  it('has a button only with an address, in every language', () => {
    // Come is still on the button, so the missing address is an error and the save stops there.
    type('#externalJobLinkUrlInput', '');
    find('#externalJobSaveButton').click();
    fixture.detectChanges();
    expect(find('mat-error').textContent).toContain('linkURL');

    // Now only Venez is left, out of view and untouched, which does not call for an address. The
    // save goes through and empties it too.
    type('#externalJobButtonTextInput', '');
    find('#externalJobSaveButton').click();
    answer('/JobsSettings/external-job', stored);
    const sent = requestTo('/JobsSettings/external-job').request.body as ExternalJobWidgetSettings;
    expect(sent.link).toBeNull();
    expect(Object.values(sent.widgetTranslations).map(({ buttonText }) => buttonText)).toEqual(['', '']);
  });

  it('asks for the address of a button that was written in a language no longer on show', () => {
    const show = (place: number) => {
      find(`#externalJobLanguageSelect button:nth-child(${place})`).click();
      fixture.detectChanges();
    };
    type('#externalJobLinkUrlInput', '');
    type('#externalJobButtonTextInput', '');
    show(2);
    // Unlike the stored Venez, this text was typed here, so it still demands an address when
    // English is back on show.
    type('#externalJobButtonTextInput', 'Venez tous');
    show(1);
    find('#externalJobSaveButton').click();
    fixture.detectChanges();
    expect(find('mat-error').textContent).toContain('linkURL');
  });

  it.each([
    ['its texts are saved', '#externalJobSaveButton', true],
    ['it is switched off', '#extCheckJobs', false],
  ])('keeps what others have changed, and what is written meanwhile, when %s', async (_, button, show) => {
    const { 1: english, 2: french } = stored.widgetTranslations;
    const translationsWith = (title: string) => ({ 1: { ...english!, title, description: 'Theirs' }, 2: french! });
    // Others changed the link and the English description but not the title, so the title typed
    // here does not clash with theirs, and both sides end up in what is saved.
    const theirs = { ...stored, link: 'https://b.example', widgetTranslations: translationsWith('Fair') };
    type('#externalJobTitleInput', 'Our fair');
    find(button).click();
    answer('/JobsSettings/external-job', theirs);
    const saved = { ...theirs, show, widgetTranslations: translationsWith('Our fair') };
    // The write already carries Our fair by now. This later text must neither slip into its body
    // nor be lost when the answer comes.
    fixture.componentInstance['texts']().controls.title.setValue('Our fair, with cake');
    expect(answer('/JobsSettings/external-job', saved).request.body).toEqual(saved);
    await fixture.whenStable();
    expect(fixture.componentInstance['texts']().controls.title).toMatchObject({
      value: 'Our fair, with cake',
      dirty: true,
    });
  });

  it('shows itself again when it could not be switched off', () => {
    const toggle = find<HTMLInputElement>('#extCheckJobs');
    toggle.click();
    fixture.detectChanges();
    answer('/JobsSettings/external-job', stored);
    // The read succeeds and the write fails, so the handler that show() passes to store() turns
    // the switch on again.
    requestTo('/JobsSettings/external-job').flush(null, { status: 500, statusText: 'Server Error' });
    fixture.detectChanges();
    expect(toggle.checked).toBe(true);
  });
});
