/*
 * Answers for the options of help and mentoring, for what members have chosen of them, and for
 * requests and limits of mentoring. The options come from one shared array in options.ts, while a
 * member's choices are the offerIds on the person, so a handler that changes either writes
 * straight into the shared records. Ids sent by clients pass through knownOffers before they are
 * stored. Administrators read and save the same options in another form, which toListed and
 * fromListed translate, and saving them can also take choices away from people.
 */
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import type { AdditionalSetting } from '../../../src/core/settings/additional-setting.ts';
import { UserOptionType } from '../../../src/core/settings/user-option-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { people, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { settingsOwner } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { saveSubscriptionOptions } from '../shell/subscriptions.ts';
import { knownOffers, offerOptions, optionsInUse, optionsOf, withDirection, type OfferOption } from './options.ts';
import {
  askForMentoring,
  limitsOf,
  menteeLimitFrom,
  reachedLimits,
  statusBetween,
} from '../../community/mentoring/relationships.ts';
import { list, number, optional, record, text, whole } from '../../server/shape.ts';
import { texts } from './texts.ts';

const mentoringRequest = record({
  mentorUserID: number,
  menteeUserID: number,
  requestMessage: optional(text()),
  additionalSettingId: optional(number),
});

/** What members offer and seek, and the lists that administrators keep of it. */
export default {
  texts,
  routes({ get, post, put, open, signedIn, admin }) {
    get('/mentorship/settings', () => ({
      willingToHelpOffering: listed(MentorshipItemType.OfferHelp),
      willingToHelpSeeking: listed(MentorshipItemType.SeekHelp),
      mentoringOffering: listed(MentorshipItemType.OfferMentoring),
      mentoringSeeking: listed(MentorshipItemType.SeekMentoring),
    }));
    // Somebody who registers has no member types to compare with yet, so the first type of the
    // option stands for it.
    open.get('/mentorship/settings/registration', () =>
      optionsInUse().map((option) => ({ ...option, userTypeId: option.userTypeIds[0] })),
    );
    signedIn.get('/mentorship/settings/:id', ({ id }) => optionsFor(id()));
    put('/mentorship/:id', list(number), (call) => {
      // Replaces the whole choice: an empty list clears it, and ids that belong to no option are
      // dropped.
      personById(settingsOwner(call)).offerIds = knownOffers(call.body);
      return true;
    });
    signedIn.put('/mentorship/registration/:id', list(number), (call) => {
      const person = personById(settingsOwner(call));
      // Unlike the route above, an empty list changes nothing here, as it names no direction to
      // replace. Unknown ids have to be dropped first, because withDirection would count them as
      // type 0 and clear the choices of the even types.
      person.offerIds = withDirection(person.offerIds, knownOffers(call.body));
      return true;
    });
    get('/user-settings/mentee-limit', ({ me }) => menteeLimitOf(me));
    post('/user-settings/mentee-limit', record({ userSelectionLimit: optional(number) }), ({ me, body }) => {
      me.menteeLimit = menteeLimitFrom(me, body.userSelectionLimit);
      return menteeLimitOf(me);
    });
    post('/mentoring-relations', mentoringRequest, ({ me, body }) => {
      const [mentor, mentee] = [personById(body.mentorUserID), personById(body.menteeUserID)];
      // Compares objects, not ids, so it relies on personById giving the very object that the call
      // has as "me". An administrator cannot pair two others here either.
      if (![mentor, mentee].includes(me) || mentor === mentee) {
        throw new Failure(400, 'Mentoring is between you and somebody else.');
      }
      // The topic stays undefined if no setting was sent or its id matches no option.
      askForMentoring(mentor, mentee, {
        askedById: me.id,
        requestMessage: body.requestMessage ?? '',
        topic: offerOptions.find(({ id }) => id === body.additionalSettingId)?.titleTranslationId,
      });
      return true;
    });
    get('/mentoring-relations/active/:id', ({ me, id }) => statusBetween(me.id, id()));
    get('/mentoring-relations/limits-reached/:id', ({ id }) => reachedLimits(personById(id())));

    // The offering side's type names the list; the seeking side has the next one.
    admin.get('/GeneralSettings/AdditionalSettings/:type/true', ({ id }) =>
      offerOptions.filter(({ type }) => [id('type'), id('type') + 1].includes(type)).map(toListed),
    );
    // The address serves two kinds of records. The body counts as subscriptions if every entry is
    // one, which is also true of an empty list; otherwise the whole list is saved as offers.
    admin.put('/GeneralSettings/AdditionalSettings', list(whole<ListedOption | AdditionalSetting>()), ({ body }) =>
      body.every(isSubscription)
        ? saveSubscriptionOptions(body)
        : saveOptions((body as ListedOption[]).map(fromListed)).map(toListed),
    );
    get('/GeneralSettings/active-additional-settings', () => optionsInUse().map(toListed));
  },
} satisfies Feature;

