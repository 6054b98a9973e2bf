import { FormControl, FormGroup, Validators } from '@angular/forms';
import { changeOver, changesOver } from '../../core/saving/changes-over';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { LocationRecord } from '../../shared/location/location-record';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { AlbumForEdit, GroupChoice } from '../model/album';
import type { AlbumWrite } from '../model/library-write';
import { chipsOf, idsOf, type PhotoDrafts, storedPhoto } from './photo-drafts';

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

type AlbumValue = Omit<ReturnType<AlbumForm['getRawValue']>, 'photos'>;

export function fillAlbumForm(form: AlbumForm, album: AlbumForEdit): void {
  form.patchValue(valuesOf(album));
}

/** What the back end gets. Without an id the album is new; without a group it belongs to the portal. */
export function writtenAlbum(form: AlbumForm, photos: PhotoDrafts, id = 0, groupId?: number): AlbumWrite {
  const written = photos.written();
  return {
    id,
    ...contentOf(form.getRawValue(), groupId),
    ...(id
      ? {
          photos: written.filter((photo) => photo.id),
          newPhotos: written.filter((photo) => !photo.id),
          deletedPhotoIds: photos.deletedPhotoIds,
        }
      : { photos: written }),
  };
}

/** The same of a stored album that nobody changes. */
export function storedAlbum(album: AlbumForEdit, groups: readonly GroupChoice[], groupId?: number): AlbumWrite {
  return {
    id: album.id,
    ...contentOf({ ...valuesOf(album), groupIds: selectedIds(groups) }, groupId),
    photos: album.photos.map(storedPhoto),
  };
}

/** An album as others have left it, with what was changed here. An album has one cover, whoever chose it. */
export function albumOver(stored: AlbumWrite, before: AlbumWrite, written: AlbumWrite): AlbumWrite {
  const cover = changeOver(coverOf(stored), coverOf(before), coverOf(written));
  const photos = written.photos.map((photo) => {
    const [now, former] = [stored, before].map((album) => album.photos.find(({ id }) => id === photo.id));
    return { ...(now && former ? changesOver(now, former, photo) : photo), isAlbumCoverPhoto: photo.id === cover };
  });
  return { ...changesOver(stored, before, written), photos };
}

export const selectedIds = (groups: readonly GroupChoice[]): number[] =>
  groups.filter(({ isSelected }) => isSelected).map(({ id }) => id);

const coverOf = ({ photos, newPhotos = [] }: AlbumWrite): number | undefined =>
  [...photos, ...newPhotos].find(({ isAlbumCoverPhoto }) => isAlbumCoverPhoto)?.id;

function valuesOf({ name, description, location, taggedUsers, canAddPhotos, isPublic }: AlbumForEdit) {
  return { name, description, location, taggedUsers: chipsOf(taggedUsers), canAddPhotos, isPublic };
}

function contentOf(value: AlbumValue, groupId?: number) {
  const { name, description, location, groupIds, taggedUsers, canAddPhotos, isPublic } = value;
  return {
    name: name.trim(),
    description: description.trim(),
    location: location?.formattedAddress ? location : null,
    groupIds: [...new Set([...(groupId ? [groupId] : []), ...groupIds])],
    taggedUsers: idsOf(taggedUsers),
    canAddPhotos,
    isPublic: groupId ? isPublic : null,
  };
}
