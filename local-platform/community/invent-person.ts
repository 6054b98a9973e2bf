/*
 * Turns an id into a complete member: the id seeds one random generator, and name, age, work,
 * studies and the rest are drawn from it in turn. People listed by hand take the first ids and
 * keep their own details, with draws filling what they leave open. Each draw shifts the ones after
 * it, so adding, dropping or moving one alters the later details of the people it touches. Years
 * and joining dates are counted back from today, so they move with the calendar.
 */
import { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';
import { settings } from '../server/settings.ts';
import { domainOf } from './domain.ts';
import { fillIn, type Sketch } from './fill-in.ts';
import { namedPeople } from './named-people.ts';
import { origins, type Origin } from './origins.ts';
import type { Person } from './person.ts';
import { inventFace } from './pictures/face.ts';
import { type Place, placeOf } from './places.ts';
import { Random } from './random.ts';
import { ago } from './time.ts';
import { careers, degrees, interests, workplaces } from './work.ts';

const PASSWORD = 'larkmoor';

/**
 * Each origin appears as often as its weight, so an even pick from the wheel is a weighted one:
 * weight 3 comes up three times as often as weight 1.
 */
const originWheel = origins.flatMap((origin) => Array.from({ length: origin.weight }, () => origin));

/** How many digits follow the country's code, where there are not nine. */
const phoneDigits: Record<string, number> = {
  ...Object.fromEntries(['45', '47', '65', '852', '961'].map((code) => [code, 8])),
  ...Object.fromEntries(['1', '30', '52', '54', '55', '57', '90', '91', '98', '234'].map((code) => [code, 10])),
};

/** The same person for the same id at every start. */
export function inventPerson(id: number): Person {
  const random = new Random(`person ${id}`);
  // Ids start at 1, the array at 0. Past the end of the list this is undefined, and everything is
  // invented.
  const named = namedPeople[id - 1];
  const origin = random.pick(originWheel);
  const woman = random.chance(0.52);
  const firstName = named?.firstName ?? random.pick(woman ? origin.women : origin.men);
  const lastName = named?.lastName ?? familyName(random, origin);
  // From 20 up to 72, with the exponent leaning towards the young: a draw of 0.5 gives 41, not 46.
  const age = Math.round(20 + 52 * random.next() ** 1.3);
  const place = placeOf(named?.city ?? (random.chance(0.25) ? 'Larkmoor' : random.pick(origin.homes)));
  const career = random.pick(careers);
  const isStudent = !named && age < 23;
  // Choosing among workplaces of the career's industry keeps title and employer consistent, so
  // each career needs at least one workplace there.
  const company = random.pick(workplaces.filter(({ industry }) => industry === career.industry));
  // The year in which they turn 22. A student of 20 therefore graduates two years from now.
  const finished = new Date().getFullYear() - age + 22;
  // Properties are evaluated from top to bottom, so their order is also the order of the draws.
  // The id in invented addresses keeps namesakes apart. Homes are scattered by at most 0.06 and
  // 0.08 degrees around the town, well inside the 30 km within which findMembers looks by default.
  const sketch: Sketch = {
    id,
    firstName,
    lastName,
    maidenName: woman && age > 30 && random.chance(0.18) ? random.pick(origin.families) : '',
    pronouns: random.chance(0.6) ? (random.chance(0.05) ? 'they/them' : woman ? 'she/her' : 'he/him') : '',
    email: `${domainOf(firstName)}.${domainOf(lastName)}${named ? '' : id}@larkmoor.example`,
    password: PASSWORD,
    photoUrl: random.chance(0.87) ? `${settings.url}/pictures/people/${id}.svg` : '',
    face: inventFace(`${id}`, { skin: origin.skin, woman, age, scarf: origin.scarves }),
    approvalStatus: random.chance(0.02) ? UserApprovalStatus.Pending : UserApprovalStatus.Approved,
    isSchoolAdmin: false,
    canManageAdmins: false,
    sharedLanguageId: 1,
    userTypeIds: affiliations(random, isStudent),
    jobTitle: isStudent ? '' : random.pick(career.titles),
    company: isStudent ? '' : company.name,
    industry: career.industry,
    jobFunctions: random.sample(career.jobFunctions, random.between(1, 2)).slice(0, 1),
    city: place.city,
    location: {
      lat: round(place.lat + (random.next() - 0.5) * 0.12),
      lng: round(place.lng + (random.next() - 0.5) * 0.16),
    },
    phone: random.chance(0.7) ? phoneIn(place, random) : '',
    birthday: `${new Date().getFullYear() - age}-${pad(random.between(1, 12))}-${pad(random.between(1, 28))}`,
    studies: studies(random, career.faculties, finished),
    interests: random.sample(interests, random.between(0, 4)),
    bio: random.chance(0.5) ? biography(random, career.industry) : '',
    joined: ago(Math.floor(900 * random.next() ** 2) + 1, random.between(7, 21), random.between(0, 59)),
    loginProviders: [],
  };
  // The listed details are spread last and win over drawn ones, while the approval before them is
  // only a default. The industry is settled after that merge, because it depends on the final
  // company.
  return fillIn(
    named ? complete({ ...sketch, approvalStatus: UserApprovalStatus.Approved, maidenName: '', ...named }) : sketch,
  );
}

/** What follows from the details of a named person. */
function complete(sketch: Sketch): Sketch {
  // The drawn career may not suit a listed company, so a known workplace replaces industry and job
  // function. With an unknown company the drawn ones stay.
  const workplace = workplaces.find(({ name }) => name === sketch.company);
  const career = careers.find(({ industry }) => industry === workplace?.industry);
  return career ? { ...sketch, industry: career.industry, jobFunctions: career.jobFunctions.slice(0, 1) } : sketch;
}

function familyName(random: Random, origin: Origin): string {
  const name = random.pick(origin.families);
  return random.chance(0.06) ? `${name}-${random.pick(random.pick(originWheel).families)}` : name;
}

/**
 * Students have the single affiliation 2. Others have 1 and, each drawn independently, some of 3
 * to 6, for example [1, 4, 6].
 */
function affiliations(random: Random, isStudent: boolean): number[] {
  if (isStudent) {
    return [2];
  }
  const types = [1];
  if (random.chance(0.08)) types.push(3);
  if (random.chance(0.3)) types.push(4);
  if (random.chance(0.1)) types.push(5);
  if (random.chance(0.05)) types.push(6);
  return types;
}

/**
 * A quarter add a second degree in the same faculty three years on: 2015, then 2018. The first
 * three degrees serve as first ones, the rest as second ones.
 */
function studies(random: Random, faculties: readonly string[], finished: number): Sketch['studies'] {
  const first = { degree: random.pick(degrees.slice(0, 3)), faculty: random.pick(faculties), to: finished };
  return random.chance(0.25)
    ? [first, { degree: random.pick(degrees.slice(3)), faculty: first.faculty, to: finished + 3 }]
    : [first];
}

function biography(random: Random, industry: string): string {
  const start = random.pick([
    `I came to ${industry.toLowerCase()} by accident and stayed on purpose.`,
    `Fifteen years in ${industry.toLowerCase()}, and still learning something every week.`,
    'I like clear questions, long walks and short meetings.',
    'First of my family to study, and happy to talk about how that felt.',
    'I moved cities four times and kept the same bicycle.',
  ]);
  const end = random.pick([
    'Write to me if you want to hear how the work really is.',
    'Glad to read a CV or to listen for twenty minutes.',
    'Always looking for somebody to play duets with.',
    'Ask me about a first job abroad.',
    'On Sundays I am on a hill somewhere.',
  ]);
  return `${start} ${end}`;
}

const pad = (value: number): string => String(value).padStart(2, '0');
const round = (value: number): number => Math.round(value * 10_000) / 10_000;

/**
 * Three digits come first and the remainder never starts with a zero, so the length holds: nine
 * digits leave 100000 to 999999, eight leave 10000 to 99999.
 */
function phoneIn({ dialling }: Place, random: Random): string {
  const rest = 10 ** ((phoneDigits[dialling] ?? 9) - 3);
  return `+${dialling} ${random.between(200, 999)} ${random.between(rest / 10, rest - 1)}`;
}
