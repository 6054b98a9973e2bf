/**
 * Keeps a built-in list of cities with their country, position and dialling code. The text table
 * is split into records once, when the module loads, and these go into a map with the city name as
 * key. Callers can read the map directly, look up a single city with an error for unknown names,
 * or turn a record into a short address.
 */
export interface Place {
  /**
   * Also the key of the map, so it has to be unique across all countries.
   */
  city: string;
  state: string;
  country: string;
  /** Two letters of ISO 3166. */
  countryCode: string;
  /**
   * Degrees, positive to the north and negative to the south: Nairobi has -1.292.
   */
  lat: number;
  /**
   * Degrees, positive to the east and negative to the west: Boston has -71.059.
   */
  lng: number;
  /**
   * Digits without a plus sign, kept as text. It does not identify a country, since the United
   * States and Canada both have 1.
   */
  dialling: string;
}

// Larkmoor and Holmwick are invented; they lie in the hills between Manchester and Sheffield.
const table = `
Larkmoor|Derbyshire|United Kingdom|GB|53.37|-1.82|44
Holmwick|Derbyshire|United Kingdom|GB|53.26|-1.91|44
London|England|United Kingdom|GB|51.507|-0.128|44
Manchester|England|United Kingdom|GB|53.483|-2.244|44
Bristol|England|United Kingdom|GB|51.455|-2.588|44
Edinburgh|Scotland|United Kingdom|GB|55.953|-3.188|44
Dublin|Leinster|Ireland|IE|53.35|-6.26|353
Berlin|Berlin|Germany|DE|52.52|13.405|49
Hamburg|Hamburg|Germany|DE|53.551|9.994|49
Munich|Bavaria|Germany|DE|48.137|11.575|49
Zurich|Zurich|Switzerland|CH|47.377|8.54|41
Geneva|Geneva|Switzerland|CH|46.204|6.143|41
Vienna|Vienna|Austria|AT|48.208|16.372|43
Oslo|Oslo|Norway|NO|59.913|10.752|47
Stockholm|Stockholm|Sweden|SE|59.329|18.069|46
Copenhagen|Capital Region|Denmark|DK|55.676|12.568|45
Helsinki|Uusimaa|Finland|FI|60.17|24.938|358
Paris|Île-de-France|France|FR|48.857|2.352|33
Lyon|Auvergne-Rhône-Alpes|France|FR|45.764|4.836|33
Brussels|Brussels|Belgium|BE|50.85|4.352|32
Madrid|Community of Madrid|Spain|ES|40.417|-3.704|34
Barcelona|Catalonia|Spain|ES|41.385|2.173|34
Lisbon|Lisbon|Portugal|PT|38.722|-9.139|351
Porto|Porto|Portugal|PT|41.158|-8.629|351
Milan|Lombardy|Italy|IT|45.464|9.19|39
Rome|Lazio|Italy|IT|41.903|12.496|39
Turin|Piedmont|Italy|IT|45.07|7.687|39
Warsaw|Masovia|Poland|PL|52.23|21.012|48
Kraków|Lesser Poland|Poland|PL|50.065|19.945|48
Prague|Prague|Czechia|CZ|50.076|14.438|420
Kyiv|Kyiv|Ukraine|UA|50.45|30.523|380
Athens|Attica|Greece|GR|37.984|23.728|30
Thessaloniki|Central Macedonia|Greece|GR|40.64|22.944|30
Istanbul|Istanbul|Türkiye|TR|41.008|28.978|90
Ankara|Ankara|Türkiye|TR|39.934|32.86|90
Amman|Amman|Jordan|JO|31.954|35.911|962
Beirut|Beirut|Lebanon|LB|33.894|35.502|961
Cairo|Cairo|Egypt|EG|30.044|31.236|20
Dubai|Dubai|United Arab Emirates|AE|25.205|55.271|971
Tel Aviv|Tel Aviv|Israel|IL|32.085|34.782|972
Haifa|Haifa|Israel|IL|32.794|34.99|972
Jerusalem|Jerusalem|Israel|IL|31.768|35.214|972
Tehran|Tehran|Iran|IR|35.689|51.389|98
Bengaluru|Karnataka|India|IN|12.972|77.595|91
Mumbai|Maharashtra|India|IN|19.076|72.878|91
Delhi|Delhi|India|IN|28.614|77.209|91
Chennai|Tamil Nadu|India|IN|13.083|80.271|91
Karachi|Sindh|Pakistan|PK|24.861|67.01|92
Lahore|Punjab|Pakistan|PK|31.52|74.359|92
Dhaka|Dhaka|Bangladesh|BD|23.81|90.413|880
Singapore|Singapore|Singapore|SG|1.352|103.82|65
Shanghai|Shanghai|China|CN|31.23|121.474|86
Beijing|Beijing|China|CN|39.904|116.407|86
Hong Kong|Hong Kong|Hong Kong|HK|22.319|114.169|852
Taipei|Taipei|Taiwan|TW|25.033|121.565|886
Tokyo|Tokyo|Japan|JP|35.677|139.65|81
Osaka|Osaka|Japan|JP|34.694|135.502|81
Kyoto|Kyoto|Japan|JP|35.012|135.768|81
Seoul|Seoul|South Korea|KR|37.567|126.978|82
Busan|Busan|South Korea|KR|35.18|129.076|82
Hanoi|Hanoi|Vietnam|VN|21.028|105.834|84
Ho Chi Minh City|Ho Chi Minh City|Vietnam|VN|10.823|106.63|84
Lagos|Lagos|Nigeria|NG|6.524|3.379|234
Abuja|Federal Capital Territory|Nigeria|NG|9.077|7.399|234
Accra|Greater Accra|Ghana|GH|5.604|-0.187|233
Nairobi|Nairobi|Kenya|KE|-1.292|36.822|254
Johannesburg|Gauteng|South Africa|ZA|-26.204|28.047|27
Cape Town|Western Cape|South Africa|ZA|-33.925|18.424|27
Harare|Harare|Zimbabwe|ZW|-17.825|31.034|263
New York|New York|United States|US|40.713|-74.006|1
Boston|Massachusetts|United States|US|42.36|-71.059|1
Chicago|Illinois|United States|US|41.878|-87.63|1
San Francisco|California|United States|US|37.775|-122.419|1
Los Angeles|California|United States|US|34.052|-118.244|1
Toronto|Ontario|Canada|CA|43.653|-79.383|1
Vancouver|British Columbia|Canada|CA|49.283|-123.121|1
Montreal|Quebec|Canada|CA|45.502|-73.567|1
Mexico City|Mexico City|Mexico|MX|19.433|-99.133|52
Bogotá|Bogotá|Colombia|CO|4.711|-74.072|57
Buenos Aires|Buenos Aires|Argentina|AR|-34.604|-58.382|54
Santiago|Santiago Metropolitan|Chile|CL|-33.449|-70.669|56
São Paulo|São Paulo|Brazil|BR|-23.551|-46.633|55
Rio de Janeiro|Rio de Janeiro|Brazil|BR|-22.907|-43.173|55
Sydney|New South Wales|Australia|AU|-33.869|151.209|61
Melbourne|Victoria|Australia|AU|-37.814|144.963|61
Auckland|Auckland|New Zealand|NZ|-36.848|174.763|64
Wellington|Wellington|New Zealand|NZ|-41.287|174.776|64`;

