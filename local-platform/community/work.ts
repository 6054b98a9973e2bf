/*
 * Builds fixed sample data about working life once, when the module loads, and exports it as
 * read-only lists. Two hand-written sources feed it: the career entries and a text table of
 * companies. The industry text ties them together, so a company finds its job titles and faculties
 * only if its industry is spelled exactly as in a career entry. The flat lists of industries, job
 * functions and faculties are derived from the careers, so a new career entry reaches them by
 * itself.
 */
import { domainOf } from './domain.ts';

/**
 * The fields name, industry and city come straight from a row of the company table; website is
 * derived from the name.
 */
export interface Workplace {
  name: string;
  industry: string;
  city: string;
  website: string;
}

/**
 * One trade with the values that fit together in it, so that a title, a job function and a faculty
 * taken from the same entry match.
 */
interface Career {
  industry: string;
  jobFunctions: string[];
  titles: string[];
  /** Subjects that people of this trade studied. */
  faculties: string[];
}

/**
 * Splits each list at a comma followed by a space, so "Engineering, Project management" gives two
 * functions. An item must not contain that pair itself, and a comma without the space would leave
 * two items joined as one.
 */
const career = (industry: string, jobFunctions: string, titles: string, faculties: string): Career => ({
  industry,
  jobFunctions: jobFunctions.split(', '),
  titles: titles.split(', '),
  faculties: faculties.split(', '),
});

/**
 * The order here is also the order of the exported industries. Values may recur between entries,
 * such as "Biology", which stands under three trades; the derived lists below merge them.
 */
export const careers: readonly Career[] = [
  career(
    'Engineering',
    'Engineering, Project management',
    'Structural engineer, Bridge inspector, Site engineer, Head of tunnelling, Acoustic engineer, Hydraulic engineer',
    'Civil Engineering, Mechanical Engineering, Acoustics',
  ),
  career(
    'Software and data',
    'Engineering, Product, Research',
    'Software engineer, Data scientist, Head of product, Product designer, Platform lead, Accessibility specialist',
    'Computer Science, Mathematics, Design',
  ),
  career(
    'Health',
    'Medicine and care, Research',
    'General practitioner, Paediatric nurse, Physiotherapist, Hospital pharmacist, Public health analyst, Speech therapist',
    'Medicine, Nursing, Biology',
  ),
  career(
    'Education',
    'Teaching, Management',
    'Physics teacher, Head of sixth form, Lecturer in history, Primary school teacher, Education researcher, School librarian',
    'Physics, History, Education',
  ),
  career(
    'Culture and heritage',
    'Research, Communication',
    'Archivist, Museum curator, Stage manager, Conservator, Editor, Festival producer',
    'History, Literature, Music',
  ),
  career(
    'Finance',
    'Finance, Management',
    'Financial analyst, Auditor, Portfolio manager, Treasurer, Risk analyst, Pension adviser',
    'Economics, Mathematics',
  ),
  career(
    'Law and policy',
    'Law, Communication',
    'Solicitor, Policy adviser, Mediator, Human rights lawyer, Legal counsel, Parliamentary researcher',
    'Law, Politics',
  ),
  career(
    'Food and farming',
    'Operations, Sales',
    'Baker, Orchard manager, Head chef, Cheese maker, Agronomist, Food buyer',
    'Biology, Economics',
  ),
  career(
    'Environment and energy',
    'Engineering, Research',
    'Ecologist, Wind farm planner, River keeper, Climate researcher, Energy adviser, Forester',
    'Environmental Science, Biology, Physics',
  ),
  career(
    'Media and design',
    'Design, Communication',
    'Graphic designer, Radio producer, Illustrator, Documentary maker, Copywriter, Photographer',
    'Design, Literature',
  ),
  career(
    'Charity and community',
    'Fundraising, Management',
    'Fundraiser, Volunteer coordinator, Youth worker, Programme manager, Community organiser, Director',
    'Politics, Education, Theology',
  ),
  career(
    'Travel and transport',
    'Operations, Sales',
    'Timetable planner, Ship’s officer, Bicycle maker, Tour guide, Airport planner, Station manager',
    'Geography, Mechanical Engineering',
  ),
];

