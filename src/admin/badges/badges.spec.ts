import { TestBed } from '@angular/core/testing';
import { signal } from '@angular/core';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BadgeCriteriaType } from '../../shared/badges/badge-criteria-type';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { Badge } from './badge';
import { BadgeFormComponent } from './form/badge-form.component';
import { isChosen } from './form/criterion-draft';
import { readTable } from './holders/read-table';

const badge: Badge = {
  id: 'a-guid',
  translations: { 1: 'Rower', 2: 'Rameur' },
  color: '#DD00AA',
  iconName: 'rowing',
  userTypeIds: [1],
  badgeCriteria: [{ type: BadgeCriteriaType.FeedPost, value: 3 }],
  isActivated: true,
  usersCount: 4,
};

const language = (sharedLanguageId: number, title: string) => ({ sharedLanguageId, title });

describe('badge administration', () => {
  async function openForm(id: string | null): Promise<HTMLElement> {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap(id ? { id } : {}) } } },
        { provide: EventLogService, useValue: { log: () => undefined } },
        {
          provide: LanguageService,
          useValue: {
            translate: (key: string) => key,
            defaultSharedLanguageId: signal(1),
            currentLanguage: signal(1),
            languages: signal([language(1, 'English'), language(2, 'Français')]),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(BadgeFormComponent);
    TestBed.tick();
    answer('/UserTypes', [{ id: 1, eTranslationId: 52 }]);
    answer('/badges', [badge]);
    if (id) {
      answer(`/badges/${id}`, badge);
    }
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  const choose = (select: HTMLSelectElement, value: string) => {
    select.value = value;
    select.dispatchEvent(new Event('change'));
  };

  it('saves a badge that is given by hand without conditions, also at the second try', async () => {
    const page = await openForm('a-guid');
    const save = page.querySelector<HTMLButtonElement>('zn-save-bar button')!;
    expect(page.querySelector('badge-criteria')).not.toBeNull();
    page.querySelector<HTMLInputElement>('.pick input')!.click();
    save.click();
    answer('/badges/a-guid', badge);
    requestTo('/badges/a-guid').flush(null, { status: 500, statusText: 'Server Error' });
    TestBed.tick();
    expect(save.disabled).toBe(false);
    save.click();
    answer('/badges/a-guid', badge);
    expect(requestTo('/badges/a-guid').request.body).toEqual({ ...badge, userTypeIds: null, badgeCriteria: null });
  });

  it('leaves titles alone that others have written meanwhile, in languages that show here and in others', async () => {
    const page = await openForm('a-guid');
    const title = page.querySelector<HTMLInputElement>('#badge_form_title_input')!;
    title.value = 'Oarsman';
    title.dispatchEvent(new Event('input'));
    page.querySelector<HTMLButtonElement>('zn-save-bar button')!.click();
    answer('/badges/a-guid', { ...badge, translations: { 1: 'Rower', 2: 'Rameuse', 7: 'Ruderer' } });
    const { translations } = requestTo('/badges/a-guid').request.body as Badge;
    expect(translations).toEqual({ 1: 'Oarsman', 2: 'Rameuse', 7: 'Ruderer' });
  });

  it('asks for a title in the default language before any other', async () => {
    const page = await openForm(null);
    const title = page.querySelector<HTMLInputElement>('#badge_form_title_input')!;
    const languages = page.querySelector<HTMLSelectElement>('#badge_form_language_select')!;
    const write = (text: string) => {
      title.value = text;
      title.dispatchEvent(new Event('input'));
      TestBed.tick();
    };
    choose(languages, '2');
    TestBed.tick();
    expect(languages.value).toBe('1');
    expect(page.querySelector('#badge-title-error')).not.toBeNull();

    write('Rower');
    choose(languages, '2');
    TestBed.tick();
    expect(title.value).toBe('');
    write('Rameur');
    choose(languages, '1');
    TestBed.tick();
    expect(title.value).toBe('Rower');
  });

  it.each([
    [{ type: null, value: 0 }, false],
    [{ type: BadgeCriteriaType.FeedPost, value: 0 }, false],
    [{ type: BadgeCriteriaType.FeedPost, value: 1 }, true],
    [{ type: BadgeCriteriaType.WillingToHelp, value: 0 }, true],
  ])('takes the condition %j: %s', (criterion, isTaken) => expect(isChosen(criterion)).toBe(isTaken));

  it.each([
    '\uFEFFName,E-mail\r\n"Nolan, ""Sam""",sam@post.example\r\nÉva,\r\n',
    '\uFEFF"Name";"E-mail"\n"Nolan, ""Sam""";sam@post.example\nÉva;\n',
  ])('reads the file of members who have a badge: %j', (file) =>
    expect(readTable(file)).toEqual([
      ['Name', 'E-mail'],
      ['Nolan, "Sam"', 'sam@post.example'],
      ['Éva', ''],
    ]),
  );
});
