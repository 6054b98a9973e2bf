import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { LocationRecord } from '../../shared/location/location-record';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { AlbumForEdit } from '../model/album';
import type { AlbumWrite } from '../model/library-write';
import { chipsOf, idsOf, type PhotoDrafts } from './photo-drafts';

export const descriptionLengthLimit = 4000;

export type AlbumForm = ReturnType<typeof albumForm>;

export function albumForm(photos: PhotoDrafts) {
  const text = (longest: number) =>
    new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, ZnValidators.znSpaces, Validators.maxLength(longest)],
    });
  return new FormGroup({
    name: text(50),
    description: text(descriptionLengthLimit),
    location: new FormControl<LocationRecord | null>(null),
    groupIds: new FormControl<number[]>([], { nonNullable: true }),
    taggedUsers: new FormControl<AutocompleteOption[]>([], { nonNullable: true }),
    /** Others may add photos. */
    canAddPhotos: new FormControl(true, { nonNullable: true }),
    /** Of an album in a group: everybody sees it. */
    isPublic: new FormControl(false, { nonNullable: true }),
    photos: photos.forms,
  });
}

export function fillAlbumForm(form: AlbumForm, album: AlbumForEdit): void {
  const { name, description, location, taggedUsers, canAddPhotos, isPublic } = album;
  form.patchValue({ name, description, location, taggedUsers: chipsOf(taggedUsers), canAddPhotos, isPublic });
}

/** What the back end gets. Without an id the album is new; without a group it belongs to the portal. */
export function writtenAlbum(form: AlbumForm, photos: PhotoDrafts, id = 0, groupId?: number): AlbumWrite {
  const { name, description, location, groupIds, taggedUsers, canAddPhotos, isPublic } = form.getRawValue();
  const written = photos.written();
  return {
    id,
    name: name.trim(),
    description: description.trim(),
    location: location?.formattedAddress ? location : null,
    groupIds: [...new Set([...(groupId ? [groupId] : []), ...groupIds])],
    taggedUsers: idsOf(taggedUsers),
    canAddPhotos,
    isPublic: groupId ? isPublic : null,
    ...(id
      ? {
          photos: written.filter((photo) => photo.id),
          newPhotos: written.filter((photo) => !photo.id),
          deletedPhotoIds: photos.deletedPhotoIds,
        }
      : { photos: written }),
  };
}
