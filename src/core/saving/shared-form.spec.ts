import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import { SharedForm } from './shared-form';

interface Club {
  name: string | null;
  motto: string;
  day: string;
  time: string;
  labels: { id: number | null; name: string }[];
  owner: { id: number }[];
}

const boats = { id: 1, name: 'Boats' };
const club: Club = { name: 'Rowers', motto: 'Pull', day: 'Monday', time: '18:00', labels: [boats], owner: [{ id: 1 }] };

const formOf = ({ name, motto, day, time, labels, owner }: Club) =>
  new FormGroup({
    name: new FormControl(name),
    texts: new FormGroup({ motto: new FormControl(motto, { nonNullable: true }) }),
    day: new FormControl(day, { nonNullable: true }),
    time: new FormControl(time, { nonNullable: true }),
    labels: new FormControl(labels, { nonNullable: true }),
    owner: new FormControl(owner, { nonNullable: true }),
  });

describe('a form about a record that others change too', () => {
  const open = () => {
    const told = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnErrorsService, useValue: { notifyGenericError: told, notifyZnResponseError: told } },
        { provide: ZnApiService, useValue: { isOwnTrouble: (failure: unknown) => failure === 'own trouble' } },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    const form = formOf(club);
    /** What the back end holds, for everybody. */
    const back: { stored$: Observable<Club | null>; answer: Subject<void> } = {
      stored$: of(club),
      answer: new Subject(),
    };
    const sent: object[] = [];
    const shared = TestBed.runInInjectionContext(
      () => new SharedForm(signal(form), () => back.stored$, formOf, [['day', 'time'], ['owner']]),
    );
    TestBed.tick();
    const save = () => {
      const done = vi.fn();
      back.answer = new Subject();
      shared
        .save(({ texts, ...values }) => {
          sent.push({ ...values, ...texts });
          return back.answer;
        })
        .subscribe({ next: done, error: done });
      return done;
    };
    const write = (values: Parameters<typeof form.patchValue>[0]) => {
      form.patchValue(values);
      form.markAsDirty();
    };
    return { back, form, save, sent, told, write };
  };

  it.each<[string, Partial<Club>, Parameters<ReturnType<typeof formOf>['patchValue']>[0], Partial<Club>]>([
    ['other fields', { name: 'Sailors' }, { texts: { motto: 'Push' } }, { name: 'Sailors', motto: 'Push' }],
    ['the same field', { name: 'Sailors' }, { name: 'Divers' }, { name: 'Divers' }],
    ['nothing here, though it was touched', { name: 'Sailors' }, { texts: { motto: 'Pull' } }, { name: 'Sailors' }],
    ['the day there and the time here', { day: 'Friday' }, { time: '9:00' }, { day: 'Monday', time: '9:00' }],
    ['the one owner', { owner: [{ id: 2 }] }, { owner: [{ id: 3 }] }, { owner: [{ id: 3 }] }],
    [
      'entries of a list',
      { labels: [boats, { id: 2, name: 'Fun' }, { id: 3, name: 'Lake' }] },
      { labels: [{ id: null, name: 'Fun' }] },
      {
        labels: [
          { id: 2, name: 'Fun' },
          { id: 3, name: 'Lake' },
        ],
      },
    ],
  ])('keeps what both have changed: %s', (_, theirs, ours, expected) => {
    const { back, save, sent, write } = open();
    back.stored$ = of({ ...club, ...theirs });
    write(ours);
    save();
    expect(sent).toEqual([{ ...club, ...theirs, ...expected }]);
  });

  it('shows what others have saved, keeps what is typed meanwhile, and saves that next', () => {
    const { back, form, save, sent, write } = open();
    back.stored$ = of({ ...club, name: 'Sailors', labels: [boats, { id: 2, name: 'Fun' }] });
    write({ texts: { motto: 'Push' } });
    save();
    const added = { id: null, name: 'Lake' };
    form.controls.labels.setValue([boats, added]);
    form.controls.labels.markAsDirty();
    back.answer.next();
    expect(form.getRawValue()).toMatchObject({ name: 'Sailors', texts: { motto: 'Push' }, labels: [boats, added] });
    expect([form.dirty, form.controls.name.dirty, form.controls.labels.dirty]).toEqual([true, false, true]);

    back.stored$ = of({ ...club, name: 'Divers', motto: 'Glide', labels: [boats, { id: 2, name: 'Fun' }] });
    save();
    back.answer.next();
    expect(sent[1]).toMatchObject({ name: 'Divers', motto: 'Glide', labels: [boats, { id: 2 }, added] });
    expect(form.dirty).toBe(false);
  });

  it.each([
    ['is gone', of(null), 1],
    ['does not arrive, which the gateway keeps to itself', throwError(() => 'own trouble'), 1],
    ['does not arrive, which was told', throwError(() => ({})), 0],
  ])('sends nothing when the record %s', (_, stored$, toldTimes) => {
    const { back, form, save, sent, told, write } = open();
    back.stored$ = stored$;
    write({ name: 'Divers' });
    expect(save()).toHaveBeenCalledOnce();
    expect([sent, told.mock.calls.length, form.dirty, form.value.name]).toEqual([[], toldTimes, true, 'Divers']);
  });
});
