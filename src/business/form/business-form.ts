/*
 * Turns a business into a form, and the values of that form back into a request body. Both
 * functions take the same business or null, where null stands for a new one. BusinessValues is
 * derived from the form, so a field added there reaches bodyOf with its type and, unless it is
 * picked out, goes straight into the record. Neither function keeps anything between calls or
 * checks validity.
 */
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { fullName } from '../../core/member/full-name';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import type { LocationRecord } from '../../shared/location/location-record';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { Business, BusinessForPost } from '../model/business';
import { type BusinessCover, stockNameOf } from './business-cover';

/** In characters. */
export const textLimits = {
  name: 70,
  descriptionHeader: 100,
  offerHeadline: 25,
  offerDescription: 100,
  offerUrlText: 25,
} as const;

/**
 * Anchored at both ends, so one letter anywhere fails the number. An empty field still passes,
 * because Validators.pattern skips empty values.
 */
const PHONE = /^[\d +\-()*,]{1,20}$/;

export type BusinessValues = ReturnType<ReturnType<typeof businessForm>['getRawValue']>;

/** The fields of a business: a new one, or one that is changed. */
export function businessForm(business: Business | null) {
  // Accepts only names that exist in both the loaded and the sent record, so a text goes back
  // under the name it came from. A missing value becomes null.
  const text = (field: keyof Business & keyof BusinessForPost, ...rules: ValidatorFn[]) =>
    new FormControl((business?.[field] as string | null | undefined) ?? null, rules);
  // The name picks both the value and its limit, so a field without an entry in textLimits does
  // not compile.
  const shortText = (field: keyof typeof textLimits, ...rules: ValidatorFn[]) =>
    text(field, Validators.maxLength(textLimits[field]), ...rules);
  // Stays null for a new business, which leaves the list of owners empty.
  const owner = business && { id: business.createUserId, value: fullName(business.createdUser) };
  return new FormGroup({
    name: shortText('name', Validators.required, ZnValidators.znSpaces),
    descriptionHeader: shortText('descriptionHeader'),
    description: text('description'),
    categoryId: new FormControl(business?.category?.id ?? null, Validators.required),
    offerHeadline: shortText('offerHeadline'),
    offerDescription: shortText('offerDescription'),
    offerUrl: text('offerUrl', ZnValidators.znUrl),
    offerUrlText: shortText('offerUrlText'),
    phone: text('phone', Validators.pattern(PHONE)),
    location: new FormControl<LocationRecord | null>(business?.location ?? null),
    email: text('email', ZnValidators.znEmail),
    website: text('website', ZnValidators.znUrl),
    /** A picture that was chosen just now. */
    logo: new FormControl<CroppedImageBlob | null>(null),
    /** Nothing until the member chooses one. */
    cover: new FormControl<BusinessCover | null>(null),
    toPromote: new FormControl(false, { nonNullable: true }),
    /** At most one; without any it is whoever saves the form. */
    owner: new FormControl<AutocompleteOption[]>(owner ? [owner] : [], { nonNullable: true }),
  });
}

/** The body with which the back end takes a business, new or as it is stored. */
export function bodyOf(values: BusinessValues, business: Business | null, myId: number): FormData {
  // The named fields need converting; everything in the rest goes into the record unchanged,
  // toPromote and location included.
  const { logo, cover, owner, categoryId, name, ...fields } = values;
  const picture = cover?.picture ?? null;
  // With business5.jpg stored, choosing business5.jpg again gives false and business3.jpg gives
  // true.
  const isOtherStock = !!cover?.stockName && cover.stockName !== stockNameOf(business?.imageUrl);
  // Expects a valid form, since name and categoryId are asserted to be there. Without a cover the
  // old address is sent back; with one its stock name is sent, which is null for an upload. Of the
  // owners only the first counts, and an empty list gives myId.
  const record: BusinessForPost = {
    ...fields,
    id: business?.id ?? 0,
    name: name!,
    categoryId: categoryId!,
    logo: logo && { fileName: logo.fileName },
    image: picture && { fileName: picture.fileName },
    imageUrl: cover ? cover.stockName : (business?.imageUrl ?? null),
    isLogoModified: logo !== null,
    isImageModified: picture !== null || isOtherStock,
    owner: Number(owner[0]?.id ?? myId),
  };
  const body = new FormData();
  // The record travels as JSON text in a single part, and the name of that part depends on whether
  // the business is new.
  body.append(business ? 'BusinessDirectoryForPutDto' : 'BusinessDirectoryForPostDto', JSON.stringify(record));
  // A file is added only when one was chosen, in step with isLogoModified in the record.
  if (logo) {
    body.append('logo', logo);
  }
  if (picture) {
    body.append('image', picture);
  }
  return body;
}
