/*
 * Sends a refused request with differently shaped validation errors over the bus and compares the
 * lines that the dialog shows in production.
 */
import { TestBed } from '@angular/core/testing';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { provideTestGateway } from '../../testing/gateway';
import { ErrorDialogComponent } from './error-dialog.component';

describe('ErrorDialogComponent', () => {
  // Texts are found at various depths, and the number 7 is not shown. The last three rows hold no
  // usable text, so the general message takes their place.
  it.each<[string, unknown, string[]]>([
    ['a record of texts', { name: 'Too long.', place: 'Unknown.' }, ['Too long.', 'Unknown.']],
    ['one text', 'Too long.', ['Too long.']],
    ['lists of records', { name: [{ code: 7, text: 'Too long.' }, { text: 'Taken.' }] }, ['Too long.', 'Taken.']],
    ['an empty record', {}, ['Refused.']],
    ['an empty list', [], ['Refused.']],
    ['nothing but blanks', { name: [null, ' '] }, ['Refused.']],
  ])('tells a member why something is refused, given %s', async (_, modelStateErrors, expected) => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    // Set before the component is created, so it holds from the first rendering.
    TestBed.inject(ZnEnvironment).production = true;
    const fixture = TestBed.createComponent(ErrorDialogComponent);
    TestBed.inject(ZnErrorsService).notifyZnApiResponseWrapperError([400, { message: 'Refused.' }, modelStateErrors]);
    await fixture.whenStable();
    // The dialog opens outside the fixture's own element, hence the search through the whole
    // document.
    const lines = document.querySelectorAll('#root-dialog-text p');
    expect([...lines].map(({ textContent }) => textContent)).toEqual(expected);
  });
});
