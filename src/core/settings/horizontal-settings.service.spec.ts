import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { HorizontalSettingsService } from './horizontal-settings.service';
import { eventually } from '../../testing/eventually';

describe('the platform’s settings', () => {
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const path = '/Horizontal/Settings';

  it('are saved whole, one change after another, and change once the server has them', async () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    const service = TestBed.inject(HorizontalSettingsService);
    service.getGeneralSettings().subscribe();
    answer(path, { email: 'old@oakwood.edu', phoneNumber: '0' });
    const email = service.updateHorizontalSettings({ email: 'new@oakwood.edu' });
    const phone = service.updateHorizontalSettings({ phoneNumber: '2' });
    await settle();
    // Another administrator has changed the phone number meanwhile.
    answer(path, { email: 'old@oakwood.edu', phoneNumber: '1' });
    await settle();

    const refused = requestTo(path);
    expect(refused.request.body).toEqual({ email: 'new@oakwood.edu', phoneNumber: '1' });
    expect(service.email()).toBe('old@oakwood.edu');
    refused.flush({ httpStatusCode: 400, error: {} }, { status: 400, statusText: 'No' });
    expect(await email).toBe(false);
    await settle();

    // What was refused does not travel with the next change.
    answer(path, { email: 'old@oakwood.edu', phoneNumber: '1' });
    await settle();
    expect(answer(path, true).request.body).toEqual({ email: 'old@oakwood.edu', phoneNumber: '2' });
    expect(await phone).toBe(true);
    expect(service.phoneNumber()).toBe('2');
    TestBed.inject(HttpTestingController).verify();
    // The notice loads its code.
    await eventually(() => expect(document.querySelector('mat-snack-bar-container')).not.toBeNull());
  });
});
