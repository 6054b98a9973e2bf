import type { Plan } from './programme.ts';

/** Who meets again and again, and where; a line is `name|group|city|venue|scene|hour|hours|author|teaser`. */
const series = `
Tuesday training on the lake|5|Larkmoor|Boathouse, Larkmoor lake|lake|18|2|4|Two boats on the water, one coach on a bicycle.
Morning walk along the edge|19|Holmwick|Station car park, Holmwick|ridge|8.5|4|7|Ten kilometres, home before lunch.
Slow Sunday ride|20|Bristol|Harbourside, Bristol|meadow|10|5|8|Nobody is left behind, some are left at the café.
Choir practice|17|Larkmoor|Chapel, Larkmoor College|choir|19|2|4|New voices sit next to a patient one.
Book circle|23|Edinburgh|The Back Room Books, Edinburgh|books|19.5|2|6|One novel, five opinions, no homework.
Last Thursday in London|24|London|The Lamp and Anchor, London|city|18.5|3|9|Look for the table with the paper lantern.
Tram and moor evening|25|Manchester|The Warm Room, Manchester|city|18|3|6|A short walk, a long supper.
Stammtisch|26|Berlin|Café Nordlicht, Berlin|supper|19|3|5|English at one end of the table, German at the other.
Breakfast before the office|27|Singapore|Kopi corner, Singapore|desk|7.5|1.5|10|Forty minutes, two coffees, one useful contact.
Lagos and Accra call|28|Lagos|Online, hosted from Lagos|stage|17|1|4|News from both cities, and a guest who built something.
Engineers’ open bench|11|Bengaluru|Copperleaf Systems, Bengaluru|college|18|2|5|Bring what does not work yet.
Founders’ table|15|New York|Pier Kitchen, New York|dusk|18.5|2.5|9|First invoices, first employees, first regrets.
`;

/** In days from today. */
const meetings = [-56, -28, 0, 28, 56, 84, 112];

export const regularMeetings: readonly Plan[] = series
  .trim()
  .split('\n')
  .flatMap((line, index) => {
    const [name, groupId, city, venue, scene, hour, hours, by, teaser] = line.split('|') as [string, ...string[]];
    return meetings.map((days): Plan => ({
      name,
      days: days + (index % 4) * 5,
      at: [Number(hour), Number(hours)],
      city: city!,
      venue: venue!,
      scene: scene!,
      teaser: teaser!,
      text: `${teaser} Come as you are; register so that we know how many chairs we need.`,
      by: Number(by),
      guests: 5 + ((index * 7 + days + 56) % 30),
      groupIds: [Number(groupId)],
      posted: 70,
    }));
  });
