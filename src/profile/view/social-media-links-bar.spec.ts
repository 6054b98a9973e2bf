/*
 * Opens the Messenger menu for a bare name and for a page address, and compares the link inside.
 * The second address contains "facebook.com/" twice, to prove that only the part up to the first
 * is cut.
 */
import { TestBed } from '@angular/core/testing';
import { SocialMediaType } from '../../core/member/social-media-type';
import { provideTestGateway } from '../../testing/gateway';
import { SocialMediaLinksBarComponent } from './social-media-links-bar.component';

it.each([
  ['ann.moor', 'ann.moor'],
  ['https://www.facebook.com/profile.php?id=7&from=facebook.com/ann', 'profile.php?id=7&from=facebook.com/ann'],
])('writes to %s', async (urlLink, name) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const fixture = TestBed.createComponent(SocialMediaLinksBarComponent);
  const link = { id: 1, socialMediaCategoryType: SocialMediaType.FacebookMessenger, urlLink };
  fixture.componentRef.setInput('socialLinks', [link]);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  await fixture.whenStable();
  // The menu opens in an overlay outside the component's element, hence the search through the
  // whole document.
  expect(document.querySelector<HTMLAnchorElement>('a[mat-menu-item]')!.href).toBe(`https://m.me/${name}`);
});
