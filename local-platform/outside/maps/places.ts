import { event, MVCObject } from './events.ts';
import { LatLng, LatLngBounds, toRecord, type Position } from './values.ts';
import type { FoundPlace } from '../geography.ts';

type Result = ReturnType<typeof toResult>;

const ask = async (path: string, query: Record<string, string>): Promise<FoundPlace[]> =>
  (await (await fetch(new URL(`../${path}?${new URLSearchParams(query)}`, import.meta.url))).json()) as FoundPlace[];

function toResult({ location: { lat, lng }, reach, ...place }: FoundPlace) {
  const viewport = new LatLngBounds({ north: lat + reach, south: lat - reach, east: lng + reach, west: lng - reach });
  const geometry = { location: new LatLng(lat, lng), location_type: 'APPROXIMATE', viewport, bounds: viewport };
  return { ...place, geometry, place_id: place.formatted_address, name: place.address_components[0]!.long_name };
}

/** Turns an address, or a point, into a place. */
export class Geocoder {
  async geocode(
    request: { address?: string; location?: Position; placeId?: string },
    callback?: (results: Result[] | null, status: string) => void,
  ): Promise<{ results: Result[] }> {
    const { address, location, placeId } = request;
    const point = location && toRecord(location);
    const query: Record<string, string> = point
      ? { at: `${point.lat},${point.lng}` }
      : { address: address ?? placeId ?? '' };
    const results = (await ask('geocode', query)).map(toResult);
    callback?.(results.length ? results : null, results.length ? 'OK' : 'ZERO_RESULTS');
    if (!results.length) {
      throw Object.assign(new Error('GEOCODER_GEOCODE: ZERO_RESULTS'), { code: 'ZERO_RESULTS' });
    }
    return { results };
  }
}

interface AutocompleteOptions {
  types?: string[];
  fields?: string[];
}

/** Offers places below a text field while somebody types. */
export class Autocomplete extends MVCObject {
  private readonly field: HTMLInputElement;
  private readonly list = document.createElement('div');
  private options: AutocompleteOptions;
  private found: Result[] = [];
  private place: Partial<Result> | undefined;
  private active = -1;
  private question = 0;

  constructor(field: HTMLInputElement, options: AutocompleteOptions = {}) {
    super();
    this.field = field;
    this.options = options;
    this.list.className = 'pac-container';
    this.list.role = 'listbox';
    this.list.style.cssText =
      'position:absolute;z-index:10000;background:#fff;border-radius:8px;box-shadow:0 2px 6px #0004;overflow:hidden;font:14px/1.4 sans-serif';
    this.list.hidden = true;
    document.body.append(this.list);
    field.autocomplete = 'off';
    field.addEventListener('input', () => void this.suggest());
    field.addEventListener('keydown', (key) => this.onKey(key));
    field.addEventListener('blur', () => (this.list.hidden = true));
  }

  getPlace(): Partial<Result> | undefined {
    return this.place;
  }

  setOptions(options: AutocompleteOptions): void {
    this.options = { ...this.options, ...options };
  }

  setTypes = (types: string[]): void => this.setOptions({ types });
  setFields = (fields: string[]): void => this.setOptions({ fields });
  setBounds = (): void => undefined;
  setComponentRestrictions = (): void => undefined;
  bindTo = (): void => undefined;

  private async suggest(): Promise<void> {
    const typed = this.field.value.trim();
    const question = ++this.question;
    const regions = String(this.options.types?.some((type) => ['(regions)', '(cities)'].includes(type)) ?? false);
    const found = typed ? (await ask('places', { typed, regions })).map(toResult) : [];
    if (question === this.question) {
      this.found = found;
      this.active = -1;
      this.show();
    }
  }

  private show(): void {
    this.list.replaceChildren(
      ...this.found.map((place, index) => {
        const item = document.createElement('div');
        item.className = 'pac-item';
        item.role = 'option';
        item.textContent = place.formatted_address;
        item.style.cssText = `padding:10px 14px;cursor:pointer;background:${index === this.active ? '#eee' : '#fff'}`;
        /* Earlier than a click, which would come after the field has lost the focus. */
        item.addEventListener('mousedown', (press) => {
          press.preventDefault();
          this.choose(place);
        });
        return item;
      }),
    );
    const { left, bottom, width } = this.field.getBoundingClientRect();
    Object.assign(this.list.style, {
      left: `${left + scrollX}px`,
      top: `${bottom + scrollY + 2}px`,
      width: `${Math.max(width, 240)}px`,
    });
    this.list.hidden = this.found.length === 0;
  }

  private onKey(key: KeyboardEvent): void {
    if (key.key === 'Enter') {
      const place = this.found[this.active];
      if (place && !this.list.hidden) {
        key.preventDefault();
        this.choose(place);
      } else {
        this.place = { name: this.field.value };
        event.trigger(this, 'place_changed');
      }
    } else if (['ArrowDown', 'ArrowUp'].includes(key.key) && this.found.length) {
      key.preventDefault();
      const step = key.key === 'ArrowDown' ? 1 : -1;
      this.active = (this.active + step + this.found.length) % this.found.length;
      this.show();
    }
  }

  private choose(place: Result): void {
    this.place = place;
    this.found = [];
    this.list.hidden = true;
    this.field.value = place.formatted_address;
    event.trigger(this, 'place_changed');
  }
}
