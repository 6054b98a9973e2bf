import type { SuggestedJob } from '../../src/feed/widgets/model/suggested-job.ts';
import { ago, wallClock } from '../community/time.ts';
import { companies } from '../companies/companies.ts';

type Row = [title: string, company: string, jobTypes: string, days: number];

const rows: Row[] = [
  ['Junior bridge inspector', 'Fenwright & Sons', 'Full time', 0],
  ['Archivist with a long-term interest in maritime collections', 'Vallmark Libraries', 'Part time, Remote', 0],
  ['Product designer', 'Tidewater Maps', 'Full time, Remote', 1],
  ['Exhibition assistant', 'Museum of Small Boats', 'Part time', 2],
  ['Physics teacher', 'Hillcrest Academy', 'Full time', 3],
  ['Night-shift baker who is kind before five', 'The Second Loaf', 'Full time', 4],
  ['Data engineer', 'Lanternfish Data', 'Full time, Remote', 6],
  ['Collections photographer', 'Museum of Small Boats', 'Freelance', 6],
  ['River ranger', 'Riverkeepers Trust', 'Volunteering', 9],
];

/** What the community's employers are looking for, newest first. */
export const jobs: SuggestedJob[] = rows.map(([title, companyName, jobTypes, days], index) => {
  const { address, logoUrl } = companies.find(({ name }) => name === companyName)!;
  return {
    id: index + 1,
    title,
    companyName,
    formattedAddress: address,
    jobTypes: jobTypes.split(', '),
    postDate: wallClock(ago(days, 9 + (index % 6), 20)),
    logoUrl,
  };
});
