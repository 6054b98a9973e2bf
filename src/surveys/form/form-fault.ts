/**
 * Why members could not fill in a survey, as a translation key: without a form there is no page, and what a second one
 * holds would be lost.
 */
export function formFault(page: string, design: string): string | null {
  if (!/<form\b/i.test(page)) {
    return 'surveys_NoForm';
  }
  return design.split('"form":{').length > 2 ? 'Surveys_MultipleFormsErrorDescription' : null;
}
