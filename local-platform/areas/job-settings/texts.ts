import type { Texts } from '../../server/feature.ts';

/** What administrators decide about jobs. */
export const texts: Texts = {
  english: {
    addJobTypes: 'Kinds of jobs',
    jobType: 'Kind of job',
    jobTypeDeleted: 'The kind of job was deleted',
    jobTypesOrderChanged: 'The new order was saved',
    displayJobWidgetOnTheFeedPage: 'Show jobs beside the feed',
    displayExternalJobWidgetOnTheFeedPage: 'Show a banner beside the job board',
    externalJobWidgetTitle: 'Banner',
    bannerImageWillResize: 'The picture is shown at #size#.',
    bannerTitle: 'Heading',
  },
  hebrew: {
    addJobTypes: 'סוגי משרות',
    jobType: 'סוג משרה',
    jobTypeDeleted: 'סוג המשרה נמחק',
    jobTypesOrderChanged: 'הסדר החדש נשמר',
    displayJobWidgetOnTheFeedPage: 'הצגת משרות לצד הפיד',
    displayExternalJobWidgetOnTheFeedPage: 'הצגת באנר לצד לוח המשרות',
    externalJobWidgetTitle: 'באנר',
    bannerImageWillResize: 'התמונה תוצג בגודל #size#.',
    bannerTitle: 'כותרת',
  },
  french: {
    addJobTypes: 'Types d’emploi',
    jobType: 'Type d’emploi',
    jobTypeDeleted: 'Le type d’emploi a été supprimé',
    jobTypesOrderChanged: 'Le nouvel ordre est enregistré',
    displayJobWidgetOnTheFeedPage: 'Afficher des offres à côté du fil',
    displayExternalJobWidgetOnTheFeedPage: 'Afficher une bannière à côté des offres',
    externalJobWidgetTitle: 'Bannière',
    bannerImageWillResize: 'L’image s’affiche en #size#.',
    bannerTitle: 'Titre',
  },
};
