/** Members can fill in a page with one form: what another one holds would be lost, and without any there is no page. */
export const hasOneForm = (page: string, design: string): boolean =>
  /<form\b/i.test(page) && design.split('"form":{').length <= 2;
