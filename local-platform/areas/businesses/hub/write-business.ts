import type { BusinessForPost } from '../../../../src/business/model/business.ts';
import { BusinessStatus } from '../../../../src/business/model/business-status.ts';
import { personById } from '../../../community/people.ts';
import { mustOwn } from '../../../community/rights.ts';
import { Failure } from '../../../server/answers.ts';
import type { Call } from '../../../server/feature.ts';
import { found, nextId } from '../../../server/records.ts';
import { settings } from '../../../server/settings.ts';
import { email, flag, number, optional, record, type Shape, text, words } from '../../../server/shape.ts';
import { storePicture, type UploadedFile } from '../../../server/uploads.ts';
import { businessSettings } from '../settings.ts';
import { tellAdministrators } from './tell.ts';
import { businesses, categoryNameOf, type StoredBusiness } from './businesses.ts';

/** Also an empty text, which stands for none. */
const address: Shape<string | null | undefined> = (value, name) => (value === '' ? '' : optional(email)(value, name));

export const businessForPost = record({
  id: number,
  name: words(70),
  descriptionHeader: optional(text(100)),
  description: optional(text()),
  categoryId: number,
  offerHeadline: optional(text(25)),
  offerDescription: optional(text(100)),
  offerUrl: optional(text(500)),
  offerUrlText: optional(text(25)),
  phone: optional(text(20)),
  email: address,
  website: optional(text(500)),
  toPromote: flag,
  isLogoModified: flag,
  isImageModified: flag,
  owner: number,
}) as unknown as Shape<BusinessForPost>;

/** Posts a new business or changes one, and answers its id. */
export function saveBusiness({ me, body, files }: Call<BusinessForPost>, id = 0): number {
  const known = id ? found(businesses, id) : null;
  if (known) {
    mustOwn(me, known);
  }
  const category = categoryNameOf(body.categoryId);
  if (!category) {
    throw new Failure(400, 'There is no such category.');
  }
  const business: StoredBusiness = {
    id: nextId(businesses),
    logoUrl: null,
    imageUrl: null,
    isPromoted: false,
    approvalStatus: businessSettings.isAdminApproval ? BusinessStatus.Pending : BusinessStatus.Approved,
    ...known,
    name: body.name,
    descriptionHeader: body.descriptionHeader || null,
    description: body.description || null,
    category,
    offerHeadline: body.offerHeadline || null,
    offerDescription: body.offerDescription || null,
    offerUrl: body.offerUrl || null,
    offerUrlText: body.offerUrlText || null,
    phone: body.phone || null,
    email: body.email || null,
    website: body.website || null,
    location: body.location?.formattedAddress ? body.location : null,
    // Only administrators post in the name of others.
    authorId: me.isSchoolAdmin ? personById(body.owner).id : (known?.authorId ?? me.id),
  };
  const sent = (field: string): UploadedFile | undefined => files.find((file) => file.field === field);
  if (body.isLogoModified) {
    business.logoUrl = storePicture(sent('logo'));
  }
  if (body.isImageModified) {
    business.imageUrl = body.imageUrl
      ? `${settings.url}/global/business-hub/original/${body.imageUrl}`
      : storePicture(sent('image'));
  }
  businesses.splice(known ? businesses.indexOf(known) : businesses.length, 1, business);
  if (!known && business.approvalStatus === BusinessStatus.Pending) {
    tellAdministrators(business, me);
  }
  return business.id;
}
