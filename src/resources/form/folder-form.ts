import { FormControl, FormGroup, Validators, type ValidatorFn } from '@angular/forms';
import type { Label } from '../../core/labels/label';
import { notBlank } from '../../core/validators/not-blank';
import { type CoverImage, CoverImageType, coverOf, emptyCover, hasCover } from '../model/cover-image';
import type { Folder } from '../model/resource';
import type { FolderForPostDto } from '../model/resource-for-post';

export const FOLDER_NAME_LENGTH = 100;
export const FOLDER_DESCRIPTION_LENGTH = 255;

const covered: ValidatorFn = ({ value }) => (hasCover(value as CoverImage) ? null : { required: true });

/** The fields of a folder; a new one is for everybody, until the member narrows that. */
export function createFolderForm(folder?: Folder | null) {
  const nonNullable = true;
  return new FormGroup({
    name: new FormControl(folder?.name ?? '', {
      nonNullable,
      validators: [notBlank, Validators.maxLength(FOLDER_NAME_LENGTH)],
    }),
    description: new FormControl(folder?.description ?? '', {
      nonNullable,
      validators: Validators.maxLength(FOLDER_DESCRIPTION_LENGTH),
    }),
    whoCanView: new FormControl<number[]>(folder?.whoCanView ?? [], { nonNullable, validators: Validators.required }),
    labels: new FormControl<Label[]>([...(folder?.labels ?? [])], { nonNullable }),
    coverImage: new FormControl<CoverImage>(coverBefore(folder), { nonNullable, validators: covered }),
  });
}

/** A new folder has none, nor an icon that could pass for a chosen one. */
const coverBefore = (folder?: Folder | null): CoverImage =>
  folder ? coverOf(folder) : { ...emptyCover, iconName: '' };

export type FolderForm = ReturnType<typeof createFolderForm>;

/** What the back end takes of a new or a stored folder: the record, and a new picture for the cover. */
export function folderBody(values: ReturnType<FolderForm['getRawValue']>, folder?: Folder): FormData {
  const { name, description, whoCanView, labels, coverImage } = values;
  const { type, fileName, color, iconName, imageUpload } = coverImage;
  const isCustom = type === CoverImageType.Custom;
  const isOtherPicture =
    type === CoverImageType.Select ? fileName !== coverBefore(folder).fileName : !isCustom && imageUpload !== null;
  const record: FolderForPostDto = {
    id: folder?.id ?? 0,
    name: name.trim(),
    // Blanks alone are no description, an empty one is sent as it is.
    description: description && (description.trim() || null),
    whoCanView,
    isImageModified: isOtherPicture,
    ...(type === CoverImageType.Select && { coverImageFileName: fileName! }),
    coverImageColor: isCustom ? color : null,
    coverImageIconName: isCustom ? iconName : null,
    labels,
  };
  const body = new FormData();
  body.append('FolderForPostDto', JSON.stringify(record));
  if (imageUpload && type === CoverImageType.Upload) {
    body.append('coverimage', imageUpload, imageUpload.name);
  }
  return body;
}
