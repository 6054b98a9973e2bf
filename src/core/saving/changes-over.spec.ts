import { changesOver } from './changes-over';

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
