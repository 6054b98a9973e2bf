import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { settle } from './settle';

describe('settle', () => {
  const build = () => {
    const form = new FormGroup({
      name: new FormControl('Anna'),
      place: new FormGroup({ city: new FormControl('Ulm') }),
      links: new FormArray([new FormControl('a')]),
    });
    form.controls.name.markAsDirty();
    form.controls.place.controls.city.markAsDirty();
    form.controls.links.controls[0]!.markAsDirty();
    return form;
  };

  it('leaves nothing changed where everything was sent', () => {
    const form = build();
    settle(form, form.getRawValue());
    expect(form.dirty).toBe(false);
  });

  it('keeps what was written, added or taken away since then', () => {
    const form = build();
    const sent = form.getRawValue();
    form.controls.place.controls.city.setValue('Bern');
    settle(form, sent);
    expect([form.dirty, form.controls.name.dirty, form.controls.place.dirty]).toEqual([true, false, true]);

    const list = build();
    const sentList = list.getRawValue();
    list.controls.links.removeAt(0);
    list.controls.links.markAsDirty();
    settle(list, sentList);
    expect([list.dirty, list.controls.place.dirty, list.controls.links.dirty]).toEqual([true, false, true]);
  });
});
