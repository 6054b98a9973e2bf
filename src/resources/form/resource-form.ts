import { type AbstractControl, FormControl, FormGroup, type ValidationErrors, Validators } from '@angular/forms';
import { UrlHelper } from '../../core/helpers/url-helper';
import type { Label } from '../../core/labels/label';
import { notBlank } from '../../core/validators/not-blank';
import { type CoverImage, CoverImageType, coverOf, emptyCover } from '../model/cover-image';
import { type Resource, ResourceType } from '../model/resource';
import type { ResourceForPostDto } from '../model/resource-for-post';

export const NAME_LENGTH = 50;
export const DESCRIPTION_LENGTH = 255;

/** Only a link has an address, and it has to lead somewhere. */
const linkAddress = (control: AbstractControl<string>): ValidationErrors | null => {
  if (control.parent?.get('type')?.value !== ResourceType.Link) {
    return null;
  }
  return notBlank(control) ?? (UrlHelper.getFormattedUrl(control.value, true) ? null : { url: true });
};

/** The fields of a resource; a new one is for everybody, until the member narrows that. */
export function createResourceForm(resource?: Resource | null) {
  const nonNullable = true;
  const form = new FormGroup({
    name: new FormControl(resource?.name ?? '', {
      nonNullable,
      validators: [notBlank, Validators.maxLength(NAME_LENGTH)],
    }),
    whoCanView: new FormControl<number[]>(resource?.whoCanView ?? [], { nonNullable, validators: Validators.required }),
    type: new FormControl(resource?.type ?? ResourceType.File, { nonNullable }),
    /** A new one; the stored one stays without it. */
    file: new FormControl<File | null>(null),
    url: new FormControl(resource?.url ?? '', { nonNullable, validators: linkAddress }),
    description: new FormControl(resource?.description ?? '', {
      nonNullable,
      validators: Validators.maxLength(DESCRIPTION_LENGTH),
    }),
    labels: new FormControl<Label[]>([...(resource?.labels ?? [])], { nonNullable }),
    coverImage: new FormControl<CoverImage>(resource ? coverOf(resource) : emptyCover, { nonNullable }),
  });
  form.controls.type.valueChanges.subscribe(() => form.controls.url.updateValueAndValidity());
  return form;
}

export type ResourceForm = ReturnType<typeof createResourceForm>;

/** What the back end takes: the record, the file if there is a new one, and a new picture for the cover. */
export function resourceBody(
  values: ReturnType<ResourceForm['getRawValue']>,
  folderId: number,
  resource?: Resource,
): FormData {
  const { name, type, url, description, labels, whoCanView, file, coverImage } = values;
  const isLink = type === ResourceType.Link;
  const record: ResourceForPostDto = {
    createDate: new Date().toISOString(),
    updateDate: null,
    canEdit: false,
    name: name.trim(),
    type,
    folderId,
    createUserId: null,
    file: null,
    url: isLink ? url.trim() : null,
    description: description.trim() || null,
    labels,
    whoCanView,
    ...(resource && { id: resource.id }),
    coverImageFileName: coverImage.type === CoverImageType.Select ? coverImage.fileName : null,
  };
  const body = new FormData();
  body.append('ResourceForPostDto', JSON.stringify(record));
  if (file && !isLink) {
    body.append('fileupload', file, file.name);
  }
  if (coverImage.imageUpload && coverImage.type === CoverImageType.Upload) {
    body.append('coverimage', coverImage.imageUpload, coverImage.imageUpload.name);
  }
  return body;
}
