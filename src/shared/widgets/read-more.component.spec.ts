/*
 * Checks where a shortened text ends, for a limit of 10 characters, by rendering the component and
 * reading what it shows.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LanguageService } from '../../core/translations/language.service';
import { ReadMoreComponent } from './read-more.component';

// After 10 characters, "Hello wond", a space follows 5 further on, so 15 are shown. The second
// text has no break within the next 20 and is cut at 10. In the third, tags count too: the cut
// falls at 21, before `</b>`.
it.each([
  ['Hello wonderful world', false, 'Hello wonderful'],
  ['Hello wonderfully-long-and-unbroken world', false, 'Hello wond'],
  ['<p>Hello <b>wonderful</b></p><ul><li>world</li></ul>', true, 'Hello wonderful'],
])('ends with a word where one ends soon: %s', (text, isHtml, shown) => {
  TestBed.configureTestingModule({
    providers: [provideRouter([]), { provide: LanguageService, useValue: { translate: (key: string) => key } }],
  });
  const fixture = TestBed.createComponent(ReadMoreComponent);
  Object.entries({ text, isHtml, maxLength: 10 }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  expect(element.querySelector('[dir]')!.textContent).toBe(shown);
});
