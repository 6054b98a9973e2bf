/*
 * Serves the public start page: a preview of jobs, a preview of events, and the texts around them
 * in English and Hebrew. The previews come from two constant lists that are reshaped at each call,
 * with a scene name turned into a picture address on the way out. The event list holds distances
 * in days instead of dates, so it does not grow stale. The texts keep #school_name# as a mark,
 * which nothing in these routes fills in.
 */
import { inDays } from '../community/time.ts';
import { picture } from '../pictures/addresses.ts';
import type { Feature } from '../server/feature.ts';

/**
 * The field scene is for this module alone: the route below turns it into the logo address and
 * leaves it out of the answer. A description may be plain text or contain markup, as the last
 * entry shows, so whatever displays it has to cope with both.
 */
const jobs = [
  {
    title: 'Junior bridge inspector',
    description: 'Climb things, look closely at them and write down what you see. Training and boots provided.',
    company: { name: 'Fenwright & Sons', address: 'Holmwick' },
    scene: 'city',
  },
  {
    title: 'Archivist, part time',
    description: 'Four days a month with a collection of ship logs that nobody has opened since 1931.',
    company: { name: 'Vallmark Libraries', address: 'Remote' },
    scene: 'books',
  },
  {
    title: 'Product designer',
    description: '<p>You will own how a map feels on a small screen in the rain.</p>',
    company: { name: 'Tidewater Maps', address: 'Port Ansel' },
    scene: 'stage',
  },
];

/**
 * The field days counts from the moment of the call, not from a fixed date. All the values are
 * positive and rise down the list, so the events lie ahead and come out in order of time without
 * being sorted.
 */
const events = [
  { name: 'Lantern Supper in the Great Hall', days: 9, scene: 'supper' },
  { name: 'Career change after forty: an honest evening with four people who did it', days: 17, scene: 'stage' },
  { name: 'Ridge walk and picnic', days: 26, scene: 'ridge' },
  { name: 'Summer regatta', days: 33, scene: 'lake' },
];

/** What visitors get to see before they sign in. */
export default {
  // Both routes are open, since the page is shown before anybody has signed in. Their handlers
  // therefore use nothing about the caller, and everybody gets the same entries.
  routes({ get }) {
    // Taking scene and company out of the job first keeps scene from leaking into the answer
    // through the rest. The company is then rebuilt as a copy with its logoUrl, so the constant
    // stays unchanged from one call to the next. The first job thus gets the name and address it
    // has above, plus the picture for "city".
    get(
      '/jobs/public-preview',
      () => jobs.map(({ scene, company, ...job }) => ({ ...job, company: { ...company, logoUrl: picture(scene) } })),
      { open: true },
    );
    // The date is worked out inside the handler; at module level it would freeze at the start of
    // the server and slip into the past. inDays sets 18:00 UTC unless told otherwise, so a call on
    // the 4th of a month gives the supper, with its 9 days, the 13th at 18:00 UTC. The number of
    // days also goes to picture as its second argument.
    get(
      '/events/public-preview',
      () =>
        events.map(({ name, days, scene }) => ({
          name,
          startDate: inDays(days).toISOString(),
          originalPhotoUrl: picture(scene, days),
        })),
      { open: true },
    );
  },
  texts: {
    slides: 'Slides',
    HomeSlider1: 'The people you met here are still here',
    HomeSliderButton1: 'Join the community',
    HomeSlider2: 'A mentor, a first job, a place to stay in Lisbon',
    HomeSliderButton2: 'Find your people',
    HomeSlider3: 'Thirty-one reunions this year. One of them is yours.',
    HomeSliderButton3: 'See who is coming',
    homeCircle1_1: 'Eleven thousand people, one address book',
    homeCircle1_2: 'Search by year, city, company or the thing they know about.',
    homeCircle1_3: 'Say hello,',
    homeCircle1_4: 'or ask for',
    homeCircle1_5: 'twenty minutes of advice.',
    homeCircle1_6: 'Most people say yes.',
    homeCircle2_1: 'Give back in the way that suits you',
    homeCircle2_2: 'Mentor a student, offer a placement, speak at an evening,',
    homeCircle2_3: 'or bring the sandwiches',
    homeCircle2_4: 'to the regatta.',
    getStarted: 'Get started',
    recentEventsCapitals: 'Recent events',
    moreEventsAllCapitals: 'More events',
    recentJobsCapitals: 'Recent jobs',
    moreJobsAllCapitals: 'More jobs',
    recentlyJoined: 'Recently joined',
    welcomeToSchool: 'Welcome to #school_name#',
    JoinTheSchoolAlumniCommunity: 'Join the people of #school_name#. It takes about three minutes.',
    registerWithEmail: 'Register with your e-mail address',
    alreadyAMember: 'I am already a member',
    forSchoolAlumniAffairs: 'For everybody from #school_name#',
    poweredBy: 'Powered by',
    AccountDoesNotHaveAdminAccess: 'This account cannot open the administration.',
    pageCouldNotBeFound: 'This page could not be found',
    brokenLinkOrPageRemoved: 'The link may be broken, or the page may have been removed.',
    home: 'Home',
    thisPageIsUnavailable: 'This page is not available at the moment',
    tryAgainLater: 'Please try again in a few minutes.',
    loginErrorPage_LoginUnsuccessful: 'You could not be signed in',
    loginErrorPage_TryDifferentLoginMethod:
      'Please try another way to sign in, or ask the people who look after your account.',
  },
  hebrew: {
    slides: 'שקופיות',
    HomeSlider1: 'האנשים שפגשתם כאן עדיין כאן',
    HomeSliderButton1: 'הצטרפו לקהילה',
    HomeSlider2: 'מנטור, עבודה ראשונה, מקום ללון בליסבון',
    HomeSliderButton2: 'מצאו את האנשים שלכם',
    HomeSlider3: 'שלושים ואחד מפגשי מחזור השנה. אחד מהם שלכם.',
    HomeSliderButton3: 'ראו מי מגיע',
    homeCircle1_1: 'אחד־עשר אלף איש, פנקס כתובות אחד',
    homeCircle1_2: 'חפשו לפי שנה, עיר, חברה או תחום ידע.',
    homeCircle1_3: 'אמרו שלום,',
    homeCircle1_4: 'או בקשו',
    homeCircle1_5: 'עשרים דקות של עצה.',
    homeCircle1_6: 'רוב האנשים אומרים כן.',
    homeCircle2_1: 'תנו בדרך שמתאימה לכם',
    homeCircle2_2: 'ליוו סטודנט, הציעו התמחות, דברו בערב,',
    homeCircle2_3: 'או הביאו את הכריכים',
    homeCircle2_4: 'לרגטה.',
    getStarted: 'בואו נתחיל',
    recentEventsCapitals: 'אירועים קרובים',
    moreEventsAllCapitals: 'עוד אירועים',
    recentJobsCapitals: 'משרות חדשות',
    moreJobsAllCapitals: 'עוד משרות',
    recentlyJoined: 'הצטרפו לאחרונה',
    welcomeToSchool: 'ברוכים הבאים אל #school_name#',
    JoinTheSchoolAlumniCommunity: 'הצטרפו לאנשי #school_name#. זה לוקח כשלוש דקות.',
    registerWithEmail: 'הרשמה עם כתובת דוא״ל',
    alreadyAMember: 'אני כבר חבר',
    forSchoolAlumniAffairs: 'לכל מי שהיה ב־#school_name#',
    home: 'דף הבית',
  },
} satisfies Feature;
