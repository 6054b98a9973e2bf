import type { GoogleTimeZone } from '../../src/core/google/zn-google.service.ts';
import { nearestCity } from './geography.ts';

/** By city where a country has several zones, else by country. */
const zones: Record<string, string> = {
  GB: 'Europe/London',
  IE: 'Europe/Dublin',
  DE: 'Europe/Berlin',
  CH: 'Europe/Zurich',
  AT: 'Europe/Vienna',
  NO: 'Europe/Oslo',
  SE: 'Europe/Stockholm',
  DK: 'Europe/Copenhagen',
  FI: 'Europe/Helsinki',
  FR: 'Europe/Paris',
  BE: 'Europe/Brussels',
  ES: 'Europe/Madrid',
  PT: 'Europe/Lisbon',
  IT: 'Europe/Rome',
  PL: 'Europe/Warsaw',
  CZ: 'Europe/Prague',
  UA: 'Europe/Kyiv',
  GR: 'Europe/Athens',
  TR: 'Europe/Istanbul',
  JO: 'Asia/Amman',
  LB: 'Asia/Beirut',
  EG: 'Africa/Cairo',
  AE: 'Asia/Dubai',
  IL: 'Asia/Jerusalem',
  IR: 'Asia/Tehran',
  IN: 'Asia/Kolkata',
  PK: 'Asia/Karachi',
  BD: 'Asia/Dhaka',
  SG: 'Asia/Singapore',
  CN: 'Asia/Shanghai',
  HK: 'Asia/Hong_Kong',
  TW: 'Asia/Taipei',
  JP: 'Asia/Tokyo',
  KR: 'Asia/Seoul',
  VN: 'Asia/Ho_Chi_Minh',
  NG: 'Africa/Lagos',
  GH: 'Africa/Accra',
  KE: 'Africa/Nairobi',
  ZA: 'Africa/Johannesburg',
  ZW: 'Africa/Harare',
  US: 'America/New_York',
  Chicago: 'America/Chicago',
  'San Francisco': 'America/Los_Angeles',
  'Los Angeles': 'America/Los_Angeles',
  CA: 'America/Toronto',
  Vancouver: 'America/Vancouver',
  MX: 'America/Mexico_City',
  CO: 'America/Bogota',
  AR: 'America/Argentina/Buenos_Aires',
  CL: 'America/Santiago',
  BR: 'America/Sao_Paulo',
  AU: 'Australia/Sydney',
  NZ: 'Pacific/Auckland',
};

/** Seconds that the clocks of a zone are ahead of UTC. */
function offsetAt(timeZone: string, time: number): number {
  const wallClock = new Date(time).toLocaleString('sv', { timeZone });
  return Math.round((Date.parse(`${wallClock.replace(' ', 'T')}Z`) - time) / 60_000) * 60;
}

/** What the time-zone service answers for a point and a moment. */
export function timeZoneAt(lat: number, lng: number, time: number): GoogleTimeZone {
  const { city, countryCode } = nearestCity(lat, lng);
  const timeZoneId = zones[city] ?? zones[countryCode] ?? 'UTC';
  const year = new Date(time).getUTCFullYear();
  const rawOffset = Math.min(offsetAt(timeZoneId, Date.UTC(year, 0, 1)), offsetAt(timeZoneId, Date.UTC(year, 6, 1)));
  const name = new Intl.DateTimeFormat('en', { timeZone: timeZoneId, timeZoneName: 'long' }).formatToParts(time);
  return {
    rawOffset,
    dstOffset: offsetAt(timeZoneId, time) - rawOffset,
    timeZoneId,
    timeZoneName: name.find(({ type }) => type === 'timeZoneName')!.value,
    status: 'OK',
  };
}
