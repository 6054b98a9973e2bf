import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { ZnEnvironment } from '../environment/zn-environment';
import { ZnApiService } from '../gateway/zn-api.service';
import { ZnGoogleService } from '../google/zn-google.service';
import { LanguageService } from '../translations/language.service';
import type { HorizontalSettings } from './horizontal-settings';
import { HorizontalSettingsService } from './horizontal-settings.service';

describe('HorizontalSettingsService', () => {
  it('saves a change together with settings that arrive later', () => {
    const answer = new Subject<HorizontalSettings>();
    const post = vi.fn(() => NEVER);
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: { get: () => answer, post } },
        ...[ZnEnvironment, ZnGoogleService].map((provide) => ({ provide, useValue: {} })),
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    const service = TestBed.inject(HorizontalSettingsService);
    service.updateHorizontalSettings({ email: 'new@oakwood.edu' });
    expect(post).not.toHaveBeenCalled();
    answer.next({ email: 'old@oakwood.edu', phoneNumber: '1' });
    expect(post).toHaveBeenCalledWith('/Horizontal/Settings', { email: 'new@oakwood.edu', phoneNumber: '1' });
    expect(service.email()).toBe('new@oakwood.edu');
  });
});
