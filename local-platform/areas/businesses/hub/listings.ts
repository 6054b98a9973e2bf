/** What members sell and do, as they would put it; a line is `name|category|city|scene|owner|header|text|offer`. */
const lines = `
Slow Bicycle Company|Travel|Holmwick|meadow|9|Bicycles for people who arrive later and happier|Built by hand in an old dairy. Every frame comes with a bell that was tuned by a choirmaster, and a map without motorways.|15 % off the first ride
Brightwater Bakery|Food and drink|Larkmoor|supper|5|Bread before you wake up|We deliver to the college, the boathouse and anyone who leaves a bag on the door. Rye on Mondays, plaits on Fridays, and never the same bun twice in a week.|Second loaf free
Chain Bridge Engineers|Building and repairs|Holmwick|ridge|4|We tell you whether it will hold|Balconies, footbridges and the shed that your uncle built. You get a report that you can read, and a price that you can argue with.|
Quiet Rooms|Design and print|Bristol|books|6|Interiors for people who read|Shelves that fit, lamps in the right place, and a chair that nobody will want to leave.|First visit free
Lantern Legal|Law and tax|London|city|7|Contracts in words that you know|Start-ups, tenancies and the occasional dispute about a hedge. The first half hour costs nothing, and often it is enough.|30 free minutes
The Warm Kitchen|Food and drink|Manchester|supper|8|Lunch for forty, tomorrow|Soups, pies and long tables. We cook for offices, reunions and weddings that forgot about the food.|
Northern Lines|Design and print|Edinburgh|desk|10|Maps, posters and the signs in between|We draw what people have to find. Ask for the sample box: it folds out to three metres.|10 % off posters
Small Boats Repair|Boats and water|Larkmoor|lake|1|If it floated once, it will again|Canoes, dinghies and rowing boats. We collect from every pier on the lake, and we return them with dry cushions.|Free inspection
Physio by the Canal|Health|Manchester|city|11|For backs that sit too long|Evening appointments, plain advice and exercises that fit into a kitchen.|
Tally & Tide|Law and tax|Dublin|desk|12|Tax returns without tears|For freelancers and small firms with boxes full of receipts. Bring the box, leave with a number.|Half price in May
Copperleaf Apps|Software|Bengaluru|desk|13|Software that does one thing well|We build booking tools for clubs, clinics and ferries. You talk to the people who write them.|Free trial for clubs
Nordlicht Languages|Teaching|Berlin|college|14|German over coffee|Small groups, long breakfasts. After ten weeks you can complain about the weather like everybody else.|First lesson free
Holmwick Ferries|Travel|Holmwick|lake|15|Across the lake in eleven minutes|Ten crossings a day, and a night boat after concerts. Dogs travel free, accordions on request.|
The Back Room Books|Teaching|Edinburgh|books|16|Second-hand books and first-hand advice|Forty thousand books and a cat that knows where they are. We look for titles that nobody prints any more.|
Pier Kitchen|Food and drink|New York|dusk|17|Founders eat here|A long table on Thursdays, and a corner for people who have to sign something.|Dessert on us
Moss Gardens|Building and repairs|Bristol|meadow|18|Gardens that look after themselves|Slow plants, dry walls and a pond that stays clear. We come back after a year to see how it went.|
Lagos Solar Works|Building and repairs|Lagos|city|19|Power for the afternoon, and for the night|Roof panels and batteries for homes, schools and studios, with people who answer the telephone.|10 % for members
Clearwater Clinic|Health|Singapore|college|30|Check-ups before the office opens|From seven in the morning, with results by noon and a doctor who explains them.|
Choir in a Box|Teaching|Vienna|choir|21|Singing for teams|One afternoon, four voices, no solo. Nobody has regretted it, though some were surprised.|
Harbour Sails|Boats and water|Hamburg|lake|22|Sails, covers and very strong bags|We cut sails to measure and turn the old ones into bags that outlive their owners.|Free bag with a sail
Ridge Walks|Travel|Manchester|ridge|23|Guided walks with a proper lunch|Eight people, one guide and a table at the end. We go in all weathers that a dog would accept.|
Kopi Corner Coding|Software|Singapore|desk|24|Websites while you wait|A page for your business in one afternoon, made at the table next to yours.|
Stagecraft Lights|Design and print|London|stage|25|Light for speeches, bands and weddings|We hang it, we run it, and we take it away before breakfast.|20 % on Mondays
Paper & Pine|Design and print|Oslo|books|26|Invitations that people keep|Letterpress on heavy paper, with envelopes that close by themselves.|
Evening Oars|Health|Larkmoor|dusk|27|Rowing for beginners over fifty|Two evenings a week, one patient coach and a boat that is hard to turn over.|
Window Seat Travel|Travel|Paris|city|28|Journeys by train, planned by people who take them|Night trains, slow trains and the one good café at each change.|5 % off night trains
`;

/**
 * One line of the table in named parts. plan makes a stored business of it, and branches copies it
 * with another name, city and owner and without the offer.
 */
export interface Listing {
  /**
   * Also the source of the web and mail addresses and of the logo, so a new name changes those
   * too.
   */
  name: string;
  /**
   * Has to be spelled like an entry of the administrators' list. With any other spelling,
   * businessRecord answers null for the category.
   */
  category: string;
  /**
   * The key for placeOf, from which plan takes the state, the country and the coordinates.
   */
  city: string;
  /**
   * The first part of a stock picture's address. plan adds its index plus 60, so lake at index 7
   * asks for lake/67/wide.
   */
  scene: string;
  /**
   * The id of the member who owns the business; it becomes authorId and decides who is told about
   * an approval.
   */
  by: number;
  header: string;
  /**
   * plan puts this into a paragraph element unchanged, so special characters here are read as
   * markup.
   */
  text: string;
  /**
   * Empty when there is none: such a line still ends in a bar, so the last part is an empty
   * string. plan then sets the offer's headline, description and address to null.
   */
  offer: string;
}

/**
 * The order of the lines carries meaning, because plan derives ids and variations from the
 * position. Slow Bicycle Company becomes business 1 and Window Seat Travel business 26, with
 * branches following from 27. A line put in the middle shifts the ids of all that follow, and with
 * them which businesses are promoted, pending or without a picture; a line added at the end leaves
 * the other listings as they are. trim removes the line breaks at both ends of the table, which
 * would otherwise become two listings without a name.
 */
export const listings: readonly Listing[] = lines
  .trim()
  .split('\n')
  .map((line) => {
    // The bar cannot be escaped, so no text may contain one: an extra bar would push the rest of
    // the line into the wrong fields, and anything after the eighth part would be lost. The type
    // promises only the name; the exclamation marks below assert the other seven parts without
    // checking them. All parts are strings, so only the owner is converted, from '9' to 9.
    const [name, category, city, scene, by, header, text, offer] = line.split('|') as [string, ...string[]];
    return {
      name,
      category: category!,
      city: city!,
      scene: scene!,
      by: Number(by),
      header: header!,
      text: text!,
      offer: offer!,
    };
  });
