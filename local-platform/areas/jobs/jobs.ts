import type { SuggestedJob } from '../../../src/feed/widgets/model/suggested-job.ts';
import { ago, wallClock } from '../../community/time.ts';
import { companies } from '../companies/companies.ts';

type Row = [title: string, company: string, jobTypes: string, days: number, description?: string];

/** A job as lists and the home page show it. */
type Job = SuggestedJob & { description: string };

const rows: Row[] = [
  [
    'Junior bridge inspector',
    'Fenwright & Sons',
    'Full time',
    0,
    'Climb things, look closely at them and write down what you see. Training and boots provided.',
  ],
  [
    'Archivist with a long-term interest in maritime collections',
    'Vallmark Libraries',
    'Part time, Remote',
    0,
    'Four days a month with a collection of ship logs that nobody has opened since 1931.',
  ],
  [
    'Product designer',
    'Tidewater Maps',
    'Full time, Remote',
    1,
    '<p>You will own how a map feels on a small screen in the rain.</p>',
  ],
  ['Exhibition assistant', 'Museum of Small Boats', 'Part time', 2],
  ['Physics teacher', 'Hillcrest Academy', 'Full time', 3],
  ['Night-shift baker who is kind before five', 'The Second Loaf', 'Full time', 4],
  ['Data engineer', 'Lanternfish Data', 'Full time, Remote', 6],
  ['Collections photographer', 'Museum of Small Boats', 'Freelance', 6],
  ['River ranger', 'Riverkeepers Trust', 'Volunteering', 9],
];

/** What the community's employers are looking for, newest first. */
export const jobs: Job[] = rows.map(([title, companyName, jobTypes, days, description = ''], index) => {
  const { address, logoUrl } = companies.find(({ name }) => name === companyName)!;
  return {
    id: index + 1,
    title,
    description,
    companyName,
    formattedAddress: address,
    jobTypes: jobTypes.split(', '),
    postDate: wallClock(ago(days, 9 + (index % 6), 20)),
    logoUrl,
  };
});
