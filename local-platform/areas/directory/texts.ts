import type { Texts } from '../../server/feature.ts';

export const texts: Texts = {
  english: {
    alphabetically: 'By name',
    directoryMapLimitMessage:
      'The map shows #markersLimit# places at most, for #totalCount# members. Move closer, or filter, to see the others.',
    filterBy: 'Filter',
    fromTheSchoolDirectory: 'From the files of #school#',
    getInvolved: 'Willing to help',
    invite: 'Invite',
    list: 'List',
    map: 'Map',
    mentors: 'Mentors',
    messageFrom: 'Message from #User',
    myClass: 'My class',
    myIndustry: 'My industry',
    myLocation: 'My location',
    otherEducation: 'Further education',
    prepopUserSendExplanationText:
      'This person has not joined yet. Your message goes out as an e-mail, with your name on it.',
    prepopulatedUserMessage: `Hello #firstname#,

I found you in the files of #schoolname#. Would you like to join us in the #sitename#? Many of us are there already.

#displayname#`,
    recentlyOnline: 'Recently online',
    registeredUsers: 'people',
    SchoolNameForDirectoryFilter: '---',
    WhoIsMissing: 'Who is missing?',
    workExperience: 'Work experience',
  },
  hebrew: {
    alphabetically: 'לפי שם',
    directoryMapLimitMessage:
      'המפה מציגה עד #markersLimit# מקומות, עבור #totalCount# חברים. התקרבו או סננו כדי לראות את השאר.',
    filterBy: 'סינון',
    fromTheSchoolDirectory: 'מהרשומות של #school#',
    getInvolved: 'מוכנים לעזור',
    invite: 'הזמנה',
    list: 'רשימה',
    map: 'מפה',
    mentors: 'חונכים',
    messageFrom: 'הודעה מאת #User',
    myClass: 'המחזור שלי',
    myIndustry: 'הענף שלי',
    myLocation: 'האזור שלי',
    otherEducation: 'לימודים נוספים',
    prepopUserSendExplanationText: 'האדם הזה עדיין לא הצטרף. ההודעה שלכם תישלח בדוא״ל, בשמכם.',
    prepopulatedUserMessage: `שלום #firstname#,

מצאתי אותך ברשומות של #schoolname#. רוצה להצטרף אלינו ב־#sitename#? רבים מאיתנו כבר שם.

#displayname#`,
    recentlyOnline: 'היו מחוברים לאחרונה',
    registeredUsers: 'אנשים',
    SchoolNameForDirectoryFilter: '---',
    WhoIsMissing: 'מי חסר?',
    workExperience: 'ניסיון תעסוקתי',
  },
  french: {
    alphabetically: 'Par nom',
    directoryMapLimitMessage:
      'La carte montre au plus #markersLimit# lieux, pour #totalCount# membres. Zoomez ou filtrez pour voir les autres.',
    filterBy: 'Filtrer',
    fromTheSchoolDirectory: 'Des fichiers de #school#',
    getInvolved: 'Prêts à aider',
    invite: 'Inviter',
    list: 'Liste',
    map: 'Carte',
    mentors: 'Mentors\u00a0',
    messageFrom: 'Message de #User',
    myClass: 'Ma promotion',
    myIndustry: 'Mon secteur',
    myLocation: 'Ma région',
    otherEducation: 'Autres études',
    prepopUserSendExplanationText:
      'Cette personne ne s’est pas encore inscrite. Votre message part par e-mail, à votre nom.',
    prepopulatedUserMessage: `Bonjour #firstname#,

Je vous ai trouvé dans les fichiers de #schoolname#. Voulez-vous nous rejoindre sur #sitename#\u00a0? Beaucoup d’entre nous y sont déjà.

#displayname#`,
    recentlyOnline: 'En ligne récemment',
    registeredUsers: 'personnes',
    SchoolNameForDirectoryFilter: '---',
    WhoIsMissing: 'Qui manque ?',
    workExperience: 'Expérience professionnelle',
  },
};
