import { Component, signal } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { of, Subject } from 'rxjs';
import { CompaniesService } from '../../core/companies/companies.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import type { Company } from './company';
import { CompanySearchService } from './company-search.service';
import { CompanyComponent } from './company.component';
import { DirectoryCompanyComponent } from './directory-company.component';
import { GroupsCompanyComponent } from './groups-company.component';

type Field = 'zn-company' | 'groups-company' | 'directory-company';

@Component({
  imports: [CompanyComponent, DirectoryCompanyComponent, GroupsCompanyComponent, ReactiveFormsModule],
  template: `
    @switch (field()) {
      @case ('zn-company') {
        <zn-company [formControl]="company" />
      }
      @case ('groups-company') {
        <groups-company [formControl]="ids" [customCompanyName]="customName()" />
      }
      @case ('directory-company') {
        <directory-company [formControl]="ids" [customCompanyName]="customName()" />
      }
    }
  `,
})
class HostComponent {
  readonly field = signal<Field | null>(null);
  readonly customName = signal('');
  readonly company = new FormControl<Company | null>(null);
  readonly ids = new FormControl<number[]>([5]);
}

describe('company fields', () => {
  let answers: { text: string; companies: Subject<Company[]> }[];
  let fixture: ComponentFixture<HostComponent>;
  let box: HTMLInputElement;

  const show = (field: Field) => {
    fixture = TestBed.createComponent(HostComponent);
    fixture.componentInstance.field.set(field);
    fixture.detectChanges();
    box = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  };
  const type = (text: string, pause = 500) => {
    box.value = text;
    box.dispatchEvent(new Event('input'));
    vi.advanceTimersByTime(pause);
    fixture.detectChanges();
  };
  const leave = () => {
    box.dispatchEvent(new Event('blur'));
    fixture.detectChanges();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    answers = [];
    const post = (_: string, { text }: { text: string }) => {
      const companies = new Subject<Company[]>();
      answers.push({ text, companies });
      return companies;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: { post } },
        {
          provide: CompaniesService,
          useValue: { getCompanyById: () => of({ id: 5, name: 'Acme', address: 'Berlin' }) },
        },
        {
          provide: HorizontalSettingsService,
          useValue: { horizontalSettings: signal({ isCompaniesAutoApproved: false }) },
        },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
  });
  afterEach(() => vi.useRealTimers());

  it('chooses a company whose name is typed in full, and complains of others', () => {
    show('zn-company');
    const { company } = fixture.componentInstance;
    type('Ac', 100);
    type('Acme, Berlin');
    expect(answers.map(({ text }) => text)).toEqual(['Acme']);
    answers[0]!.companies.next([
      { id: 2, title: 'acme, Berlin' },
      { id: 7, title: 'Acme, Berlin' },
    ]);
    expect(company.value).toEqual({ id: 7, title: 'Acme, Berlin' });

    type('Acme, Bern');
    leave();
    expect(company.value).toEqual({ id: 0, title: 'Acme, Bern' });
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('companyNotFound');
  });

  it('does not choose by an answer to an older text', () => {
    show('zn-company');
    type('Acme');
    type('Acme Works', 100);
    answers[0]!.companies.next([{ id: 7, title: 'Acme' }]);
    expect(fixture.componentInstance.company.value).toEqual({ id: 0, title: 'Acme Works' });
  });

  it('takes a name for that of a known company only if it was typed in full, and for a new one without an answer', () => {
    const ids: number[] = [];
    for (const typed of ['acme, berlin ', 'Acme Works', 'Acme, Berlin']) {
      TestBed.inject(CompanySearchService)
        .idOf(typed)
        .subscribe((id) => ids.push(id));
    }
    const [known, other, failed] = answers.map(({ companies }) => companies);
    known!.next([{ id: 3 } as Company, { id: 7, title: 'Acme, Berlin' }]);
    other!.next([{ id: 7, title: 'Acme, Berlin' }]);
    failed!.error(null);
    expect(ids).toEqual([7, 0, 0]);
  });

  it.each(['groups-company', 'directory-company'] as const)(
    'keeps a company that was only looked at, and lets go of it when another name is typed: %s',
    (kind) => {
      show(kind);
      const { field, ids, customName } = fixture.componentInstance;
      expect(box.value).toBe('Acme, Berlin');
      leave();
      expect(ids.value).toEqual([5]);

      customName.set('Acme Works');
      type('Acme Works');
      leave();
      expect(ids.value).toEqual([5]);
      expect(ids.valid).toBe(true);
      customName.set('');
      fixture.detectChanges();
      type('Acme Works');
      leave();
      expect([ids.value, ids.valid]).toEqual([[], false]);
      expect((fixture.nativeElement as HTMLElement).textContent).toContain('chooseOneFromList');
      type('');
      leave();
      expect([ids.value, ids.valid]).toEqual([[], true]);

      // Nobody can mend a name whose field is gone.
      type('Acme Works');
      leave();
      field.set(null);
      fixture.detectChanges();
      expect(ids.valid).toBe(true);
    },
  );
});