/**
 * The trim is needed because the table begins with a line break, which would otherwise yield an
 * extra entry with an empty city. If a city were listed twice, the later line would replace the
 * earlier one without an error.
 */
export const places: ReadonlyMap<string, Place> = new Map(
  table
    .trim()
    .split('\n')
    .map((line) => {
      // The order of the names is the order of the columns, so a new column has to be added in
      // both. The type promises only the first field, and the exclamation marks below assume the
      // rest: a line with too few fields passes the compiler and is not noticed at run time
      // either. No field may contain the separator itself.
      const [city, state, country, countryCode, lat, lng, dialling] = line.split('|') as [string, ...string[]];
      // Each line becomes a pair of key and record, as the Map constructor expects. The plus signs
      // turn the coordinates into numbers, so the line for Oslo gives 59.913 and 10.752, while its
      // dialling code stays the text 47.
      return [
        city,
        {
          city,
          state: state!,
          country: country!,
          countryCode: countryCode!,
          lat: +lat!,
          lng: +lng!,
          dialling: dialling!,
        },
      ];
    }),
);

/** As the map service writes it. */
export const addressOf = ({ city, country }: Place): string => `${city}, ${country}`;

/**
 * The name must match the table exactly, with capitals and accents: Kraków is found, Krakow is
 * not. An unknown city throws, so callers need no check for undefined; those who want to test for
 * a city can ask the map instead.
 */
export function placeOf(city: string): Place {
  const place = places.get(city);
  if (!place) {
    throw new Error(`There is no place "${city}" in places.ts.`);
  }
  return place;
}
