import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { SocialMediaType } from '../../core/member/social-media-type';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AdminSocialMediaComponent } from './admin-social-media.component';
import type { SocialMediaLinkItem } from './social-media-link-item';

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

  it('changes only what was changed here, and keeps what was written while that was saved', async () => {
    const { componentInstance: editor, componentRef } = fixture;
    const save = vi.fn<(links: SocialMediaLinkItem[]) => void>();
    editor.submitData.subscribe(save);
    const theirs = link(9, Youtube, 'https://yt.example/theirs');
    const stored = [link(3, Facebook, 'https://fb.example/a'), theirs, link(5, Instagram, 'https://insta.example/c')];

    await type('linkyt0', 'https://yt.example/new');
    await click('[type=submit]');
    await type('linkyt0', 'https://yt.example/newer');
    const saved = editor.changesFor(save.mock.lastCall![0])(stored);
    expect(saved).toEqual([stored[0], theirs, link(0, Youtube, 'https://yt.example/new')]);

    editor.takeSaved();
    componentRef.setInput('socialMediaLinks', saved);
    await fixture.whenStable();
    expect(page.querySelector<HTMLInputElement>('#linkyt0')!.value).toBe('https://yt.example/newer');
    await click('[type=submit]');
    // What others have added since the fields were filled is not missing here: it was never there.
    expect(editor.changesFor(save.mock.lastCall![0])(saved)).toEqual([
      stored[0],
      theirs,
      link(0, Youtube, 'https://yt.example/newer'),
    ]);
  });

  it.each(['', 'https://nowhere', 'javascript:alert(1)'])('does not save the address "%s"', async (address) => {
    await type('linkfb0', address);
    expect(maySave()).toBe(false);
  });
});
