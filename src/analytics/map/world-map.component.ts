import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  resource,
  signal,
  viewChild,
} from '@angular/core';
import type { ZoomTransform } from 'd3-zoom';
import { MobileService } from '../../core/device/mobile.service';
import { formatNumber } from '../charts/format-number';
import { onceLeft } from '../charts/once-left';
import type { CountryUserCount } from '../model/figures';
import { getMapColorCheckPoints } from './map-bounds';

const shades = ['var(--heat-1)', 'var(--heat-2)', 'var(--heat-4)'];
const NO_DATA = 'var(--line)';

/** The countries of the world, darker where more members are. On a desktop the reader can come closer. */
@Component({
  selector: 'zn-world-map',
  template: `
    @if (map(); as map) {
      <svg
        #drawing
        class="chart"
        aria-hidden="true"
        [attr.viewBox]="'0 0 ' + map.size.join(' ')"
        (pointercancel)="active.set('')"
        (pointerleave)="leave($event)"
      >
        <g [attr.stroke-width]="0.5 / (view()?.k ?? 1)" [attr.transform]="view()">
          @for (country of map.countries; track country.name) {
            <path
              class="country"
              [attr.d]="country.outline"
              [style.fill]="country.shade"
              (pointerdown)="active.set(country.text)"
              (pointerenter)="active.set(country.text)"
            />
          }
        </g>
      </svg>
      <p class="key" aria-hidden="true">
        @for (title of legend(); track $index) {
          <span [style.--c]="shades[$index]">{{ title }}</span>
        }
        <b class="told" data-not-printed>{{ active() }}</b>
      </p>
      <ul class="hidden">
        @for (item of dataSource(); track item.country) {
          <li>{{ item.country }}: {{ item.numberOfUsers }}</li>
        }
      </ul>
    } @else {
      <div class="bone wait"></div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-3);
      min-inline-size: 0;
    }
    .wait {
      aspect-ratio: 960 / 440;
    }
    .chart {
      overflow: hidden;
    }
    .country {
      stroke: var(--surface);
    }
    .country:hover {
      fill: var(--accent) !important;
    }
    .told {
      margin-inline-start: auto;
      min-block-size: 1lh;
      color: var(--text);
    }
  `,
})
export class WorldMapComponent {
  readonly dataSource = input.required<readonly CountryUserCount[]>();

  protected readonly shades = shades;
  /** Of the figures on show: others take it away. */
  protected readonly active = linkedSignal({ source: this.dataSource, computation: () => '' });
  /** What the reader has come closer to; nothing to begin with. */
  protected readonly view = signal<ZoomTransform | null>(null);
  private readonly drawing = viewChild<ElementRef<SVGSVGElement>>('drawing');
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  /** Heavy: they come with the first map. */
  private readonly parts = resource({
    loader: () => Promise.all([import('./world-outlines'), import('./zoom-world')]),
  });
  private readonly bounds = computed(() => getMapColorCheckPoints(this.dataSource()));
  protected readonly legend = computed(() =>
    this.bounds()
      .slice(1)
      .map((end, index) => `${formatNumber(this.bounds()[index]!)}-${formatNumber(end)}`),
  );
  protected readonly map = computed(() => {
    if (!this.parts.hasValue()) {
      return null;
    }
    const [{ worldOutlines, worldSize }] = this.parts.value();
    const counts = new Map([...this.dataSource()].reverse().map((item) => [item.country, item.numberOfUsers]));
    return {
      size: worldSize,
      countries: worldOutlines.map(([names, outline]) => {
        const name = names.find((known) => counts.has(known)) ?? names[0]!;
        const count = counts.get(name);
        return {
          name,
          outline,
          shade: this.shadeOf(count),
          text: `${name}: ${count === undefined ? '' : formatNumber(count)}`,
        };
      }),
    };
  });

  constructor() {
    // Other figures begin with the whole world again.
    afterRenderEffect((onCleanup) => {
      const drawing = this.map() && this.drawing();
      if (drawing && !this.isMobileModeOn()) {
        const [, { zoomWorld }] = this.parts.value()!;
        onCleanup(zoomWorld(drawing.nativeElement, (view) => this.view.set(view)));
      }
    });
  }

  protected leave(event: PointerEvent): void {
    onceLeft(event, () => this.active.set(''));
  }

  private shadeOf(count: number | undefined): string {
    const index =
      count === undefined
        ? -1
        : this.bounds()
            .slice(1)
            .findIndex((end) => end > 0 && count <= end);
    return shades[index] ?? NO_DATA;
  }
}
