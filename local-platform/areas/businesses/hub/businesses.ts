/*
 * Builds the stored businesses once on loading, from the listings and, at a scale above 1, from
 * branches of them in other cities. Requests then read and change that one array. businessesFor
 * picks what a member may see in a list, and businessRecord turns a stored business into an
 * answer. Both go through statusOf, because the setting for approval can change what a stored
 * status means. Categories are stored by name and get their numbers only on the way out.
 */
import type { Business, BusinessCategory } from '../../../../src/business/model/business.ts';
import { BusinessStatus } from '../../../../src/business/model/business-status.ts';
import type { LocationRecord } from '../../../../src/shared/location/location-record.ts';
import { baseUser } from '../../../community/cards.ts';
import { personById } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { picture } from '../../../community/pictures/addresses.ts';
import { placeOf, places } from '../../../community/places.ts';
import { mayChange } from '../../../community/rights.ts';
import { settings } from '../../../server/settings.ts';
import { businessCategories, businessSettings } from '../settings.ts';
import { type Listing, listings } from './listings.ts';

export interface StoredBusiness {
  id: number;
  name: string;
  descriptionHeader: string | null;
  /** Markup. */
  description: string | null;
  /**
   * The name, not the number, so it survives while the category is missing from the
   * administrators' list.
   */
  category: string;
  offerHeadline: string | null;
  offerDescription: string | null;
  offerUrl: string | null;
  offerUrlText: string | null;
  phone: string | null;
  email: string | null;
  website: string | null;
  location: LocationRecord | null;
  logoUrl: string | null;
  imageUrl: string | null;
  isPromoted: boolean;
  /**
   * The status as stored. Whoever decides on visibility reads it through statusOf, which lets a
   * pending business count as approved when approval is off.
   */
  approvalStatus: BusinessStatus;
  authorId: number;
}

/** Every category has a number of its own that stays, also while it is not in the administrators' list. */
const categoryNames: string[] = [];

/**
 * A lookup that also registers: push returns the new length, which is the number of the name just
 * added. The first name gets 1, and asking again finds index 0 and gives 1 too. Names must not be
 * removed or reordered, or numbers already handed out would change meaning.
 */
export function categoryIdOf(name: string): number {
  const index = categoryNames.indexOf(name);
  return index < 0 ? categoryNames.push(name) : index + 1;
}

/**
 * The reverse of categoryIdOf; a number that was never given out yields undefined.
 */
export const categoryNameOf = (id: number): string | undefined => categoryNames[id - 1];

export function categories(): BusinessCategory[] {
  // toSorted makes a copy, so the administrators' own order is kept for when the option is
  // switched off.
  const names = businessSettings.sortOptionsAlphabetically ? businessCategories.toSorted() : businessCategories;
  return names.map((name) => ({ id: categoryIdOf(name), name }));
}

const stockPicture = (scene: string, index: number): string => picture(`${scene}/${index + 60}/wide`);

/**
 * The position in the list decides the variations. Index 8 becomes business 9 without a phone, as
 * 8 % 3 is 2, and without a location, as 8 % 9 is 8. Indexes 3 and 7 wait for approval, and the
 * first two are promoted.
 */
function plan(listing: Listing, index: number): StoredBusiness {
  const { name, category, city, scene, by, header, text, offer } = listing;
  const { state, country, lat, lng } = placeOf(city);
  // Each run of characters other than a to z becomes one hyphen: Tally & Tide turns into
  // tally-tide.
  const domain = `${name.toLowerCase().replace(/[^a-z]+/g, '-')}.example`;
  // Moves businesses of one city slightly apart, in five steps from 0 to 0.016 degrees; index 7
  // gives 0.008.
  const spread = (index % 5) * 0.004;
  return {
    id: index + 1,
    name,
    descriptionHeader: header,
    description: `<p>${text}</p>`,
    category,
    offerHeadline: offer || null,
    offerDescription: offer ? `${offer}: say that you are a member when you order.` : null,
    offerUrl: offer ? `https://www.${domain}/members` : null,
    offerUrlText: null,
    phone: index % 3 === 2 ? null : `+44 1632 960 ${100 + (index % 100)}`,
    email: `hello@${domain}`,
    website: `www.${domain}`,
    // Some work wherever they are asked to come.
    location:
      index % 9 === 8
        ? null
        : {
            formattedAddress: `${city}, ${country}`,
            city,
            ...(state !== city && { state }),
            country,
            lat: lat + spread,
            lng: lng - spread,
          },
    logoUrl: picture(`companies/${encodeURIComponent(name)}`),
    imageUrl: index % 7 === 5 ? null : stockPicture(scene, index),
    isPromoted: index < 2,
    approvalStatus: index === 3 || index === 7 ? BusinessStatus.Pending : BusinessStatus.Approved,
    authorId: by,
  };
}

/** In a larger community the same trades are at home in more cities. */
function branches(): Listing[] {
  const cities = [...places.keys()];
  // With 26 listings, a scale of 1.5 gives 13 branches. From the 27th branch on the listings start
  // over. Owners count up from 30, and the empty offer becomes null in plan.
  return Array.from({ length: Math.round(listings.length * (settings.scale - 1)) }, (_, index) => {
    const listing = listings[index % listings.length]!;
    const city = cities[(index * 7) % cities.length]!;
    return { ...listing, city, name: `${listing.name} ${city}`, offer: '', by: 30 + index };
  });
}

/** The newest last. */
export const businesses: StoredBusiness[] = [...listings, ...(settings.scale > 1 ? branches() : [])].map(plan);

/** What waits for approval is seen by its owner and by administrators; what was refused only at its own address. */
export function businessesFor(me: Person): StoredBusiness[] {
  // A refused business passes neither test, so even its owner does not find it in the list.
  const listed = businesses.filter((business) =>
    statusOf(business) === BusinessStatus.Pending
      ? mayChange(me, business)
      : statusOf(business) === BusinessStatus.Approved,
  );
  // filter made a new array, so reversing it leaves the stored order alone. The sort is stable: of
  // 1, 2, 3 and 5, with 1 and 2 promoted, it makes 2, 1, 5, 3.
  return listed.reverse().sort((a, b) => Number(b.isPromoted) - Number(a.isPromoted));
}

/** Nothing waits once administrators approve no more. */
export const statusOf = ({ approvalStatus }: StoredBusiness): BusinessStatus =>
  approvalStatus === BusinessStatus.Pending && !businessSettings.isAdminApproval
    ? BusinessStatus.Approved
    : approvalStatus;

/** How answers carry a business. */
export function businessRecord(business: StoredBusiness): Business {
  // The name and the author's id are taken out here because the answer carries them in another
  // form. The effective status has to follow the spread, or the stored one would win.
  const { category, authorId, ...fields } = business;
  const owner = personById(authorId);
  return {
    ...fields,
    approvalStatus: statusOf(business),
    category: businessCategories.includes(category) ? { id: categoryIdOf(category), name: category } : null,
    imageDto: business.imageUrl
      ? { thumbUrl: business.imageUrl.replace('/business-hub/original/', '/business-hub/thumb/') }
      : null,
    createUserId: authorId,
    createdUser: { ...baseUser(owner), jobTitle: owner.jobTitle, companyName: owner.company },
  };
}
