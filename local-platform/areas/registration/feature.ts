/*
 * Answers the requests by which somebody becomes a member or gets back into an account. Each way
 * of signing up goes through `register`, which refuses bad input before it adds the person; the
 * route then sets a password or a provider and opens a session or sends a mail. Members who sign
 * up by mail stay unconfirmed until the link from that mail comes back with a matching code. A
 * later second page completes the profile of the member who is signed in. The terms are kept in
 * memory and changed in place.
 */
import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import { ApiErrorCode } from '../../../src/core/gateway/api-response.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { RegistrationStep } from '../../../src/core/registration/registration-step.ts';
import { takeInvitation } from '../administration/admins.ts';
import { admit } from '../approval-settings/admit.ts';
import { checkOf, type Visitor, visitorOf } from '../accounts/outside-visitors.ts';
import { fieldRows, isAsked } from '../category-fields/fields.ts';
import { addPerson, personByEmail, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { offeredTo } from '../shell/subscriptions.ts';
import { companyIdOf, writeProfile } from '../profiles/save-profile.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { content, Failure, Refusal } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { openSession } from '../../server/sessions.ts';
import { storeFile } from '../../server/uploads.ts';
import { isCodeOf, newCode, sendConfirmation } from './confirmation.ts';
import { firstProfile, type FirstProfile } from './first-profile.ts';
import { texts } from './texts.ts';
import { email, list, number, optional, record, text, words, type Shape } from '../../server/shape.ts';

/**
 * `newMember` checks just the two names and the address, so the code below treats the other fields
 * as possibly missing.
 */
interface NewMember extends FirstProfile {
  firstName: string;
  lastName: string;
  email: string;
  password?: string | null;
  confirmPassword?: string | null;
  pictureUrl?: string | null;
  ImageData?: { base64: string; fileName: string };
  userTypes?: { id: number }[] | string;
  ProviderKey?: string;
  Check?: string;
  loginProvider?: string;
  invitedCode?: string;
}

/** These hand the newcomer's browser a token, which has to come along unchanged. */
const tokenProviders = ['Google', 'Facebook', 'LinkedIn'];

/**
 * Without an authorization header an empty token is looked up.
 */
const tokenHolder = ({ headers }: Pick<Call, 'headers'>, provider: string): Visitor | undefined =>
  visitorOf(headers['authorization'] ?? '', provider);

const newMember = record({ firstName: words(100), lastName: words(100), email }) as Shape<NewMember>;

/**
 * Holds one text per language. Administrators change this very list, so the changes last as long
 * as the process.
 */
const terms = [
  { id: 1, sharedLanguageId: 1, text: 'Larkmoor College may print your name and year in its <i>Annual Record</i>.' },
];

/** Becoming a member, confirming an address, and getting back in. */
export default {
  texts,
  routes({ signedIn, open, admin }) {
    open.post('/registration/steps', optional(list(number)), ({ body }) => content({ data: stepsFor(body ?? []) }));
    open.get('/RegistrationSettings/GetSettings', () => terms);
    admin.post(
      '/RegistrationSettings/MergeSettings',
      record({ sharedLanguageId: number, text: text() }),
      ({ body }) => {
        // A language that has a text gets it replaced, a new one is appended. Nothing is removed
        // here, so length plus one is a free id: after the single first entry comes 2.
        const known = terms.find(({ sharedLanguageId }) => sharedLanguageId === body.sharedLanguageId);
        if (known) {
          known.text = body.text;
        } else {
          terms.push({ id: terms.length + 1, sharedLanguageId: body.sharedLanguageId, text: body.text });
        }
        return true;
      },
    );

    open.post('/Account/RegisterUser', newMember, (call) => {
      const person = register(call, UserApprovalStatus.EmailUnconfirmed);
      // An empty password marks an account without a login of its own, which `forgotPassword`
      // looks at later. The mail goes out last, when `register` has accepted the person.
      person.password = call.body.password ?? '';
      sendConfirmation(person);
      return person.id;
    });
    open.post('/Account/RegisterExternal', newMember, (call) => {
      const { ProviderKey = '', Check, loginProvider = '' } = call.body;
      // With "Google" the header must carry a token that leads to a visitor; a provider outside
      // the list skips this part. For both, the key must then lead to a visitor and `Check` must
      // match the value computed from that key.
      const isVouchedFor = !tokenProviders.includes(loginProvider) || tokenHolder(call, loginProvider);
      if (!isVouchedFor || !visitorOf(ProviderKey, loginProvider) || Check !== checkOf(ProviderKey)) {
        throw new Failure(
          400,
          `${loginProvider || 'The provider'} could not confirm who you are. Please sign in there again.`,
        );
      }
      // The account is created only after the provider's checks have passed. The session is opened
      // after `admit`, so it starts from the person as `admit` left them.
      const person = register(call, UserApprovalStatus.Pending);
      person.loginProviders.push(loginProvider);
      admit(person);
      const { token, expires } = openSession(person);
      return { userId: person.id, access_token: token, '.expires': expires };
    });
    open.post('/Account/RegisterUserAsInvitedAdmin', newMember, (call) => {
      // The invitation is taken inside the callback, which `register` calls after its own checks.
      // Taken before the call, it would be used up even when the passwords differ or the address
      // already has an account.
      const person = register(call, UserApprovalStatus.Approved, () => {
        const { canManageAdmins } = takeInvitation(call.body.invitedCode);
        return { isSchoolAdmin: true, canManageAdmins };
      });
      person.password = call.body.password ?? '';
      return content(openSession(person).token);
    });
    signedIn.post('/Account/RegisterSecond', secondPage, (call) => content(saveSecondPage(call)));
    open.get('/Account/ConfirmEmail', ({ query }) => {
      const person = personById(Number(query['userId']));
      if (!isCodeOf(query['code'] ?? '', person.id)) {
        throw new Failure(400, 'This link is not valid. Ask for a new e-mail and use the link in that one.');
      }
      // The code stays known after its first use, so a second click on the same link gets this
      // far. Once the status has moved on, the answer is this sentence and not a token, and
      // `admit` does not run again.
      if (person.approvalStatus !== UserApprovalStatus.EmailUnconfirmed) {
        return 'Email already confirmed';
      }
      admit(person);
      return openSession(person).token;
    });
    open.get('/SocialAccount/LinkedinPerson', (call) => {
      const visitor = tokenHolder(call, 'LinkedIn');
      if (!visitor) {
        throw new Failure(400, 'LinkedIn could not confirm who you are. Please sign in there again.');
      }
      return content({
        firstName: visitor.firstName,
        lastName: visitor.lastName,
        emailAddress: visitor.email,
        pictureUrl: visitor.person?.photoUrl,
        publicProfileUrl: 'https://profile.example/in/somebody',
        positions: { values: [{ company: { name: 'Tidewater Maps' }, title: 'Cartographer' }] },
        currentPosition: { company: { name: 'Tidewater Maps' }, title: 'Cartographer' },
      });
    });

    open.post('/account/ForgotUserPassword', ({ query }) => content(forgotPassword(query)));
    open.post(
      '/account/ResetUserPassword',
      record({ email: text(200), password: words(100), confirmPassword: words(100), code: text(200) }),
      ({ body }) => {
        const person = personByEmail(body.email);
        // Decoding leaves a plain code as it is and turns "7%2F63z%2B20" into "7/63z+20", so both
        // forms are found. An unknown address, a wrong code and differing passwords all get the
        // same null.
        if (!person || !isCodeOf(decodeURIComponent(body.code), person.id) || body.password !== body.confirmPassword) {
          return content(null);
        }
        // This also gives an account that knew only outside providers a password of its own.
        person.password = body.password;
        return content(openSession(person).token);
      },
    );
    // Compares the person objects themselves: the key has to lead to the very member who is signed
    // in.
    signedIn.get('/Account/saml2-check/:key', ({ me, params }) => visitorOf(params['key'] ?? '')?.person === me);
  },
} satisfies Feature;

function stepsFor(userTypeIds: readonly number[]) {
  // Students seek help, everybody else offers it.
  const isStudent = userTypeIds.includes(2);
  // The order here is the order of the answer. For [2] the help steps shrink to SeekingHelp, for
  // [2, 3] both are there, and for [3] or an empty list just WillingToHelp. Subscriptions drop out
  // when types are given but nothing is offered to them.
  const types = [
    RegistrationStep.BasicProfile,
    RegistrationStep.AdvancedProfile,
    ...(isStudent && userTypeIds.length === 1 ? [] : [RegistrationStep.WillingToHelp]),
    ...(isStudent ? [RegistrationStep.SeekingHelp] : []),
    // Before somebody has said who they are, every step counts.
    ...(userTypeIds.length && !offeredTo(userTypeIds).length ? [] : [RegistrationStep.Subscriptions]),
  ];
  // The number is the value of the enum member, not the position in this list, so it stays the
  // same when another step is left out.
  return types.map((type) => ({
    registrationStepType: type,
    stepName: `registrationStep${RegistrationStep[type]}`,
    stepNumber: type,
  }));
}

/** `takeRights` comes last: what an attempt uses up is still there when it is refused. */
function register(
  { body, languageId }: Call<NewMember>,
  approvalStatus: UserApprovalStatus,
  takeRights?: () => Partial<Person>,
): Person {
  // When neither password is sent, both are undefined and pass, which sign-up through a provider
  // relies on. Null on one side and nothing on the other counts as different.
  if (body.password !== body.confirmPassword) {
    throw new Failure(400, 'The two passwords differ.');
  }
  // Asked before the photo is stored, so a refused duplicate leaves no file behind.
  if (personByEmail(body.email)) {
    throw new Failure(
      409,
      'There is an account with this e-mail address already. You can sign in, or reset its password.',
    );
  }
  const image = body.ImageData;
  const photo = image && {
    field: 'photo',
    name: image.fileName,
    type: 'image/png',
    bytes: Buffer.from(image.base64, 'base64'),
  };
  // An uploaded photo wins over `pictureUrl`, which is used only if it starts with "http";
  // otherwise the address is empty. User types that do not come as an array become [3].
  // `firstProfile` can still throw here, over an unknown option or a bad date, and then nobody is
  // added and `takeRights` has not run. Being spread last, the rights win over fields of the same
  // name.
  return addPerson({
    firstName: body.firstName,
    lastName: body.lastName,
    email: body.email,
    photoUrl: photo ? storeFile(photo) : body.pictureUrl?.startsWith('http') ? body.pictureUrl : '',
    userTypeIds: Array.isArray(body.userTypes) ? body.userTypes.map(({ id }) => id) : [3],
    approvalStatus,
    sharedLanguageId: languageId,
    ...firstProfile(body),
    ...takeRights?.(),
  });
}

interface SecondPage extends FirstProfile {
  company?: { key?: number; value?: string };
}

/**
 * Unlike on the first page, both lists of answers are part of the check here; the company may be
 * missing.
 */
const secondPage = record({
  userCategoryFieldFreeTexts: list(record({ categoryFieldId: number, freeText: text() })),
  userCategoryFieldItems: list(record({ categoryFieldItemId: number })),
  company: optional(record({})),
}) as Shape<SecondPage>;

function saveSecondPage({ me, body }: Call<SecondPage>) {
  // Without a location field nothing is demanded. An empty string counts as no address. The check
  // precedes `writeProfile`, so a refused page changes nothing.
  const place = fieldRows.find((field) => field.eCategoryFieldType === CategoryFieldType.LocationField);
  if (place && isAsked(place.id, me.userTypeIds, 'isMandatory') && !body.homeAddress) {
    throw new Refusal(ApiErrorCode.GenericError, 'Please say where you live.');
  }
  // The known answers go in as well, because the result replaces the whole set: if fields 4 and 6
  // were answered and only 6 is sent, 4 stays and 6 is new.
  writeProfile(me, {
    ...firstProfile(body, me.answers),
    companyId: companyIdOf({ id: body.company?.key, name: body.company?.value }),
  });
  return { isSuccess: true, data: null, errors: [] };
}

/** Accounts that only know outside providers are named with them: "Provider-Google,Email-Code-abc". */
function forgotPassword(query: Record<string, string | undefined>): string | null {
  const person = personByEmail(query['email'] ?? '');
  if (!person) {
    return null;
  }
  // No mail is sent in this case. With Google and LinkedIn as providers and id 12 the answer is
  // "Provider-Google,LinkedIn-Code-12". Asking again with `addEmailLogin=true` goes on to the
  // mail, so that a password can be added.
  if (!person.password && query['addEmailLogin'] !== 'true') {
    return `Provider-${person.loginProviders.join()}-Code-${person.id}`;
  }
  // The address is encoded twice, here and by URLSearchParams: "@" turns into "%40" and then
  // "%2540". Reading the query once therefore still gives encoded text. The code is encoded once.
  const parameters = new URLSearchParams({ code: newCode(person), email: encodeURIComponent(person.email) });
  const link = clientLink(`/account/forgotPassword?${parameters}`);
  sendMail(person, 'Your new password', `<p><a href="${link}">Choose a new password</a> for the community.</p>`);
  // An unknown address gets null too, so this answer does not tell whether a mail went out.
  return null;
}
