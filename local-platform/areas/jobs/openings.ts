/** What an employer is looking for, as the community's jobs begin. */
export interface Opening {
  title: string;
  company: string;
  types: string[];
  functions: string[];
  /** How many days ago it was posted; a negative number lies ahead. */
  days: number;
  text: string;
}

/** Posted by whom, for which groups, and where one applies, for openings that differ from the others. */
export const specials: Record<string, { by?: number; groupIds?: number[]; isPublic?: boolean; site?: string }> = {
  'Exhibition assistant': { by: 1 },
  'Collections photographer': { by: 1, groupIds: [30] },
  'Junior bridge inspector': { by: 4, groupIds: [11, 12] },
  'Product designer': { by: 7 },
  'Night-shift baker who is kind before five': { site: 'www.second-loaf.example/work-with-us' },
  'Data engineer': { site: 'https://careers.lanternfish-data.example/data-engineer?from=larkmoor' },
  'River ranger': { by: 5, groupIds: [5] },
  'Coxswain with a quiet voice': { by: 5, groupIds: [5], isPublic: false },
  'Trainee in tunnelling': { by: 9, groupIds: [11, 12] },
  'Acoustic consultant': { by: 8, groupIds: [11] },
};

const table = `
Junior bridge inspector|Fenwright & Sons|Full time|Engineering|0|Climb things, look closely at them and write down what you see. Training and boots provided.
Archivist with a long-term interest in maritime collections|Vallmark Libraries|Part time, Remote|Research|0|Four days a month with a collection of ship logs that nobody has opened since 1931.
Product designer|Tidewater Maps|Full time, Remote|Product, Design|1|You will own how a map feels on a small screen in the rain.
Exhibition assistant|Museum of Small Boats|Part time|Research, Communication|2|Hang things straight, light them well and explain to children why they may not climb in.
Physics teacher|Hillcrest Academy|Full time|Teaching|3|Two small classes, one large workshop and colleagues who share their biscuits.
Night-shift baker who is kind before five|The Second Loaf|Full time|Operations|4|We start at two and are done by ten. Singing is allowed, whistling is not.
Data engineer|Lanternfish Data|Full time, Remote|Engineering|6|Our pipes are long and some of them leak. Help us to find out which.
Collections photographer|Museum of Small Boats|Freelance|Communication, Design|6|Four hundred boats, none of them longer than an arm. Bring your own macro lens.
River ranger|Riverkeepers Trust|Volunteering|Research|9|Walk two miles of river a week, count what swims and pick up what does not belong there.
Trainee in tunnelling|Northern Metro|Full time, Internship|Engineering|10|Eighteen months below ground, with a proper lunch break above it.
Acoustic consultant|Hallward Studios|Full time|Engineering, Sales|11|You hear what is wrong with a room and can say so without offending its architect.
Pharmacist for the night desk|St Audrey’s Hospital|Part time|Medicine and care|11|Three nights a week. Quiet until it is not.
Speech therapist|Harbour Street Practice|Full time|Medicine and care|12|Our youngest patient is two, our oldest sings in a choir.
Legal counsel for very patient people|Pemberley Chambers|Full time|Law|13|Land, water and the neighbours on both sides of it.
Policy adviser, rural transport|Northlight Policy Lab|Full time, Remote|Communication, Law|14|Why does the bus leave at six? You find out, and change it.
Radio producer|Inkwell Radio|Full time|Communication|15|One hour of live radio a day, about anything but the weather.
Orchard manager|Windfall Orchards|Full time|Operations|16|Ninety kinds of apple, eleven people and a donkey with opinions.
Wind farm planner|Saltmarsh Energy|Full time|Engineering, Project management|17|You draw the turbines and then drink tea with everybody who can see them.
Fundraiser|The Warm Room|Part time|Fundraising|18|We keep one large room warm, open and free of charge. Help us to pay for it.
Bicycle mechanic|Slow Bicycle Company|Full time|Operations|19|Our bicycles are slow because they are heavy. You will make them slower to break.
Timetable planner|Narrow Gauge Holidays|Part time, Remote|Operations|20|Three engines, one track, and passengers who wave.
Accessibility specialist|Plainword Accessibility|Full time, Remote|Product, Research|21|You test websites with your ears, and write reports that people read to the end.
Stage manager|The Paper Theatre|Freelance|Management|22|Everything on our stage is made of paper. You keep the fire officer happy.
Auditor who asks one more question|Oakshott Mutual|Full time|Finance|23|You like columns that add up, and the people who filled them in.
Copy editor|Old Dispensary Press|Freelance, Remote|Communication|24|Two books a season. You are kind to authors and strict with commas.
Community organiser|Open Gate Refuge|Full time|Management, Fundraising|25|You know whom to call, and they are glad that you do.
Head chef|Casa Arriagada|Full time|Operations|26|Forty covers, one menu, and a garden that decides what is on it.
Deckhand|Lighthouse Ferries|Full time|Operations|27|Ropes, tickets and the names of all the seals.
Graphic designer|Paper Kite Studio|Part time|Design|28|Posters, packaging and the occasional actual kite.
Reading volunteer|Reading Aloud|Volunteering|Teaching|29|An hour a week, one child, one book.
Coxswain with a quiet voice|Larkmoor College|Volunteering|Management|3|The veterans’ eight needs somebody who steers well and does not shout before nine.
Winter lighthouse keeper|Lighthouse Ferries|Part time|Operations|100|Four months, one lamp, a very good library.
Translator of bird guides|Tall Grass Ecology|Freelance, Remote|Research|120|Into any language that has a word for dunnock.
Summer regatta coordinator|Larkmoor College|Internship|Project management|-20|Six weeks of boats, buns and loudspeakers. You will be paid for the loudspeakers.
`;

export const openings: Opening[] = table
  .trim()
  .split('\n')
  .map((line) => {
    const [title, company, types, functions, days, text] = line.split('|') as [string, ...string[]];
    return {
      title,
      company: company!,
      types: types!.split(', '),
      functions: functions!.split(', '),
      days: Number(days),
      text: text!,
    };
  });
