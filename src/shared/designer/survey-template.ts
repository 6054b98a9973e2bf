/*
 * Turns a colour palette into the design data with which a survey starts. The palette becomes form
 * styles, the styles and the survey's questions become one form module, and that form stands below
 * a heading, an introduction and an image in a single row, which is given ids and wrapped into a
 * template.
 */
import { form, heading, image, row, sentence, template, withIds } from './design-parts';
import type { Design } from './designer-client';
import { surveyForm, surveyFormStyle, type ColorPalette } from './survey-form';

/** The design with which a survey starts. */
export function surveyTemplate(cdnUrl: string, palette: ColorPalette): Design {
  const { labelsOptions, fieldsOptions, buttonsOptions } = surveyFormStyle(palette);
  // The spreads come first, so the entries written here win over those of the same name from the
  // form style.
  const style = {
    labels: { ...labelsOptions, 'letter-spacing': '0', 'min-width': '0' },
    // Only the configuration knows a height.
    fields: { ...fieldsOptions, rowHeight: undefined },
    buttons: buttonsOptions,
  };
  const modules = [
    heading('The title of your mentoring programme survey'),
    sentence(
      'Thank your participants for their time, tell them how long the survey takes and what happens with their ' +
        'answers. Then change the questions below to suit your programme.',
      14,
    ),
    image(`${cdnUrl}/global/bee-template-image-surveys.jpg`, [1355, 730], '500px', '15px'),
    form(surveyForm(), style),
  ];
  return template(
    withIds([row('one-column-empty', [[12, modules]], { rowReverseColStackOnMobile: false })], '50a7e700'),
    {
      title: 'Template Base',
      description: 'survey',
      version: '0.0.1',
      // Misspelt in the designer's own format.
      type: 'mailup-bee-page-proprerties',
      font: "Arial, 'Helvetica Neue', Helvetica, sans-serif",
    },
  );
}
