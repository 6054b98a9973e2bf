/*
 * Turns a title, an introduction and questions into a design for the newsletter designer, and
 * reads the questions back out of such a design. drawSurvey returns the rendered HTML together
 * with the design as JSON; questionsOf takes that JSON later. Both sides meet in the field names,
 * field1 and upwards, under which answers are stored too.
 */
import '../../outside/designer/designer.ts';

/** A question with the answers to choose from; without any, members write what they like. */
export type Question = readonly [label: string, ...options: string[]];

/**
 * The import above is there for its side effect: it has to run before this line reads designHtml
 * from the global object. The cast only informs the type checker.
 */
const { designHtml } = globalThis as typeof globalThis & { designHtml: (design: object) => string };

const SPARE_QUESTIONS = 8;

const module = (kind: string, descriptor: object) => ({ type: `mailup-bee-newsletter-modules-${kind}`, descriptor });

const borders = (border: string): object =>
  Object.fromEntries(['top', 'right', 'bottom', 'left'].map((side) => [`border-${side}`, border]));

const look = {
  labels: { color: '#2b2622', 'font-weight': '700', 'line-height': '200%' },
  fields: { ...borders('1px solid #8a8178'), 'border-radius': '10px', padding: '8px 12px', font: 'inherit' },
  buttons: {
    ...borders('0'),
    'background-color': '#0050a0',
    'border-radius': '10px',
    color: '#ffffff',
    font: 'inherit',
    padding: '10px 24px',
  },
};

/** A survey as the designer would have left it. */
export function drawSurvey(title: string, introduction: string, questions: readonly Question[]) {
  // Spare questions come after the real ones and are numbered on from them. Two questions become
  // field1 and field2, and field3 to field10 are spare, marked as removed from the layout.
  const fields = [
    ...questions.map(([label, ...options]) => ({
      type: options.length ? 'radio' : 'textarea',
      label,
      options: options.map((option) => ({ type: 'option', label: option, value: option })),
      removeFromLayout: false,
      attributes: options.length ? {} : { rows: 4 },
    })),
    ...Array.from({ length: SPARE_QUESTIONS }, () => ({ type: 'text', label: 'Question', removeFromLayout: true })),
  ].map((field, index) => [`field${index + 1}`, field] as const);
  const submit = { type: 'submit', label: ' ', removeFromLayout: false, attributes: { value: 'Send my answers' } };
  // The layout has a row for each field, spare ones included, and submit comes last. With two
  // questions that makes eleven rows.
  const structure = {
    fields: { ...Object.fromEntries(fields), submit },
    layout: [...fields.map(([name]) => [name]), ['submit']],
  };
  const modules = [
    module('heading', { heading: { title: 'h1', text: title, style: { 'font-size': '26px', 'line-height': '130%' } } }),
    module('text', { text: { html: `<p>${introduction}</p>`, style: { 'line-height': '150%' } } }),
    module('form', { form: { attributes: {}, structure, style: look } }),
  ];
  const design = {
    page: {
      title,
      body: {
        container: { style: { 'background-color': '#ffffff' } },
        content: { style: { color: '#2b2622', 'font-family': 'Roboto, system-ui, sans-serif', padding: '16px' } },
        webFonts: [],
      },
      rows: [
        {
          type: 'one-column-empty',
          columns: [{ 'grid-columns': 12, modules, style: {} }],
          container: { style: {} },
          content: { style: {} },
        },
      ],
    },
  };
  // Both results come from the same object, so the page and the stored design agree.
  return { title, htmlContent: designHtml(design), metaData: JSON.stringify(design) };
}

/**
 * Describes just the parts that questionsOf reads. The parsed JSON is cast to it, not checked
 * against it.
 */
interface DesignedForm {
  page: {
    rows: {
      columns: {
        modules: {
          descriptor: {
            form?: {
              structure: { layout: string[][]; fields: Record<string, { label: string; removeFromLayout?: boolean }> };
            };
          };
        }[];
      }[];
    }[];
  };
}

/** What is asked, by the names of the fields. */
export function questionsOf(metaData: string): Map<string, string> {
  const { page } = JSON.parse(metaData) as DesignedForm;
  // Modules without a form, such as headings, yield an empty list and vanish in the flattening.
  const forms = page.rows
    .flatMap(({ columns }) => columns)
    .flatMap(({ modules }) => modules)
    .flatMap(({ descriptor }) => descriptor.form?.structure ?? []);
  // The order of the questions follows the layout, not the order of the fields. Names without a
  // field are skipped, as are removed fields and the button: of the eleven rows above, field1 and
  // field2 remain.
  return new Map(
    forms.flatMap(({ layout, fields }) =>
      layout
        .flat()
        .filter((name) => name !== 'submit' && fields[name] && !fields[name].removeFromLayout)
        .map((name) => [name, fields[name]!.label] as const),
    ),
  );
}
