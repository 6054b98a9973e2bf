import { FormControl, FormGroup } from '@angular/forms';
import { valuesOver } from './values-over';

it('takes from a form what was changed there, and the rest as it is stored by now', () => {
  const form = new FormGroup({ id: new FormControl('a'), secret: new FormControl('old'), url: new FormControl('x') });
  form.controls.id.setValue('b');
  form.controls.id.markAsDirty();
  form.controls.url.disable();
  expect(valuesOver({ id: 'a', secret: 'theirs', url: 'y', caption: 'In' }, form)).toEqual({
    id: 'b',
    secret: 'theirs',
  });
});
