/*
 * Fills in a form, submits it and types on before the answer arrives, then checks that the later
 * text survives and can still be saved. The same steps run against four settings forms, with all
 * requests answered by hand so that the save stays open for as long as needed.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AdminBusinessDirectoryComponent } from '../../business/admin/admin-business-directory.component';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { LinkedInSyncPopupSettingsComponent } from './automatic-widgets/profile-reminder/linkedin-sync-popup-settings.component';
import { AlumniDepartmentContactDetailsComponent } from './general/contact-details.component';
import { VideoIntegrationComponent } from './video-integration/video-integration.component';

/**
 * The keys 2, 3 and 4 are `Account`, `Client` and `Secret`, the three that make a complete set.
 */
const credentials = [2, 3, 4].map((key) => ({ id: `id-${key}`, key, value: 'a', type: 0 }));

describe('what is written while a form is saved', () => {
  // The stored answer differs from what is typed. For the contact details the field loads "1", "2"
  // is submitted and "23" is typed meanwhile, so a form overwritten by the answer would be
  // noticed.
  it.each([
    ['contact details', AlumniDepartmentContactDetailsComponent, '[type=tel]', '2', { phoneNumber: '1' }],
    [
      'the payment link',
      AdminBusinessDirectoryComponent,
      '#link',
      'https://b.example/',
      { linkUrl: 'https://a.example' },
    ],
    ['the reminder', LinkedInSyncPopupSettingsComponent, '[type=number]', '2', { id: 1, value: 'P6M' }],
    ['video meetings', VideoIntegrationComponent, '#video-integration-secret', 'new', credentials],
  ])('stays and can be saved: %s', async (_, component, selector, text, stored) => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    TestBed.inject(Router).initialNavigation();
    // The cast only gives the four component classes one type; nothing of that class is used.
    const fixture = TestBed.createComponent(component as typeof VideoIntegrationComponent);
    const page = fixture.nativeElement as HTMLElement;
    const field = () => page.querySelector<HTMLInputElement>(selector)!;
    const form = () => field().closest('form')!;
    const type = async (written: string) => {
      // Setting `value` from code fires no event, so the form learns of the text only through the
      // `input` event dispatched next.
      field().value = written;
      field().dispatchEvent(new Event('input'));
      await fixture.whenStable();
    };
    /** Whatever is read or saved. */
    const answerAll = () =>
      TestBed.inject(HttpTestingController)
        .match(() => true)
        .forEach((request) => request.flush({ content: { isSuccess: true, data: stored, errors: [] } }));

    // Rendering and answering are repeated until the loaded value has reached the field.
    await eventually(() => {
      fixture.detectChanges();
      answerAll();
      expect(field().value).not.toBe('');
    });
    await type(text);
    form().querySelector<HTMLElement>('[type=submit]')!.click();
    // No request is answered between the click and this line, so the text is typed while the save
    // is pending.
    await type(`${text}3`);
    expect(form().querySelector<HTMLButtonElement>('[type=submit]')!.disabled).toBe(true);
    await eventually(() => {
      answerAll();
      fixture.detectChanges();
      expect(form().querySelector<HTMLButtonElement>('[type=submit]')!.disabled).toBe(false);
    });
    // Being dirty matters as much as the text: a pristine form would treat the newer text as
    // already saved.
    expect([field().value, form().matches('.ng-dirty')]).toEqual([`${text}3`, true]);
    // Waits for dynamic imports that are still running, so that they do not finish after the test
    // has ended.
    await vi.dynamicImportSettled();
  });
});
