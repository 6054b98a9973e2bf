import type { Texts } from '../../server/feature.ts';

/** The dialogs that may lie over every page. */
export const texts: Texts = {
  english: {
    closeDialogBtn: 'Close',
    closeCapitals: 'Close',
    errorMessageUnreachable:
      'We cannot reach the server right now. Please check your connection and try again in a moment.',
    errorMessageMissingCode:
      'This part of the page could not be loaded. Finish what you are writing, then reload the page.',
    reloadPage: 'Reload',
    confirmDiscardChanges: 'Leave without saving?',
    confirmDiscardChangesMessage: 'What you changed on this page will be lost.',
    aboutToLeave: 'You are about to leave',
    leavePage: 'Leave the page',
    stayOnPage: 'Stay here',
    discard: 'Discard changes',
    badges_GreatJob: 'Great job!',
    badges_EarnedBadgesDialogSubTitle: 'You have earned a new badge',
    badges_EarnedBadgesDialogDescription: 'It now stands on your profile, for everybody in the community to see.',
    badges_EarnedBadgesDialogButton: 'See my profile',
  },
  hebrew: {
    closeDialogBtn: 'סגירה',
    closeCapitals: 'סגירה',
    errorMessageUnreachable: 'אין כרגע קשר עם השרת. כדאי לבדוק את החיבור לאינטרנט ולנסות שוב בעוד רגע.',
    errorMessageMissingCode: 'החלק הזה של הדף לא נטען. כדאי לסיים את הכתיבה ואז לטעון את הדף מחדש.',
    reloadPage: 'טעינה מחדש',
    confirmDiscardChanges: 'לצאת בלי לשמור?',
    confirmDiscardChangesMessage: 'השינויים שערכת בדף הזה יאבדו.',
    aboutToLeave: 'לצאת מהדף?',
    leavePage: 'יציאה מהדף',
    stayOnPage: 'להישאר כאן',
    discard: 'ביטול השינויים',
    badges_GreatJob: 'כל הכבוד!',
    badges_EarnedBadgesDialogSubTitle: 'קיבלת תג חדש',
    badges_EarnedBadgesDialogDescription: 'התג מופיע עכשיו בפרופיל שלך, וכל הקהילה יכולה לראות אותו.',
    badges_EarnedBadgesDialogButton: 'לפרופיל שלי',
  },
  french: {
    closeDialogBtn: 'Fermer',
    closeCapitals: 'Fermer',
    errorMessageUnreachable:
      'Nous n’arrivons pas à joindre le serveur. Vérifiez votre connexion et réessayez dans un instant.',
    errorMessageMissingCode:
      'Cette partie de la page n’a pas pu être chargée. Terminez ce que vous écrivez, puis rechargez la page.',
    reloadPage: 'Recharger',
    confirmDiscardChanges: 'Partir sans enregistrer ?',
    confirmDiscardChangesMessage: 'Ce que vous avez modifié sur cette page sera perdu.',
    aboutToLeave: 'Vous allez quitter la page',
    leavePage: 'Quitter la page',
    stayOnPage: 'Rester ici',
    discard: 'Abandonner les modifications',
    badges_GreatJob: 'Bravo !',
    badges_EarnedBadgesDialogSubTitle: 'Vous avez gagné un nouveau badge',
    badges_EarnedBadgesDialogDescription: 'Il figure désormais sur votre profil, visible de toute la communauté.',
    badges_EarnedBadgesDialogButton: 'Voir mon profil',
  },
};
