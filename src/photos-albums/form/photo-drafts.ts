import { computed, DestroyRef, inject, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { fullName } from '../../core/member/full-name';
import { toPlainText } from '../../core/helpers/strip-html';
import { fromPlainText } from '../../feed/composer/post-text';
import type { FeedBasicUser } from '../../feed/model/feed-user';
import type { EditablePhoto, PhotoEditForm } from '../../feed/photo-card/photo-edit-form';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { StoredPhoto } from '../model/album';
import type { AlbumPhotoWrite } from '../model/library-write';

/** A photo on a page that edits it, with what is written about it. */
export interface PhotoDraft {
  photo: EditablePhoto;
  form: PhotoEditForm;
  /** Its stored description, as markup. */
  text?: string | null;
}

/** The photos on a page that uploads or edits them. Made where `inject` works. */
export class PhotoDrafts {
  readonly list = signal<readonly PhotoDraft[]>([]);
  /** The forms of the list, in its order, as a part of the page's form. */
  readonly forms = new FormArray<PhotoEditForm>([], { validators: Validators.required });
  /** Of the new photos, in their order. */
  readonly files = computed(() => this.list().flatMap(({ photo }) => (photo.id ? [] : (photo.image ?? []))));
  /** Photos of the album that were taken out on the page. */
  readonly deletedPhotoIds: number[] = [];

  constructor() {
    inject(DestroyRef).onDestroy(() => this.list().forEach(release));
  }

  /** The first photo of an album is its cover until another one is chosen. */
  add(files: readonly File[]): void {
    const isFirst = this.list().length === 0;
    this.append(
      files.map((image, index) => ({
        photo: { id: 0, image, photo: { originalUrl: URL.createObjectURL(image) } },
        form: photoForm({ isAlbumCoverPhoto: isFirst && index === 0 }),
      })),
    );
    this.forms.markAsDirty();
  }

  addStored(photos: readonly StoredPhoto[]): void {
    this.append(
      photos.map((stored) => ({
        photo: { id: stored.id, photo: stored.photo },
        form: photoForm(stored),
        text: stored.text,
      })),
    );
  }

  /** The new photos have arrived, and got these ids. From here on only what is changed of them has to be sent. */
  keepStored(ids: readonly number[]): void {
    const left = [...ids];
    this.list.update((list) =>
      list.map((draft) => (draft.photo.id ? draft : { ...draft, photo: { ...draft.photo, id: left.shift() ?? 0 } })),
    );
    this.forms.controls.forEach((form) => form.markAsPristine());
    this.forms.markAsDirty();
  }

  remove(index: number): void {
    const draft = this.list()[index]!;
    release(draft);
    if (draft.photo.id) {
      this.deletedPhotoIds.push(draft.photo.id);
    }
    this.list.update((list) => list.filter((other) => other !== draft));
    this.forms.removeAt(index);
    this.forms.markAsDirty();
    const first = this.list()[0];
    if (first && draft.form.controls.isAlbumCoverPhoto.value) {
      first.form.controls.isAlbumCoverPhoto.setValue(true);
    }
  }

  chooseCover(index: number): void {
    this.list().forEach(({ form }, at) => form.controls.isAlbumCoverPhoto.setValue(at === index));
    this.forms.markAsDirty();
  }

  /** The turned photo takes the place of the chosen one. */
  replace(index: number, photo: EditablePhoto): void {
    this.list.update((list) => list.with(index, { ...list[index]!, photo }));
  }

  /** What the back end gets, in the order of the list. */
  written(): AlbumPhotoWrite[] {
    return this.list().map(({ photo, form, text }) => writtenPhoto(photo.id, form, text));
  }

  private append(drafts: readonly PhotoDraft[]): void {
    drafts.forEach(({ form }) => this.forms.push(form));
    this.list.update((list) => [...list, ...drafts]);
  }
}

/** What the back end gets of a stored photo that nobody changes. */
export const storedPhoto = (photo: StoredPhoto): AlbumPhotoWrite =>
  writtenPhoto(photo.id, photoForm(photo), photo.text);

/** The field is a plain one: untouched, a description keeps its links. */
function writtenPhoto(id: number, form: PhotoEditForm, storedText?: string | null): AlbumPhotoWrite {
  const { text, taggedUserIds, isAlbumCoverPhoto } = form.getRawValue();
  return {
    id,
    text: storedText && text === toPlainText(storedText) ? storedText : fromPlainText(text),
    taggedUserIds: idsOf(taggedUserIds),
    isAlbumCoverPhoto,
    isLegalDimensions: true,
  };
}

export const idsOf = (chips: readonly AutocompleteOption[]): number[] => chips.map(({ id }) => Number(id));

export const chipsOf = (users: readonly FeedBasicUser[]): AutocompleteOption[] =>
  users.map((user) => ({ id: user.id, imageUrl: user.photoUrl, value: fullName(user) }));

function photoForm({ id = 0, text, taggedUsers = [], isAlbumCoverPhoto = false }: Partial<StoredPhoto>): PhotoEditForm {
  return new FormGroup<PhotoEditForm['controls']>({
    id: new FormControl(id, { nonNullable: true }),
    isAlbumCoverPhoto: new FormControl(isAlbumCoverPhoto, { nonNullable: true }),
    text: new FormControl(toPlainText(text ?? ''), { nonNullable: true }),
    taggedUserIds: new FormControl(chipsOf(taggedUsers), { nonNullable: true }),
    isLegalDimensions: new FormControl(true, { nonNullable: true, validators: Validators.requiredTrue }),
  });
}

function release({ photo }: PhotoDraft): void {
  if (photo.image && photo.photo) {
    URL.revokeObjectURL(photo.photo.originalUrl);
  }
}
