import type { Texts } from '../../server/feature.ts';

/** Choosing rows, and finding the way on a map. */
export const texts: Texts = {
  english: {
    chosenRows: 'Chosen rows',
    numberChosen: '#param0 selected',
    chooseAllRows: 'Select all #param0',
    chooseRowsOfPage: 'Select all rows shown',
    clearChoice: 'Clear',
    listOfPlaces: 'List of places',
    mapNotShown: 'The map cannot be shown',
    mapNotShownText: 'It did not answer, or your browser holds it back.',
    placesHere: '#param0 here',
    zoomIn: 'Closer',
    zoomOut: 'Further away',
  },
  hebrew: {
    chosenRows: 'השורות שנבחרו',
    numberChosen: '#param0 נבחרו',
    chooseAllRows: 'בחירת כל #param0',
    chooseRowsOfPage: 'בחירת כל השורות המוצגות',
    clearChoice: 'ניקוי',
    listOfPlaces: 'רשימת המקומות',
    mapNotShown: 'לא ניתן להציג את המפה',
    mapNotShownText: 'היא לא הגיבה, או שהדפדפן חוסם אותה.',
    placesHere: '#param0 כאן',
    zoomIn: 'התקרבות',
    zoomOut: 'התרחקות',
  },
  french: {
    chosenRows: 'Lignes choisies',
    numberChosen: '#param0 sélectionnés',
    chooseAllRows: 'Tout sélectionner ( #param0 )',
    chooseRowsOfPage: 'Sélectionner toutes les lignes affichées',
    clearChoice: 'Effacer',
    listOfPlaces: 'Liste des lieux',
    mapNotShown: 'La carte ne peut pas s’afficher',
    mapNotShownText: 'Elle n’a pas répondu, ou votre navigateur la bloque.',
    placesHere: '#param0 ici',
    zoomIn: 'Rapprocher',
    zoomOut: 'Éloigner',
  },
};
