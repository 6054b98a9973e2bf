/*
 * Answers for the directory of businesses: search, single pages, posting, changes, approval,
 * promotion and pictures. Reading starts from businessesFor or found, and what goes out as a
 * business passes through businessRecord. Writing goes to saveBusiness, or directly to the stored
 * object for an administrator's decision. fits and liesIn narrow a search to the words and the
 * place that were asked for.
 */
import { BusinessStatus } from '../../../../src/business/model/business-status.ts';
import type { BusinessFilter } from '../../../../src/business/model/business.ts';
import { hasWords } from '../../../../src/core/helpers/has-words.ts';
import { companyLogo } from '../../../community/pictures/emblem.ts';
import { drawScene } from '../../../community/pictures/draw.ts';
import { placeOf } from '../../../community/places.ts';
import { mayChange, mustOwn } from '../../../community/rights.ts';
import { bare, Failure } from '../../../server/answers.ts';
import type { Feature } from '../../../server/feature.ts';
import { sliceOf } from '../../../server/paging.ts';
import { drop, found } from '../../../server/records.ts';
import { flag, number, record, type Shape } from '../../../server/shape.ts';
import { confetti } from '../../root-dialogs/confetti.ts';
import { businesses, businessesFor, businessRecord, categories, statusOf, type StoredBusiness } from './businesses.ts';
import { tellOwner } from './tell.ts';
import { texts } from './texts.ts';
import { businessForPost, saveBusiness } from './write-business.ts';

/**
 * Describes the paging only; the cast adds the other fields for the compiler, so the search has to
 * cope with a missing text or place.
 */
const businessFilter = record({
  pagination: record({ pageNumber: number, perPage: number }),
}) as unknown as Shape<BusinessFilter>;

/** The pictures for businesses without one of their own, in the order of their numbers. */
const stockScenes = ['city/5', 'desk/2', 'supper/6', 'meadow/3', 'books/4', 'lake/8', 'stage/3', 'college/7'];

/** Members' businesses: their list and pages, posting, approval and promotion. */
export default {
  texts,
  routes({ get, post, put, delete: remove, admin, may, open }) {
    post('/businesses/search', businessFilter, ({ me, body: { freeText, location, pagination } }) => {
      const { pageNumber, perPage } = pagination;
      // Visibility comes first, so a search cannot turn up a business that the member would not
      // see in the list.
      const hits = businessesFor(me).filter((one) => fits(one, freeText ?? '') && liesIn(one, location));
      // sliceOf is given the page numbers as strings, hence the conversion. Records are built
      // after slicing, for one page only.
      return sliceOf(hits, { pageNumber: String(pageNumber), perPage: String(perPage) }).map(businessRecord);
    });
    get('/localized-items/1', categories);
    get('/coordinates', () => {
      const { lat, lng } = placeOf('Larkmoor');
      return { lat, lng };
    });
    get('/businesses/:id', ({ me, id }) => {
      const business = found(businesses, id());
      // Unlike the list, this also opens a refused business to those who may change it. With
      // approval switched off, a pending one is open to everybody.
      if (statusOf(business) !== BusinessStatus.Approved && !mayChange(me, business)) {
        throw new Failure(404, 'This business is not shown yet.');
      }
      return businessRecord(business);
    });
    may('CreateBusinesses').post('/businesses', businessForPost, (call) => saveBusiness(call));
    // The same address takes a changed business, or with a query the decision of an administrator.
    put('/businesses/:id', (call) => {
      const status = call.query['status'];
      if (status === undefined) {
        // The route is registered without a shape because a decision needs no business in its
        // body, so the body is checked here. The id tells saveBusiness which business is meant;
        // the post above passes none.
        return saveBusiness({ ...call, body: businessForPost(call.body, 'business') }, call.id());
      }
      // The route is open to members for their own changes, so the decision needs its own check
      // for administrators.
      if (!call.me.isSchoolAdmin) {
        throw new Failure(401, 'This is for administrators only.');
      }
      const business = found(businesses, call.id());
      business.approvalStatus = Number(status);
      // Has to follow the new status, from which tellOwner chooses its message.
      tellOwner(business);
      return true;
    });
    admin.put('/businesses/promote/:id', flag, ({ body, id }) => {
      found(businesses, id()).isPromoted = body;
      return true;
    });
    remove('/businesses/:id', ({ me, id }) => {
      // Ownership is checked before anything is removed; an exception from mustOwn leaves the list
      // as it was.
      mustOwn(me, found(businesses, id()));
      return drop(businesses, id());
    });

    open.get('/global/business-hub/default-logo.svg', () => bare(companyLogo('+'), 'image/svg+xml'));
    open.get('/global/business-hub/:size/business:number.jpg', ({ params, id }) => {
      // The number counts from 0: business 2 gets supper/6. The size thumb draws it small, and
      // other sizes draw it wide. Despite the jpg in the address, the answer is an SVG.
      const scene = `${stockScenes[id('number')]}/${params['size'] === 'thumb' ? 'small' : 'wide'}`;
      return bare(drawScene(scene), 'image/svg+xml');
    });
    open.get('/global/mentoring/animations/mentoring-program-add-users-success.json', () => bare(confetti()));
  },
} satisfies Feature;

/**
 * join turns missing texts into empty strings, so null never ends up as a word to be found.
 */
const fits = (
  { name, category, descriptionHeader, description, offerHeadline }: StoredBusiness,
  text: string,
): boolean => hasWords([name, category, descriptionHeader, description, offerHeadline].join(' '), text);

/** A chosen city, state or country holds what lies in it. */
function liesIn({ location }: StoredBusiness, place: BusinessFilter['location']): boolean {
  // Only the parts that were filled in count, and all of them must match. With none chosen every
  // business passes, also one without a location; as soon as one is chosen, those without a
  // location drop out. plan leaves out a state that equals the city, so the city stands in for it.
  const parts = (['city', 'state', 'country'] as const).filter((part) => place?.[part]);
  // Some cities are states of their own.
  return parts.every((part) => (location?.[part] ?? location?.city) === place![part]);
}
