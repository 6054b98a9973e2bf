import type { Texts } from '../../server/feature.ts';

/** What visitors see: the home page, failures and the legal pages. */
export const texts: Texts = {
  english: {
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
    AccountDoesNotHaveAdminAccess: 'This account cannot open the administration.',
    pageCouldNotBeFound: 'This page could not be found',
    brokenLinkOrPageRemoved: 'The link may be broken, or the page may have been removed.',
    home: 'Home',
    thisPageIsUnavailable: 'This page is not available at the moment',
    tryAgainLater: 'Please try again in a few minutes.',
    loginErrorPage_LoginUnsuccessful: 'You could not be signed in',
    loginErrorPage_TryDifferentLoginMethod:
      'Please try another way to sign in, or ask the people who look after your account.',
    privacyPolicyRichText: `<h2>What we keep</h2><p>Your name, your years at Larkmoor College and whatever you add to your profile. You decide in your settings who sees what.</p>
<h2>Who sees it</h2><p>Members whose account the college has approved. Nothing is sold, and nothing is shown to search engines.</p>
<h2>How long</h2><p>As long as you are a member. When you leave, your profile is deleted within thirty days; your posts can stay without your name.</p>
<h2 id="cookies">Cookies</h2><p>One keeps you signed in, one remembers your language. None follows you to other sites.</p>
<h2>Your rights</h2><p>Ask for a copy of your data, a correction or its deletion: <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>`,
    termOfUseRichText: `<div class="zn-terms-and-privacy-list"><ol>
<li>Be the person you were glad to meet here<ol><li>Write under your own name and be kind.</li><li>Keep to yourself what was told to you in confidence.</li></ol></li>
<li>What you post<ol><li>It stays yours. You allow the community to show it to its members.</li><li>Post only what you may pass on.</li></ol></li>
<li>What we remove<ol><li>Some things have no place here:<ul><li>insults,</li><li>advertising without a connection to the college,</li><li>anything against the law.</li></ul></li><li>Members can report a post from its menu.</li></ol></li>
</ol></div>`,
    termsOfUseHtmlPart1: '<p>These terms are an agreement between you and Larkmoor College.</p>',
    termsOfUseHtmlPart2:
      '<p>Questions? Write to <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>',
  },
  hebrew: {
    HomeSlider1: 'האנשים שפגשתם כאן עדיין כאן',
    HomeSliderButton1: 'הצטרפו לקהילה',
    HomeSlider2: 'חונך, עבודה ראשונה, מקום ללון בליסבון',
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
    recentEventsCapitals: 'אירועים חדשים',
    moreEventsAllCapitals: 'עוד אירועים',
    recentJobsCapitals: 'משרות חדשות',
    moreJobsAllCapitals: 'עוד משרות',
    recentlyJoined: 'הצטרפו לאחרונה',
    welcomeToSchool: 'ברוכים הבאים אל #school_name#',
    JoinTheSchoolAlumniCommunity: 'הצטרפו לאנשי #school_name#. זה לוקח כשלוש דקות.',
    registerWithEmail: 'הרשמה עם כתובת דוא״ל',
    alreadyAMember: 'כבר יש לי חשבון',
    forSchoolAlumniAffairs: 'לכל מי שהיה ב־#school_name#',
    AccountDoesNotHaveAdminAccess: 'חשבון זה אינו פותח את הניהול.',
    pageCouldNotBeFound: 'הדף לא נמצא',
    brokenLinkOrPageRemoved: 'ייתכן שהקישור שבור או שהדף הוסר.',
    home: 'דף הבית',
    thisPageIsUnavailable: 'הדף אינו זמין כרגע',
    tryAgainLater: 'כדאי לנסות שוב בעוד כמה דקות.',
    loginErrorPage_LoginUnsuccessful: 'הכניסה לא הצליחה',
    loginErrorPage_TryDifferentLoginMethod: 'כדאי לנסות דרך אחרת להיכנס, או לפנות למי שמטפל בחשבון שלך.',
    privacyPolicyRichText: `<h2>מה אנחנו שומרים</h2><p>את שמכם, את השנים שלכם ב־Larkmoor College ואת מה שתוסיפו לפרופיל. בהגדרות אתם מחליטים מי רואה מה.</p>
<h2>מי רואה</h2><p>חברים שהמכללה אישרה את חשבונם. דבר אינו נמכר ודבר אינו מוצג למנועי חיפוש.</p>
<h2>לכמה זמן</h2><p>כל עוד אתם חברים. כשתעזבו, הפרופיל יימחק בתוך שלושים יום; הפוסטים יכולים להישאר בלי שמכם.</p>
<h2 id="cookies">עוגיות</h2><p>אחת שומרת אתכם מחוברים, אחת זוכרת את השפה. אף אחת אינה עוקבת אחריכם לאתרים אחרים.</p>
<h2>הזכויות שלכם</h2><p>בקשו עותק של הנתונים, תיקון או מחיקה: <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>`,
    termOfUseRichText: `<div class="zn-terms-and-privacy-list"><ol>
<li>היו כאן מי ששמחו לפגוש<ol><li>כתבו בשמכם ובאדיבות.</li><li>שמרו לעצמכם מה שסופר לכם בסוד.</li></ol></li>
<li>מה שאתם מפרסמים<ol><li>הוא נשאר שלכם. אתם מרשים לקהילה להציג אותו לחבריה.</li><li>פרסמו רק מה שמותר לכם להעביר הלאה.</li></ol></li>
<li>מה שאנחנו מסירים<ol><li>לכמה דברים אין כאן מקום:<ul><li>עלבונות,</li><li>פרסומות שאינן קשורות למכללה,</li><li>כל דבר שמנוגד לחוק.</li></ul></li><li>חברים יכולים לדווח על פוסט מהתפריט שלו.</li></ol></li>
</ol></div>`,
    termsOfUseHtmlPart1: '<p>תנאים אלה הם הסכם ביניכם לבין Larkmoor College.</p>',
    termsOfUseHtmlPart2: '<p>שאלות? כתבו אל <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>',
  },
  french: {
    HomeSlider1: 'Ceux que vous avez rencontrés ici sont toujours là',
    HomeSliderButton1: 'Rejoindre la communauté',
    HomeSlider2: 'Un mentor, un premier emploi, un toit à Lisbonne',
    HomeSliderButton2: 'Retrouver les vôtres',
    HomeSlider3: 'Trente et une retrouvailles cette année. L’une d’elles est la vôtre.',
    HomeSliderButton3: 'Voir qui vient',
    homeCircle1_1: 'Onze mille personnes, un seul carnet d’adresses',
    homeCircle1_2: 'Cherchez par promotion, ville, entreprise ou savoir-faire.',
    homeCircle1_3: 'Dites bonjour,',
    homeCircle1_4: 'ou demandez',
    homeCircle1_5: 'vingt minutes de conseil.',
    homeCircle1_6: 'La plupart disent oui.',
    homeCircle2_1: 'Donnez à votre tour, à votre façon',
    homeCircle2_2: 'Accompagnez un étudiant, proposez un stage, parlez un soir,',
    homeCircle2_3: 'ou apportez les sandwichs',
    homeCircle2_4: 'à la régate.',
    getStarted: 'Commencer',
    recentEventsCapitals: 'Événements récents',
    moreEventsAllCapitals: 'Plus d’événements',
    recentJobsCapitals: 'Emplois récents',
    moreJobsAllCapitals: 'Plus d’emplois',
    recentlyJoined: 'Nouveaux venus',
    welcomeToSchool: 'Bienvenue à #school_name#',
    JoinTheSchoolAlumniCommunity: 'Rejoignez ceux de #school_name#. Cela prend environ trois minutes.',
    registerWithEmail: 'S’inscrire avec son adresse e-mail',
    alreadyAMember: 'J’ai déjà un compte',
    forSchoolAlumniAffairs: 'Pour tous ceux de #school_name#',
    AccountDoesNotHaveAdminAccess: 'Ce compte n’ouvre pas l’administration.',
    pageCouldNotBeFound: 'Cette page est introuvable',
    brokenLinkOrPageRemoved: 'Le lien est peut-être rompu, ou la page a été retirée.',
    home: 'Accueil',
    thisPageIsUnavailable: 'Cette page n’est pas disponible pour le moment',
    tryAgainLater: 'Veuillez réessayer dans quelques minutes.',
    loginErrorPage_LoginUnsuccessful: 'La connexion n’a pas abouti',
    loginErrorPage_TryDifferentLoginMethod:
      'Essayez une autre façon de vous connecter, ou adressez-vous à ceux qui gèrent votre compte.',
    privacyPolicyRichText: `<h2>Ce que nous gardons</h2><p>Votre nom, vos années à Larkmoor College et ce que vous ajoutez à votre profil. Vous décidez dans vos réglages qui voit quoi.</p>
<h2>Qui le voit</h2><p>Les membres dont l’école a approuvé le compte. Rien n’est vendu, et rien n’est montré aux moteurs de recherche.</p>
<h2>Combien de temps</h2><p>Tant que vous êtes membre. Quand vous partez, votre profil est supprimé sous trente jours\u00a0; vos publications peuvent rester sans votre nom.</p>
<h2 id="cookies">Cookies</h2><p>L’un vous garde connecté, l’autre retient votre langue. Aucun ne vous suit ailleurs.</p>
<h2>Vos droits</h2><p>Demandez une copie de vos données, une correction ou leur suppression\u00a0: <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>`,
    termOfUseRichText: `<div class="zn-terms-and-privacy-list"><ol>
<li>Soyez ici la personne qu’on était content de rencontrer<ol><li>Écrivez sous votre propre nom, avec bienveillance.</li><li>Gardez pour vous ce qu’on vous a confié.</li></ol></li>
<li>Ce que vous publiez<ol><li>Cela reste à vous. Vous permettez à la communauté de le montrer à ses membres.</li><li>Ne publiez que ce que vous avez le droit de transmettre.</li></ol></li>
<li>Ce que nous retirons<ol><li>Certaines choses n’ont pas leur place ici\u00a0:<ul><li>les insultes,</li><li>la publicité sans lien avec l’école,</li><li>tout ce que la loi interdit.</li></ul></li><li>Les membres peuvent signaler une publication depuis son menu.</li></ol></li>
</ol></div>`,
    termsOfUseHtmlPart1: '<p>Ces conditions sont un accord entre vous et Larkmoor College.</p>',
    termsOfUseHtmlPart2:
      '<p>Des questions ? Écrivez à <a href="mailto:alumni@larkmoor.example">alumni@larkmoor.example</a>.</p>',
  },
};
