import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { of } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { AutoFormatPhoneFieldComponent } from './auto-format-phone-field.component';
import { eventually } from '../../testing/eventually';

@Component({
  imports: [AutoFormatPhoneFieldComponent, ReactiveFormsModule],
  template: `<zn-auto-format-phone-field [formControl]="phone" [isRequiredInput]="isRequired()" />`,
})
class HostComponent {
  readonly isRequired = signal(false);
  readonly phone = new FormControl('+44 20 79460018');
}

describe('AutoFormatPhoneFieldComponent', () => {
  async function show(country?: string) {
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: { hrdSharedLanguageCulture: 'en-GB' } },
        {
          provide: HorizontalSettingsService,
          useValue: { getGeneralSettings: () => of({ locationISORegionName: country }) },
        },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    const box = page.querySelector('input')!;
    await eventually(() => expect(page.querySelector('.iti')).not.toBeNull());
    const { phone, isRequired } = fixture.componentInstance;
    const type = (text: string) => {
      box.value = text;
      box.dispatchEvent(new Event('input', { bubbles: true }));
      return phone.value;
    };
    const paste = (text: string) => {
      box.dispatchEvent(Object.assign(new Event('paste'), { clipboardData: { getData: () => text } }));
      return phone.value;
    };
    return { fixture, box, phone, isRequired, paste, type };
  }

  it('shows a stored number in its country, without calling that a change', async () => {
    const { box, phone } = await show('DE');
    let changes = 0;
    phone.valueChanges.subscribe(() => changes++);
    await eventually(() => expect(box.value).toBe('20 7946 0018'));
    expect([phone.value, phone.dirty, changes]).toEqual(['+44 20 79460018', false, 0]);
  });

  it('leaves an old number alone that breaks the rules, until it is changed', async () => {
    const { fixture, box, phone, type } = await show();
    phone.setValue('+44 20 79');
    fixture.detectChanges();
    await eventually(() => expect(box.value).toBe('2079'));
    expect(phone.errors).toBeNull();
    expect([type('20 794'), phone.errors]).toEqual(['+4420794', { invalid: true }]);
  });

  it('takes only complete numbers, and an empty one only where it may be', async () => {
    const { fixture, box, phone, isRequired, type } = await show();
    await eventually(() => expect(box.value).toBe('20 7946 0018'));
    expect([type('20 79'), phone.errors]).toEqual(['+442079', { invalid: true }]);
    expect([type('20 7946 0018'), phone.errors]).toEqual(['+442079460018', null]);
    expect([type(''), phone.errors]).toEqual(['', null]);
    isRequired.set(true);
    fixture.detectChanges();
    expect(phone.errors).toEqual({ required: true });
  });

  it.each([
    ['+972 (0)50-234-5678', '+972502345678'],
    ['0033 1 23 45 67 89', '+33123456789'],
    ['tel:+1-212-555-0123', '+12125550123'],
  ])('takes the pasted number %s with its country', async (text, number) => {
    const { phone, paste } = await show();
    expect([paste(text), phone.errors]).toEqual([number, null]);
  });

  it.each(['+33 1 23 45 67 89', '0033123456789'])('takes %s letter by letter', async (text) => {
    const { box, phone, type } = await show();
    await eventually(() => expect(box.value).toBe('20 7946 0018'));
    type('');
    for (const letter of text) {
      expect(box.dispatchEvent(new KeyboardEvent('keydown', { key: letter, cancelable: true }))).toBe(true);
      box.value += letter;
      box.dispatchEvent(new InputEvent('input', { data: letter, bubbles: true }));
    }
    expect([phone.value, phone.errors]).toEqual(['+33123456789', null]);
  });

  it('is empty after the form is reset', async () => {
    const { box, phone } = await show();
    phone.reset();
    expect(box.value).toBe('');
  });
});
