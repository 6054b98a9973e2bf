import type { Person } from '../../community/person.ts';
import type { Random } from '../../community/random.ts';

type Occasion = (person: Person, random: Random) => string;

const congratulations = [
  'Congratulations!',
  'Wonderful news. 🎉',
  'So well deserved.',
  'About time somebody noticed!',
  'Very happy for you.',
];
const offers = [
  'I have sent you a message.',
  'My sister did exactly that. Shall I ask her?',
  'Try the directory and search for the city; we found three people that way.',
  'No idea, but I am reading along.',
  'Yes! Ring me on Thursday.',
];

const comments = (random: Random, from: readonly string[]): string =>
  random
    .sample(from, random.between(0, 3))
    .map((text) => `\n> ? ${text}`)
    .join('');

/** What happens in everybody's life, told with the details of one person. */
const occasions: Occasion[] = [
  ({ jobTitle, company }, random) =>
    `\nA new chapter: from this week I am ${jobTitle.toLowerCase()} at ${company}. If you know somebody there, please tell them I am friendly.${comments(random, congratulations)}`,
  ({ city }, random) =>
    `\nAre there people from the college in ${city}? I have a long table, a short list of guests and a free Friday.${comments(random, offers)}`,
  ({ company }, random) =>
    `\nWe are looking for help at ${company}: two people, one year, a lot of questions. Details by message; the coffee is better than the chairs.${comments(random, offers)}`,
  ({ city }) => `city\nMorning in ${city}. The light does this for about four minutes.`,
  ({ interests }, random) =>
    `\nBeginner’s question about ${(interests[0] ?? 'gardening').toLowerCase()}: how long until I stop talking about it at dinner?${comments(random, ['Nine years and counting.', 'You will stop talking about dinner first.'])}`,
  ({ studies }, random) =>
    `college\nPassed the building where I spent ${studies[0]?.from ?? 2004} to ${studies[0]?.to ?? 2007} looking for a free socket. They have sockets now.${comments(random, ['Too late for us.', 'And chairs?'])}`,
  ({ industry }, random) =>
    `stage\nI was asked to explain ${industry.toLowerCase()} to thirty pupils in ten minutes. It took four. The other six were about my shoes.${comments(random, congratulations)}`,
  ({ city }, random) =>
    `\nMoving away from ${city} in spring and giving up a flat with two windows, one balcony and a neighbour who sings. Who would like it?${comments(random, offers)}`,
  (_, random) =>
    `ridge${random.chance(0.4) ? ' meadow' : ''}\nOut of reach until Sunday. If it is urgent, it can learn to wait.`,
  ({ jobTitle }, random) =>
    `\nTen things nobody tells you about being a ${jobTitle.toLowerCase()}: one, the forms. I shall add the other nine when I have finished the forms.${comments(random, congratulations)}`,
  (_, random) =>
    `books\nFinished it. Three hundred pages of sea and I still do not know who took the boat.${comments(random, ['The aunt.', 'Do not tell me, I am on page nine!'])}`,
  ({ city }, random) =>
    `lake dusk\nThe ${city} branch met for the first time this year. Eleven people, four dogs, one speech. The dogs liked the speech.${comments(random, congratulations)}`,
  (_, random) =>
    `\n${random.pick(['Found on the 8:14 train: one glove, one umbrella, one very good idea. The idea is mine, the rest is at the ticket office.', 'Three of us are learning to sail this summer. One of us can swim.', 'The reunion was ten days ago and my voice is still at the reunion.', 'If you are ever asked to judge a cake competition, have lunch first. Or do not. I no longer know.'])}${comments(random, ['Same here.', 'I needed this today.', 'Tell us more!', 'Next time, take me along.'])}`,
  ({ city }, random) =>
    `meadow${random.chance(0.5) ? ' supper' : ''}\nOur street in ${city} has a table now. A long one, in the middle, on Sundays. Bring a chair.${comments(random, ['This is how it starts.', 'Which street? Asking for my chair.'])}`,
  ({ company }, random) =>
    `desk\nEleven years at ${company} and I have finally found out what the second light switch does. Nothing.${comments(random, congratulations)}`,
  ({ studies }, random) =>
    `\nWho else studied ${(studies[0]?.faculty ?? 'history').toLowerCase()} and remembers the lecture with the fire alarm? I am collecting versions. So far there are nine, and three fires.${comments(random, ['There was no fire. There was toast.', 'I was the toast.', 'I left by the window and never went back.'])}`,
  ({ jobTitle }, random) =>
    `\nA student asked me today what a ${jobTitle.toLowerCase()} does all day. I said I would get back to her. I am getting back to you first.${comments(random, ['E-mail.', 'Mostly the same as everybody: looking for the right cable.'])}`,
  ({ city }, random) =>
    `${random.pick(['choir', 'stage'])}\nOpen evening in ${city} next week. There will be singing, and for those who have heard us before, there will be wine.${comments(random, offers)}`,
  ({ interests }, random) =>
    `${random.pick(['lake', 'ridge', 'books'])}\nSunday: ${(interests.at(-1) ?? 'nothing').toLowerCase()}, soup, sleep. In this order, twice.`,
  (_, random) =>
    `\nMy old room-mate and I have written to each other every month for ${random.between(9, 31)} years. Today a letter arrived that just says “You were right about the boat.” I have waited a long time for this.${comments(random, ['Frame it.', 'What about the boat?!', 'I have never been right about a boat.'])}`,
];

/** A post as the written stories have it. */
export function occasion(random: Random, person: Person): string {
  const told = random.pick(occasions)(person, random);
  const [pictures = '', ...lines] = told.split('\n');
  return [`${person.id} ${pictures} likes:${random.between(0, 24)}`, ...lines].join('\n');
}
