import { CoverImageType, emptyCover } from '../model/cover-image';
import { type Folder, type Resource, ResourceType } from '../model/resource';
import { changedFields } from './changed-fields';
import { createFolderForm, folderBody } from './folder-form';
import { createResourceForm, resourceBody } from './resource-form';

const partsOf = (body: FormData) => {
  const [[, record], ...files] = [...body] as [[string, string], ...[string, File][]];
  return {
    record: JSON.parse(record) as Record<string, unknown>,
    files: files.map(([name, file]) => [name, file.name]),
  };
};
const picture = new File(['x'], 'cover.jpg');

describe('what is sent of a resource', () => {
  it.each([
    ['', false],
    ['   ', false],
    ['javascript:alert(1)', false],
    ['www.oakwood.example', true],
  ])('asks for an address that leads somewhere, only of links: "%s"', (url, isValid) => {
    const form = createResourceForm();
    form.patchValue({ name: 'Map', whoCanView: [1], url });
    expect(form.valid).toBe(true);
    form.controls.type.setValue(ResourceType.Link);
    expect(form.valid).toBe(isValid);
  });

  it('keeps the stored file and a picture’s kind unless there is a new file', () => {
    const stored = {
      id: 7,
      type: ResourceType.Image,
      name: 'Boat',
      whoCanView: [2],
      image: null,
    } as unknown as Resource;
    const form = createResourceForm(stored);
    const { record, files } = partsOf(resourceBody(form.getRawValue(), 3, stored));
    expect(record).toMatchObject({ id: 7, folderId: 3, type: 3, whoCanView: [2], url: null });
    expect(files).toEqual([]);
    form.controls.file.setValue(new File(['x'], 'new.pdf'));
    expect(partsOf(resourceBody(form.getRawValue(), 3, stored)).files).toEqual([['fileupload', 'new.pdf']]);
  });

  it('leaves a picture behind that gave way to a generic one', () => {
    const form = createResourceForm();
    const cover = { ...emptyCover, imageUpload: picture };
    form.controls.coverImage.setValue(cover);
    expect(partsOf(resourceBody(form.getRawValue(), 3)).files).toEqual([['coverimage', 'cover.jpg']]);
    form.controls.coverImage.setValue({ ...cover, type: CoverImageType.Select, fileName: 'Video.svg' });
    const { record, files } = partsOf(resourceBody(form.getRawValue(), 3));
    expect([record['coverImageFileName'], files]).toEqual(['Video.svg', []]);
  });
});

it('waits with a new folder until a cover is chosen', () => {
  const form = createFolderForm();
  form.patchValue({ name: 'Songs', whoCanView: [1] });
  const { controls } = form;
  expect(form.valid).toBe(false);
  controls.coverImage.setValue({ ...controls.coverImage.value, type: CoverImageType.Custom });
  expect(form.valid).toBe(false);
  controls.coverImage.setValue({ ...controls.coverImage.value, iconName: 'music_note' });
  expect(form.valid).toBe(true);
});

it('sends the colour of a folder only while that is its cover', () => {
  const form = createFolderForm();
  expect(partsOf(folderBody(form.getRawValue())).record).toMatchObject({ description: '', coverImageColor: null });
  form.patchValue({ name: ' Songs ', description: '  ', coverImage: { ...emptyCover, type: CoverImageType.Custom } });
  expect(partsOf(folderBody(form.getRawValue())).record).toMatchObject({
    id: 0,
    name: 'Songs',
    description: null,
    coverImageColor: '#A9C700',
    coverImageIconName: 'perm_media',
  });
  form.controls.coverImage.setValue({ ...emptyCover, imageUpload: picture });
  const { record, files } = partsOf(folderBody(form.getRawValue(), { id: 4, image: null } as Folder));
  expect(record).toMatchObject({ id: 4, coverImageColor: null, coverImageIconName: null });
  expect(files).toEqual([['coverimage', 'cover.jpg']]);
});

it.each([
  ['left alone', {}, false],
  ['a colour over the picture', { type: CoverImageType.Custom, color: '#000000' }, false],
  ['a new upload', { type: CoverImageType.Upload, fileName: null, imageUpload: picture }, true],
  ['an upload that gave way to a colour', { type: CoverImageType.Custom, imageUpload: picture }, false],
  ['another generic picture', { fileName: 'Video.svg' }, true],
])('says whether a folder has another picture: %s', (_, change, isImageModified) => {
  const image = { originalUrl: '/global/folder/Folder.svg', thumbUrl: '' };
  const folder = { id: 4, image } as Folder;
  const { coverImage, ...values } = createFolderForm(folder).getRawValue();
  const { record } = partsOf(folderBody({ ...values, coverImage: { ...coverImage, ...change } }, folder));
  expect(record['isImageModified']).toBe(isImageModified);
});

it.each([
  ['the same again', [2, 1], 'name;'],
  ['one less', [1], 'name;whoCanView;'],
  ['another one', [1, 3], 'name;whoCanView;'],
])('names the changed fields, and who can view by what is chosen in the end: %s', (_, whoCanView, names) => {
  const form = createFolderForm({ id: 4, name: 'Songs', whoCanView: [1, 2], image: null } as unknown as Folder);
  form.patchValue({ whoCanView });
  form.controls.name.markAsDirty();
  form.controls.whoCanView.markAsDirty();
  expect(changedFields(form)).toBe(names);
});
