import type { Texts } from '../../server/feature.ts';

/** Events, and what members do to come. */
export const texts: Texts = {
  english: {
    register: 'Register',
    registerNow: 'Register now',
    going: 'Going',
    notGoing: 'Not going',
    rsvpChanged: 'Your answer was saved',
    addToCalendar: 'Add to calendar',
    events_SoldOut: 'Fully booked',
    events_JoinWaitingList: 'Join the waiting list',
    events_OnWaitingList: 'On the waiting list',
    events_LeaveWaitingList: 'Leave the waiting list',
    events_UnregisterEventWarning:
      'Other people are waiting for a place. If you give yours up, you may not get it back. Do you want to go on?',
    events_YouHaveBeenAddedToWaitingList: 'You are on the waiting list',
    events_YouWillBeNotifiedByEmailIfAddToEvent: 'We will write to you as soon as a place is free.',
  },
  hebrew: {
    register: 'הרשמה',
    registerNow: 'להרשמה',
    going: 'אני מגיע/ה',
    notGoing: 'לא מגיע/ה',
    rsvpChanged: 'התשובה נשמרה',
    addToCalendar: 'הוספה ליומן',
    events_SoldOut: 'אין מקומות פנויים',
    events_JoinWaitingList: 'הצטרפות לרשימת ההמתנה',
    events_OnWaitingList: 'ברשימת ההמתנה',
    events_LeaveWaitingList: 'יציאה מרשימת ההמתנה',
    events_UnregisterEventWarning: 'יש מי שמחכים למקום. אם תוותרו עליו, ייתכן שלא יחזור אליכם. להמשיך?',
    events_YouHaveBeenAddedToWaitingList: 'נוספת לרשימת ההמתנה',
    events_YouWillBeNotifiedByEmailIfAddToEvent: 'נכתוב לך ברגע שיתפנה מקום.',
  },
  french: {
    register: 'S’inscrire',
    registerNow: 'S’inscrire',
    going: 'J’y vais',
    notGoing: 'Je n’y vais pas',
    rsvpChanged: 'Votre réponse est enregistrée',
    addToCalendar: 'Ajouter à l’agenda',
    events_SoldOut: 'Complet',
    events_JoinWaitingList: 'S’inscrire en liste d’attente',
    events_OnWaitingList: 'En liste d’attente',
    events_LeaveWaitingList: 'Quitter la liste d’attente',
    events_UnregisterEventWarning:
      'D’autres personnes attendent une place. Si vous rendez la vôtre, vous ne la retrouverez peut-être pas. Continuer ?',
    events_YouHaveBeenAddedToWaitingList: 'Vous êtes en liste d’attente',
    events_YouWillBeNotifiedByEmailIfAddToEvent: 'Nous vous écrirons dès qu’une place se libère.',
  },
};
