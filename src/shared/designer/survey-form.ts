import { padding } from './design-parts';
import type { Design } from './designer-client';

/** Colours of the page in which a survey is built. */
export interface ColorPalette {
  labelColor: string;
  fieldColor: string;
  primaryColor: string;
}

const option = (label: string, value = label): Design => ({ label, type: 'option', value });
const ratings = Array.from({ length: 10 }, (_, index) => option(String(10 - index)));

const radio = (label: string, ...options: Design[]): Design => ({
  type: 'radio',
  label,
  options,
  removeFromLayout: false,
  attributes: {},
});
const textarea = (label: string): Design => ({
  type: 'textarea',
  label,
  removeFromLayout: false,
  attributes: { rows: 5 },
});

/** The questions of a new survey, and room for more. */
export function surveyForm(): Design {
  const questions: Design[] = [
    { type: 'select', label: 'How would you rate the way in which you were matched?', options: ratings },
    radio('Would you recommend the mentoring programme to others?', option('Yes', 'yes'), option('No', 'no')),
    textarea('If not, what are your reasons?'),
    {
      type: 'select',
      label: 'How would you rate your mentoring experience?',
      options: ratings,
      removeFromLayout: false,
      attributes: {},
    },
    textarea('What feedback would you like to give to your mentor?'),
    radio(
      'Would you have liked to meet more or less often?',
      option('More', 'more'),
      option('Less', 'less'),
      option('No change', 'no change'),
    ),
    textarea('What is the most important advice that you take away from the programme?'),
    textarea('Is there anything else that you would like to share?'),
  ];
  const spare = Array.from({ length: 17 }, () => ({ type: 'text', label: 'question', removeFromLayout: true }));
  const fields = [...questions, ...spare].map((field, index) => [`field${index + 1}`, field] as const);
  const submit = { type: 'submit', label: ' ', removeFromLayout: false, attributes: { value: 'SUBMIT' } };
  return {
    title: 'Survey',
    description: 'survey',
    fields: { ...Object.fromEntries(fields), submit },
    layout: [...fields.map(([name]) => [name]), ['submit']],
  };
}

const borders = (border: string): Design =>
  Object.fromEntries(['top', 'right', 'bottom', 'left'].map((side) => [`border-${side}`, border]));

/** How the form of a survey looks, in the names of the designer's configuration. */
export function surveyFormStyle({ labelColor, fieldColor, primaryColor }: ColorPalette) {
  return {
    labelsOptions: {
      color: labelColor,
      'line-height': '200%',
      'font-weight': '',
      'font-style': '',
      'text-align': 'left',
      'label-position': 'top',
    },
    fieldsOptions: {
      color: '#000000',
      'background-color': '#ffffff',
      'outline-color': '#3AAEE0',
      ...borders(`1px solid ${fieldColor}`),
      ...padding('5px', '16px'),
      'border-radius': '20px',
      rowHeight: '10',
    },
    buttonsOptions: {
      'background-color': primaryColor,
      ...borders('0px solid transparent'),
      'border-radius': '20px',
      color: '#ffffff',
      'font-style': '',
      'font-weight': '',
      'letter-spacing': '0',
      'line-height': '200%',
      'max-width': '100%',
      outer: { flexGrow: 1, display: 'block', 'padding-top': '20px' },
      ...padding('5px', '25px'),
      'text-align': 'center',
      width: 'auto',
    },
  };
}