/**
 * One company a line, as name|industry|city. The parts are not trimmed, so blanks around a bar
 * would end up in the values and break comparisons with an industry.
 */
const companyTable = `
Fenwright & Sons|Engineering|Holmwick
Northern Metro|Engineering|Manchester
Hallward Studios|Engineering|London
Bracken Bridge Works|Engineering|Larkmoor
Aldermere Tunnels|Engineering|Oslo
Tidewater Maps|Software and data|Bristol
Quillpost|Software and data|Berlin
Lanternfish Data|Software and data|San Francisco
Copperleaf Systems|Software and data|Bengaluru
Plainword Accessibility|Software and data|Dublin
St Audrey’s Hospital|Health|London
Harbour Street Practice|Health|Sydney
Greenlane Clinics|Health|Lagos
Moorside Physiotherapy|Health|Larkmoor
Larkmoor College|Education|Larkmoor
Hillcrest Academy|Education|Manchester
Escola do Farol|Education|Lisbon
Riverbank School|Education|Toronto
Vallmark Libraries|Culture and heritage|Copenhagen
Museum of Small Boats|Culture and heritage|Edinburgh
The Paper Theatre|Culture and heritage|Paris
Old Dispensary Press|Culture and heritage|New York
Kestrel & Vane|Finance|London
Oakshott Mutual|Finance|Zurich
Banyan Street Savings|Finance|Singapore
Pemberley Chambers|Law and policy|London
Northlight Policy Lab|Law and policy|Brussels
Mwangi & Partners|Law and policy|Nairobi
Windfall Orchards|Food and farming|Larkmoor
The Second Loaf|Food and farming|Boston
Casa Arriagada|Food and farming|Santiago
Saltmarsh Energy|Environment and energy|Hamburg
Riverkeepers Trust|Environment and energy|Holmwick
Tall Grass Ecology|Environment and energy|Melbourne
Inkwell Radio|Media and design|Dublin
Paper Kite Studio|Media and design|Tokyo
Blue Door Pictures|Media and design|Mumbai
The Warm Room|Charity and community|Manchester
Open Gate Refuge|Charity and community|Athens
Reading Aloud|Charity and community|Johannesburg
Slow Bicycle Company|Travel and transport|Kraków
Narrow Gauge Holidays|Travel and transport|Vienna
Lighthouse Ferries|Travel and transport|Auckland`;

/**
 * The template text starts with a line break. Without trim() the first row would be empty and
 * yield a workplace without industry or city; a blank line between two rows would still do that.
 */
export const workplaces: readonly Workplace[] = companyTable
  .trim()
  .split('\n')
  .map((line) => {
    // The cast only informs the type checker. A row with a missing part gives undefined at run
    // time.
    const [name, industry, city] = line.split('|') as [string, string, string];
    // The ending .example is reserved for samples, so these addresses belong to no real site.
    return { name, industry, city, website: `https://www.${domainOf(name)}.example` };
  });

/**
 * Needs no merging, since each career entry has an industry of its own.
 */
export const industries: readonly string[] = careers.map(({ industry }) => industry);
/**
 * "Engineering" stands in three entries, for example, and comes out once.
 */
export const jobFunctions: readonly string[] = unique(careers.flatMap((entry) => entry.jobFunctions));
export const faculties: readonly string[] = unique(careers.flatMap((entry) => entry.faculties));
export const degrees: readonly string[] = ['BA', 'BSc', 'BEng', 'MA', 'MSc', 'MEng', 'PhD', 'Postgraduate certificate'];
export const interests: readonly string[] =
  'Rowing, Choir, Hiking, Theatre, Chess, Photography, Baking, Cycling, Debating, Gardening, Languages, Astronomy'.split(
    ', ',
  );

/**
 * A function declaration, so the constants above can call it while the module is still loading.
 * The sort works on the new array made from the set and leaves the argument as it was; capitals
 * come before small letters.
 */
function unique(list: string[]): string[] {
  return [...new Set(list)].sort();
}
