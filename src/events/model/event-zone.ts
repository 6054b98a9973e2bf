/** The offset of a zone, as moments are written with it: "UTC+5:30" gives "+05:30". */
export function getStripedUtcTzOffset(timeZone: string): string {
  const [, sign = '+', hours = '0', minutes = '00'] = /UTC([+-])(\d{1,2})(?::(\d\d))?/.exec(timeZone) ?? [];
  return `${sign}${hours.padStart(2, '0')}:${minutes}`;
}

/** "UTC+03:00" as events hold it: "UTC+3". */
export function fixDisplayTimeZone(timeZone: string): string {
  return timeZone.replace(':00', '').replace(/([+-])0(?=\d)/, '$1');
}

/** "UTC+3" as lists of zones write it: "UTC+03:00". */
export function convertBackDisplayTimeZone(timeZone: string): string {
  return `UTC${getStripedUtcTzOffset(timeZone)}`;
}

/** "(UTC+3)", to stand behind a time. */
export function getTimeZoneDisplay(timeZone: string): string {
  const zone = fixDisplayTimeZone(timeZone);
  return zone && `(${zone === 'UTC+0' ? 'UTC' : zone})`;
}
