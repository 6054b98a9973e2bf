import type { FormControl, FormGroup } from '@angular/forms';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';

/** What members write about one photo. */
export type PhotoEditForm = FormGroup<{
  id: FormControl<number>;
  text: FormControl<string>;
  taggedUserIds: FormControl<AutocompleteOption[]>;
  isAlbumCoverPhoto: FormControl<boolean>;
  /** Set once a photo was turned: turned ones can become too small. */
  isLegalDimensions?: FormControl<boolean>;
}>;

/** A photo on its way into an album, or one that is there already and so has no file. */
export interface EditablePhoto {
  id: number;
  image?: File | null;
  photo?: { originalUrl: string } | null;
}

/** The smallest photo that is taken, in pixels, and what is said of smaller ones. */
export interface PhotoValidation {
  minHeight: number;
  minWidth: number;
  errorMessage: string;
}
