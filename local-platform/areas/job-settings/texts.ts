import type { Texts } from '../../server/feature.ts';

/** What administrators decide about jobs. */
export const texts: Texts = {
  english: {
    addJobTypes: 'Kinds of jobs',
    jobType: 'Kind of job',
    displayJobWidgetOnTheFeedPage: 'Show jobs beside the feed',
    displayExternalJobWidgetOnTheFeedPage: 'Show a banner beside the job board',
    externalJobWidgetTitle: 'Banner',
    bannerImageWillResize: 'The picture is shown at #size#.',
  },
  hebrew: {
    addJobTypes: 'סוגי משרות',
    jobType: 'סוג משרה',
    displayJobWidgetOnTheFeedPage: 'הצגת משרות לצד הפיד',
    displayExternalJobWidgetOnTheFeedPage: 'הצגת באנר לצד לוח המשרות',
    externalJobWidgetTitle: 'באנר',
    bannerImageWillResize: 'התמונה תוצג בגודל #size#.',
  },
  french: {
    addJobTypes: 'Types d’emploi',
    jobType: 'Type d’emploi',
    displayJobWidgetOnTheFeedPage: 'Afficher des offres à côté du fil',
    displayExternalJobWidgetOnTheFeedPage: 'Afficher une bannière à côté des offres',
    externalJobWidgetTitle: 'Bannière',
    bannerImageWillResize: 'L’image s’affiche en #size#.',
  },
};
