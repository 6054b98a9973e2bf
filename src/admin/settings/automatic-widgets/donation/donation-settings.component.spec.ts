/*
 * Drives the donation settings through their inputs and buttons against a gateway whose requests
 * are answered by hand, so that each test decides what the platform has stored at the moment of
 * saving. Saving, or switching a stored record, starts with a fresh read, and the write follows
 * once that read is answered. Reading and updating share one address, while creating uses a
 * trailing slash. The answers therefore have to be given in the order in which the component sends
 * its requests.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LanguageService } from '../../../../core/translations/language.service';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../../../testing/gateway';
import { DonationSettingsComponent } from './donation-settings.component';

describe('DonationSettingsComponent', () => {
  const donation = {
    id: 4,
    header: 'Library',
    subHeader: 'Open late',
    link: null,
    isActivate: true,
    hasEmbedForm: false,
    embedFormHtml: '',
  };
  let page: HTMLElement;
  let settle: () => Promise<unknown>;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
        { provide: EventLogService, useValue: { log: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(DonationSettingsComponent);
    page = fixture.nativeElement as HTMLElement;
    settle = () => fixture.whenStable();
    fixture.detectChanges();
    // A timer is awaited here and not settle(), because whenStable() would wait for the resource,
    // whose first request is only answered inside the tests.
    await new Promise((resolve) => setTimeout(resolve));
  });

  // Its notices load late.
  afterEach(() => vi.dynamicImportSettled());

  // Setting the value from script fires no event, so the input event is sent by hand; it makes the
  // control take the text and become dirty.
  const type = (field: string, text: string) => {
    const input = page.querySelector<HTMLInputElement>(`[formControlName=${field}]`)!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
  };
  // Rendering has to catch up first, because click() on a button that is still disabled does
  // nothing.
  const save = async () => {
    await settle();
    page.querySelector<HTMLElement>('[type=submit]')!.click();
  };
  const toggle = () => page.querySelector<HTMLInputElement>('[role=switch]')!;

  it('creates a first record again after a failure, and learns its id', async () => {
    answer('/GeneralSettings/Donation');
    await settle();
    toggle().click();
    await settle();
    type('header', 'Library');
    type('subHeader', 'Open late');
    await save();
    answer('/GeneralSettings/Donation');
    // The failed creation leaves the id at 0, so the next save reads and posts once more.
    requestTo('/GeneralSettings/Donation/').error(new ProgressEvent('error'));
    await save();
    answer('/GeneralSettings/Donation');
    expect(answer('/GeneralSettings/Donation/').request.body).toEqual({ ...donation, id: 0 });
    // A creation is followed by a read, which is where id 4 comes from; the save after it is
    // therefore a PUT.
    answer('/GeneralSettings/Donation', donation);
    type('header', 'Boathouse');
    await save();
    answer('/GeneralSettings/Donation', donation);
    const { request } = requestTo('/GeneralSettings/Donation');
    expect([request.method, request.body]).toEqual(['PUT', { ...donation, header: 'Boathouse' }]);
  });

  it('saves only what was changed here, and keeps what is written meanwhile', async () => {
    answer('/GeneralSettings/Donation', donation);
    await settle();
    type('header', 'Boathouse');
    await save();
    answer('/GeneralSettings/Donation', { ...donation, subHeader: 'Theirs' });
    // Typed while the update is still under way: it is missing from the body below, yet has to
    // remain in the field.
    type('header', 'Boathouse roof');
    const { request } = answer('/GeneralSettings/Donation');
    expect(request.body).toEqual({ ...donation, header: 'Boathouse', subHeader: 'Theirs' });
    await settle();
    expect(page.querySelector<HTMLInputElement>('[formControlName=header]')!.value).toBe('Boathouse roof');
    expect(page.querySelector<HTMLButtonElement>('[type=submit]')!.disabled).toBe(false);
  });

  it('stays off with a corrected word when somebody has switched it off', async () => {
    answer('/GeneralSettings/Donation', donation);
    await settle();
    type('header', 'Boathouse');
    await save();
    answer('/GeneralSettings/Donation', { ...donation, isActivate: false });
    // The record was on when the page loaded and off when it was read for saving; the later state
    // is sent and then shown.
    expect(answer('/GeneralSettings/Donation').request.body).toMatchObject({ header: 'Boathouse', isActivate: false });
    await settle();
    expect(toggle().checked).toBe(false);
  });

  it('switches with the texts stored by then, and back when that is refused', async () => {
    answer('/GeneralSettings/Donation', donation);
    await settle();
    type('header', 'Half a thou');
    toggle().click();
    await settle();
    answer('/GeneralSettings/Donation', { ...donation, header: 'Theirs' });
    const request = requestTo('/GeneralSettings/Donation');
    // The half-typed header stays out of the request, which carries the stored record with only
    // the switch turned.
    expect(request.request.body).toEqual({ ...donation, header: 'Theirs', isActivate: false });
    request.error(new ProgressEvent('error'));
    await settle();
    expect(toggle().checked).toBe(true);
    expect(page.querySelector<HTMLInputElement>('[formControlName=header]')!.value).toBe('Half a thou');
  });
});
