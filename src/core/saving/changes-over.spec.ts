import { changesOver, saysTheSame } from './changes-over';

const note = (id: number | undefined, text: string) => ({ id, text });

it.each([
  ['others have added', [note(1, 'a'), note(2, 'b')], [note(1, 'a')], [note(1, 'a'), note(2, 'b')]],
  ['others have taken out', [], [note(1, 'a')], []],
  ['others have edited', [note(1, 'b')], [note(1, 'a')], [note(1, 'b')]],
  ['was added here', [note(1, 'a')], [note(1, 'a'), note(undefined, 'c')], [note(1, 'a'), note(undefined, 'c')]],
  ['was edited here', [note(1, 'b'), note(2, 'b')], [note(1, 'c')], [note(1, 'c'), note(2, 'b')]],
  ['was taken out here', [note(1, 'a'), note(2, 'b')], [], [note(2, 'b')]],
])('keeps in a list what %s', (_, stored, written, expected) => {
  expect(changesOver({ notes: stored }, { notes: [note(1, 'a')] }, { notes: written })).toEqual({ notes: expected });
});

it('takes of the other values those that were changed here', () => {
  const before = { name: 'Choir', place: { city: 'Ulm' }, ids: [0, 1] };
  const stored = { name: 'Band', place: { city: 'Bern' }, ids: [0, 1, 2] };
  const written = { name: 'Choir', place: { city: 'Rome' }, ids: [1, 3] };
  expect(changesOver(stored, before, written)).toEqual({ name: 'Band', place: { city: 'Rome' }, ids: [1, 2, 3] });
});

it('takes out what was added here and has got its number since, and leaves null alone', () => {
  const stored = { notes: [note(5, 'a'), note(2, 'b')], ids: null };
  const before = { notes: [note(undefined, 'a')], ids: null };
  const written: typeof before = { notes: [], ids: null };
  expect(changesOver(stored, before, written)).toEqual({ notes: [note(2, 'b')], ids: null });
});

it('keeps what others have added beside rows that were still empty', () => {
  const place = (city?: string) => (city ? { city } : {});
  const written = { places: [place('Rome')] };
  expect(changesOver({ places: [place('Ulm')] }, { places: [place()] }, written)).toEqual({
    places: [place('Ulm'), place('Rome')],
  });
});

const [file, sameWords] = [new File(['a'], 'a.txt'), new File(['a'], 'a.txt')];

it.each([
  [true, '', null],
  [true, null, { city: '' }],
  [true, { city: 'Ulm', street: null }, { city: 'Ulm' }],
  [true, new Date(5), new Date(5)],
  [false, new Date(5), new Date(6)],
  [false, null, []],
  [false, 0, null],
  [true, { file }, { file }],
  [false, { file }, { file: sameWords }],
])('says %s of the same words: %o, %o', (expected, a, b) => expect(saysTheSame(a, b)).toBe(expected));
