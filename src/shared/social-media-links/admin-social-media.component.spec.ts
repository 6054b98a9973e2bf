import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { SocialMediaType } from '../../core/member/social-media-type';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AdminSocialMediaComponent } from './admin-social-media.component';

describe('AdminSocialMediaComponent', () => {
  const { Facebook, Instagram, Youtube } = SocialMediaType;
  const link = (id: number, socialMediaCategoryType: SocialMediaType, urlLink: string) => ({
    id,
    socialMediaCategoryType,
    urlLink,
  });
  const log = vi.fn();
  let fixture: ComponentFixture<AdminSocialMediaComponent>;
  let page: HTMLElement;

  beforeEach(async () => {
    log.mockClear();
    TestBed.configureTestingModule({
      providers: [
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
        { provide: EventLogService, useValue: { log } },
      ],
    });
    fixture = TestBed.createComponent(AdminSocialMediaComponent);
    fixture.componentRef.setInput('showSaveButton', true);
    fixture.componentRef.setInput('socialMediaLinks', [
      link(3, Facebook, 'https://fb.example/a'),
      link(4, Youtube, 'https://yt.example/b'),
      link(5, Instagram, 'https://insta.example/c'),
    ]);
    page = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
  });

  const type = async (id: string, text: string) => {
    const field = page.querySelector<HTMLInputElement>(`#${id}`)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  const click = async (selector: string) => {
    page.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  const maySave = () => !page.querySelector<HTMLButtonElement>('[type=submit]')!.disabled;

  it('keeps the ids of untouched links, and leaves out empty fields and other networks', async () => {
    await click('[aria-label="add: facebook"]');
    await click('[aria-label="add: twitter"]');
    expect(maySave()).toBe(false);
    await type('linkyt0', 'https://yt.example/new');
    await type('linkfb1', 'https://fb.example/second');
    expect(maySave()).toBe(true);
    expect(fixture.componentInstance.getSocialMediaInput()).toEqual([
      link(3, Facebook, 'https://fb.example/a'),
      link(0, Facebook, 'https://fb.example/second'),
      link(0, Youtube, 'https://yt.example/new'),
    ]);
    expect(log.mock.calls.map(([, , fields]) => fields as object)).toEqual([{ type: 'facebook' }, { type: 'twitter' }]);
  });

  it.each(['', 'https://nowhere', 'javascript:alert(1)'])('does not save the address "%s"', async (address) => {
    await type('linkfb0', address);
    expect(maySave()).toBe(false);
  });
});