/** Administrators' lists name a title by its key, members' lists by its number. */
type ListedOption = Omit<OfferOption, 'titleTranslationId'> & { titleTranslationId: keyof typeof TranslationKeyId };

/**
 * Tells the two record types apart at run time by their type number, and lets the compiler narrow
 * the list in the route above.
 */
const isSubscription = (option: ListedOption | AdditionalSetting): option is AdditionalSetting =>
  option.type === UserOptionType.Subscription;

/**
 * A numeric enum maps both ways: indexed with a number it gives the key's name, and fromListed
 * indexes it with the name to get the number back. The copy leaves the stored option unchanged.
 */
const toListed = ({ titleTranslationId, ...option }: OfferOption): ListedOption => ({
  ...option,
  titleTranslationId: TranslationKeyId[titleTranslationId] as keyof typeof TranslationKeyId,
});

const fromListed = ({ titleTranslationId, ...option }: ListedOption): OfferOption => ({
  ...option,
  titleTranslationId: TranslationKeyId[titleTranslationId],
});

/**
 * JSON cannot write infinity, so null tells the client that there is no upper limit. The member's
 * own limit is sent beside it as it is stored.
 */
const menteeLimitOf = (me: Person) => ({
  maximumAllowedMentee: Number.isFinite(limitsOf(me).mentees) ? limitsOf(me).mentees : null,
  userSelectionLimit: me.menteeLimit,
});

/**
 * Members' lists carry the title's number twice, once under each name.
 */
const listed = (kind: MentorshipItemType): object[] =>
  optionsOf(kind).map((option) => ({ ...option, translationKey: option.titleTranslationId }));

/** An option that is deleted disappears for everybody who had chosen it. */
function saveOptions(changed: readonly OfferOption[]): OfferOption[] {
  const saved = keep(offerOptions, changed);
  // An order of 0 or less marks a free record: one saved with order -1 adds its id, one with order
  // 3 adds nothing. Options that are merely inactive are not in the set, so people keep them among
  // their choices.
  const freeIds = new Set(saved.flatMap(({ id, order }) => (order > 0 ? [] : id)));
  // Has to run over everybody at once, because a free record is used again under the same id.
  // Without it, earlier choosers would appear to have picked the new option.
  people.forEach((person) => (person.offerIds = person.offerIds.filter((id) => !freeIds.has(id))));
  return saved;
}

/**
 * Builds the choice for one person: the options in use that share a member type with them. For a
 * person of types 2 and 3, an option for types 1 and 2 is included, with 2 as its userTypeId.
 */
function optionsFor(personId: number): object[] {
  const { userTypeIds, offerIds, approvalStatus } = personById(personId);
  // Preselection by the administrator counts until the person is approved; from then on just their
  // own choices do.
  const isNew = approvalStatus !== UserApprovalStatus.Approved;
  return optionsInUse()
    .filter((option) => option.userTypeIds.some((id) => userTypeIds.includes(id)))
    .map((option) => ({
      ...option,
      userTypeId: option.userTypeIds.find((id) => userTypeIds.includes(id)),
      isPreselected: (isNew && option.isPreselected) || offerIds.includes(option.id),
    }));
}
