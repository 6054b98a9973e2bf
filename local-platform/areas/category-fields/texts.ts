import type { Texts } from '../../server/feature.ts';

/** The fields of a profile, as administrators arrange them. */
export const texts: Texts = {
  english: {
    categoryFieldsMajorFields: 'Degrees',
    categoryFieldsEducationFields: 'Further education',
    categoryFieldsOtherFields: 'Interests',
    categoryFieldsQuestionFields: 'Questions',
    categoryFieldsProfessionalFields: 'Work',
    categoryFieldsPersonalFields: 'About you',
    categoryFieldsTableHeaderQuestion: 'Question',
    categoryFieldsTableHeaderUserType: 'affiliations',
    categoryFieldsFormLabelFieldName: 'Name of the field',
  },
  hebrew: {
    categoryFieldsMajorFields: 'תארים',
    categoryFieldsEducationFields: 'לימודים נוספים',
    categoryFieldsOtherFields: 'תחומי עניין',
    categoryFieldsQuestionFields: 'שאלות',
    categoryFieldsProfessionalFields: 'עבודה',
    categoryFieldsPersonalFields: 'פרטים אישיים',
    categoryFieldsTableHeaderQuestion: 'שאלה',
    categoryFieldsTableHeaderUserType: 'שיוכים',
    categoryFieldsFormLabelFieldName: 'שם השדה',
  },
  french: {
    categoryFieldsMajorFields: 'Diplômes',
    categoryFieldsEducationFields: 'Autres études',
    categoryFieldsOtherFields: 'Centres d’intérêt',
    categoryFieldsProfessionalFields: 'Travail',
    categoryFieldsPersonalFields: 'Vous',
    categoryFieldsTableHeaderUserType: 'liens avec l’école',
    categoryFieldsFormLabelFieldName: 'Nom du champ',
  },
};
