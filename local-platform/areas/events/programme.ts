import { EventRsvpType } from '../../../src/events/model/event-rsvp-type.ts';
import { settings } from '../../server/settings.ts';

/** An event as the people who planned it would tell it; `events.ts` makes the rest. */
export interface Plan {
  name: string;
  /** From today; below 0 it is over. */
  days: number;
  /** Start and length in hours; without them the event has no times. */
  at?: [hour: number, hours: number];
  city: string;
  venue: string;
  scene: string;
  teaser: string;
  text: string;
  by: number;
  /** How many want to come. */
  guests: number;
  limit?: number;
  rsvpType?: EventRsvpType;
  externalUrl?: string;
  groupIds?: number[];
  /** It can also be followed on video. */
  isOnline?: boolean;
  /** Members known by name who have a place, wait for one or were asked to come. */
  going?: number[];
  waiting?: number[];
  invited?: number[];
  /** Days since it was posted. */
  posted: number;
}

export const programme: readonly Plan[] = [
  {
    name: 'Lantern Supper in the Great Hall',
    days: 9,
    at: [19, 4],
    city: 'Larkmoor',
    venue: 'Great Hall, Larkmoor College',
    scene: 'supper',
    teaser: 'One long table, two hundred candles and the choir on the gallery.',
    text: 'Soup, pie and far too much pudding. The choir sings at nine. Bring a lantern if you have one; we have forty to lend.',
    by: 2,
    guests: 86,
    limit: 120,
    invited: [1],
    posted: 0,
  },
  {
    name: 'Career change after forty: an honest evening with four people who did it',
    days: 17,
    at: [18.5, 2],
    city: 'Manchester',
    venue: 'The Warm Room, Manchester',
    scene: 'stage',
    teaser: 'A baker, a river keeper, a solicitor and a stage manager tell what it cost and what they would do again.',
    text: 'Forty minutes of stories, then questions. There will be tissues, spreadsheets and cake.',
    by: 6,
    guests: 40,
    limit: 40,
    isOnline: true,
    groupIds: [13],
    posted: 1,
  },
  {
    name: 'Ridge walk and picnic',
    days: 26,
    at: [9, 7],
    city: 'Holmwick',
    venue: 'Station car park, Holmwick',
    scene: 'ridge',
    teaser: 'Eleven kilometres, one steep bit, dogs welcome.',
    text: 'We leave at nine whatever the weather. Sandwiches are shared, opinions about the route are not.',
    by: 7,
    guests: 23,
    groupIds: [19],
    going: [1],
    posted: 3,
  },
  {
    name: 'Summer regatta',
    days: 33,
    city: 'Larkmoor',
    venue: 'Boathouse, Larkmoor lake',
    scene: 'lake',
    teaser: 'Twenty-two boats, six decades of blazers.',
    text: 'First race at ten, last excuse at five. Spectators need no ticket, crews register with the committee.',
    by: 4,
    guests: 0,
    rsvpType: EventRsvpType.External,
    externalUrl: 'https://regatta.larkmoor.example/crews',
    groupIds: [5],
    posted: 5,
  },
  {
    name: 'Mock interviews for first jobs',
    days: 5,
    at: [17, 1.5],
    city: 'London',
    venue: 'Kestrel & Vane, London',
    scene: 'desk',
    teaser: 'Ten places, ten interviewers, no trick questions.',
    text: 'Bring a CV and one story that you like to tell. You leave with written notes.',
    by: 9,
    guests: 14,
    limit: 10,
    waiting: [1],
    groupIds: [12],
    posted: 6,
  },
  {
    name: 'ערב קריאה בתל אביב',
    days: 12,
    at: [20, 2],
    city: 'Tel Aviv',
    venue: 'בית הקפה ליד הנמל, תל אביב',
    scene: 'books',
    teaser: 'שלושה ספרים, קנקן תה אחד ומי שבא.',
    text: 'כל אחד קורא עמוד אחד בקול. אפשר גם רק להקשיב.',
    by: 10,
    guests: 11,
    limit: 25,
    posted: 8,
  },
  {
    name: 'Bridges that hum: a talk with the acoustics lab',
    days: 21,
    at: [18, 1.5],
    city: 'Bengaluru',
    venue: 'Copperleaf Systems, Bengaluru',
    scene: 'college',
    teaser: 'Why some bridges sing in the wind, with live examples on a cello.',
    text: `Registration is at the end of this page: <iframe src="${settings.url.replace(/^\w+:/, '')}/outside/forms/hum" width="100%" height="300"></iframe>`,
    by: 5,
    guests: 0,
    rsvpType: EventRsvpType.EmbeddedInDescription,
    groupIds: [11],
    posted: 11,
  },
  {
    name: 'Choir rehearsal weekend',
    days: 40,
    at: [10, 30],
    city: 'Larkmoor',
    venue: 'Chapel, Larkmoor College',
    scene: 'choir',
    teaser: 'Two days, one mass, tenors are fed for free.',
    text: 'Beds in the old dormitory, earplugs at the door.',
    by: 1,
    guests: 31,
    limit: 60,
    groupIds: [17],
    posted: 14,
  },
  {
    name: 'Open evening of the volunteers',
    days: 14,
    at: [18, 2],
    city: 'Larkmoor',
    venue: 'Reading room, Larkmoor',
    scene: 'meadow',
    teaser: 'Meet the initiatives, take home a task or just a biscuit.',
    text: 'Every initiative has a table, five minutes and a very short list of what it needs.',
    by: 2,
    guests: 18,
    groupIds: [1],
    posted: 9,
  },
  {
    name: 'Founders’ dinner',
    days: -12,
    at: [19, 4],
    city: 'Larkmoor',
    venue: 'Great Hall, Larkmoor College',
    scene: 'dusk',
    teaser: 'Speeches under three minutes, by order of the kitchen.',
    text: 'Thank you to everybody who came, and to the one who brought back the spoon from 1994.',
    by: 2,
    guests: 112,
    going: [1],
    posted: 70,
  },
  {
    name: 'Slow cycling to the sea',
    days: -26,
    at: [8, 10],
    city: 'Bristol',
    venue: 'Harbourside, Bristol',
    scene: 'meadow',
    teaser: 'We arrived. Eventually.',
    text: 'Sixty kilometres, four cafés, no punctures worth mentioning.',
    by: 8,
    guests: 17,
    groupIds: [20],
    posted: 60,
  },
  {
    name: 'Careers fair',
    days: -45,
    city: 'Manchester',
    venue: 'Town hall, Manchester',
    scene: 'city',
    teaser: 'Thirty employers and one very patient photographer.',
    text: 'Slides and contact sheets are in the resources.',
    by: 6,
    guests: 140,
    posted: 100,
  },
];
