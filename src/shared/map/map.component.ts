import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MapView, type MapArea, type MapPoint } from '../../core/google/map-view';
import { ZnGoogleMapsApiLoaderService } from '../../core/google/zn-google-maps-api-loader.service';
import { LanguageService } from '../../core/translations/language.service';
import { AvatarComponent } from '../people/avatar.component';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { MapPlace } from './map-place';
import { idOf, PlaceIndex, type Pin } from './place-index';

/** The open sea, until somebody says where to look. */
const NOWHERE: MapPoint = { lat: 35, lng: -41 };

/**
 * Places on a map, with a card for those of the chosen pin: the template inside this element, which is handed a list
 * of places. Without a template the pins cannot be chosen. The class `small` fits it into a side card.
 */
@Component({
  selector: 'zn-map',
  imports: [AvatarComponent, MatIcon, NgTemplateOutlet, RouterLink, TranslatePipe],
  templateUrl: './map.component.html',
  styleUrl: './map.component.scss',
  host: {
    class: 'map',
    role: 'region',
    tabindex: '-1',
    '[attr.aria-label]': 'label()',
    '(fullscreenchange)': 'noteFullScreen()',
  },
})
export class MapComponent<T extends MapPlace> {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly loader = inject(ZnGoogleMapsApiLoaderService);
  protected readonly languageService = inject(LanguageService);

  /** Says to a screen reader what the map shows. */
  readonly label = input.required<string>();
  readonly places = input<readonly T[] | null>();
  /**
   * A point to centre on, or several to frame. Each new value moves the map, unless its coordinates are empty, as those
   * of a search without a place. Without one the map frames the first places that it gets.
   */
  readonly focus = input<MapPoint | readonly MapPoint[] | null>();
  /** Is shown below the pins and never joins them: the place that was searched for. */
  readonly mark = input<MapPlace | null>();
  readonly zoom = input(12);
  /** How close the map may come; read when it is made. */
  readonly maxZoom = input(17);
  /** Whether pins that lie too close to tell apart become one, until the map comes closer. */
  readonly joinsNeighbours = input(true);
  /** Leaves out the map's own list of places, where the page has one. */
  readonly hasListBeside = input(false);
  /** The map came to rest. */
  readonly boundsChanged = output<MapArea>();
  /** The places of the pin that was chosen, before its card opens. */
  readonly placesChosen = output<readonly T[]>();

  protected readonly cardTemplate = contentChild<TemplateRef<{ $implicit: readonly T[] }>>(TemplateRef);
  private readonly ground = viewChild<ElementRef<HTMLElement>>('ground');
  private readonly layer = viewChild<ElementRef<HTMLElement>>('layer');
  private readonly card = viewChild<ElementRef<HTMLElement>>('card');

  private readonly isApiLoaded = toSignal(this.loader.isApiLoaded$, { initialValue: false });
  protected readonly view = signal<MapView | null>(null);
  private readonly index = computed(
    () => new PlaceIndex(this.places() ?? [], this.joinsNeighbours() ? this.maxZoom() : 0),
  );
  private readonly pinsAtRest = computed(() => {
    const rest = this.view()?.rest();
    return rest ? this.index().pinsIn(rest.area, rest.zoom) : [];
  });
  protected readonly pins = computed(() =>
    this.pinsAtRest().map((pin) => ({ ...pin, at: this.view()?.toPixel(pin), isOn: this.holdsChosen(pin) })),
  );
  private readonly chosenId = signal<string | null>(null);
  protected readonly chosen = computed(() => this.index().pinAt(this.chosenId()));
  protected readonly isListOpen = signal(false);
  protected readonly isFullScreen = signal(false);
  /** Phones do without. */
  protected readonly mayFillScreen = () => document.fullscreenEnabled;
  private readonly knownFocus = computed(() => {
    const focus = this.focus();
    return focus && (!('lat' in focus) || isKnown(focus)) ? focus : null;
  });
  private isPlaced = false;

  constructor() {
    afterRenderEffect((onCleanup) => {
      const [ground, layer] = [this.ground()?.nativeElement, this.layer()?.nativeElement];
      if (ground && layer && this.isApiLoaded()) {
        const view = untracked(() => this.createView(ground, layer));
        this.view.set(view);
        onCleanup(() => {
          view.remove();
          this.view.set(null);
        });
      }
    });
    effect(() => {
      const view = this.view();
      const focus = this.knownFocus() ?? (this.isPlaced ? null : this.places());
      if (view && focus) {
        untracked(() => this.lookAt(view, focus));
      }
    });
    effect(() => {
      const rest = this.view()?.rest();
      if (rest) {
        untracked(() => this.boundsChanged.emit(rest.area));
      }
    });
    // The card takes the focus, so that whoever cannot see it open hears it.
    afterRenderEffect(() => {
      this.chosenId();
      this.card()?.nativeElement.focus({ preventScroll: true });
    });
  }

  /** A closer look at a cluster, or the card of an address. */
  protected open({ isCluster, places, id }: Pin<T>): void {
    if (isCluster) {
      // The cluster is about to fall apart, and the focus must not go with it.
      this.element.focus({ preventScroll: true });
      this.view()?.frame(places);
    } else {
      this.choose(id);
    }
  }

  protected openFromList(place: T): void {
    this.view()?.center(place);
    this.choose(idOf(place));
  }

  protected close(): void {
    this.chosenId.set(null);
    this.isListOpen.set(false);
    this.element.focus({ preventScroll: true });
  }

  protected toggleList(): void {
    this.chosenId.set(null);
    this.isListOpen.update((isOpen) => !isOpen);
  }

  protected toggleFullScreen(): void {
    void (this.isFullScreen() ? document.exitFullscreen() : this.element.requestFullscreen());
  }

  /** Escape leaves it too. */
  protected noteFullScreen(): void {
    this.isFullScreen.set(document.fullscreenElement === this.element);
  }

  protected nameOf({ places, count }: Pin<T>): string {
    return places.length === 1 ? places[0]!.name : this.languageService.mapTranslateParameter('placesHere', count);
  }

  private choose(id: string): void {
    this.placesChosen.emit(this.index().pinAt(id)?.places ?? []);
    this.isListOpen.set(false);
    this.chosenId.set(id);
  }

  private holdsChosen({ places }: Pin<T>): boolean {
    const chosen = this.chosen()?.places[0];
    return chosen !== undefined && places.includes(chosen);
  }

  private createView(ground: HTMLElement, layer: HTMLElement): MapView {
    const focus = this.knownFocus();
    const center = focus && 'lat' in focus ? focus : NOWHERE;
    return new MapView(ground, layer, { center, zoom: this.zoom(), minZoom: 3, maxZoom: this.maxZoom() });
  }

  private lookAt(view: MapView, focus: MapPoint | readonly MapPoint[]): void {
    if ('lat' in focus) {
      view.center(focus);
    } else if (focus.length) {
      view.frame(focus);
    } else {
      return;
    }
    this.isPlaced = true;
  }
}

const isKnown = ({ lat, lng }: Partial<MapPoint>): boolean => Number.isFinite(lat) && Number.isFinite(lng);
