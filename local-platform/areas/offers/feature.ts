import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { personById } from '../../community/people.ts';
import { settingsOwner } from '../../community/rights.ts';
import type { Feature } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { choicesOf, choose, offerOptions, optionsOf, type OfferOption } from './options.ts';
import { texts } from './texts.ts';
import { list, number, optional, record, whole } from '../../server/shape.ts';

const limit = { maximumAllowedMentee: 5, userSelectionLimit: null as number | null };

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
    open.get('/mentorship/settings/registration', () =>
      active().map((option) => ({ ...option, userTypeId: option.userTypeIds[0] })),
    );
    signedIn.get('/mentorship/settings/:id', ({ id }) => optionsFor(id()));
    put('/mentorship/:id', list(number), (call) => {
      choose(settingsOwner(call), call.body);
      return true;
    });
    signedIn.put('/mentorship/registration/:id', list(number), (call) => {
      choose(settingsOwner(call), call.body, true);
      return true;
    });
    get('/user-settings/mentee-limit', () => limit);
    post('/user-settings/mentee-limit', record({ userSelectionLimit: optional(number) }), ({ body }) =>
      Object.assign(limit, body),
    );

    signedIn.get('/GeneralSettings/AdditionalSettings/:type', ({ id }) => optionsOf(id('type')).map(toListed));
    admin.put('/GeneralSettings/AdditionalSettings', list(whole<ListedOption>()), ({ body }) =>
      keep(offerOptions, body.map(fromListed)).map(toListed),
    );
    get('/GeneralSettings/active-additional-settings', () => active().map(toListed));
    admin.post('/GeneralSettings/users-subscription-data', () => true);
  },
} satisfies Feature;

/** Administrators' lists name a title by its key, members' lists by its number. */
type ListedOption = Omit<OfferOption, 'titleTranslationId'> & { titleTranslationId: keyof typeof TranslationKeyId };

const toListed = ({ titleTranslationId, ...option }: OfferOption): ListedOption => ({
  ...option,
  titleTranslationId: TranslationKeyId[titleTranslationId] as keyof typeof TranslationKeyId,
});

const fromListed = ({ titleTranslationId, ...option }: ListedOption): OfferOption => ({
  ...option,
  titleTranslationId: TranslationKeyId[titleTranslationId],
});

const active = (): OfferOption[] => offerOptions.filter(({ isActive }) => isActive);

const listed = (kind: MentorshipItemType): object[] =>
  active()
    .filter(({ type }) => type === kind)
    .map((option) => ({ ...option, translationKey: option.titleTranslationId }));

function optionsFor(personId: number): object[] {
  const { userTypeIds } = personById(personId);
  const chosen = choicesOf(personId);
  return active()
    .filter((option) => option.userTypeIds.some((id) => userTypeIds.includes(id)))
    .map((option) => ({
      ...option,
      userTypeId: option.userTypeIds.find((id) => userTypeIds.includes(id)),
      isPreselected: option.isPreselected || chosen.has(option.id),
    }));
}
