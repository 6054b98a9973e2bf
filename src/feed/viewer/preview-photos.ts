import { computed, signal } from '@angular/core';
import type { PreviewPhoto, PreviewPhotosPage } from '../model/photo-edit';

export const PAGE_SIZE = 5;

export const pageOf = (index: number): number => Math.floor(index / PAGE_SIZE) + 1;

/** The photos of one list as far as they are loaded, by their position in it, and the one on show. */
export class PreviewPhotos {
  private readonly photos = signal<ReadonlyMap<number, PreviewPhoto>>(new Map());
  private readonly askedPages = new Set<number>();

  readonly total = signal(0);
  readonly index = signal(0);
  readonly current = computed(() => this.photos().get(this.index()));
  readonly previousIndex = computed(() => this.nearest(-1));
  readonly nextIndex = computed(() => this.nearest(1));
  /** What a step leads to: loaded ahead, it is there at once. */
  readonly neighbours = computed(() =>
    [this.previousIndex(), this.nextIndex()].flatMap((index) => this.photos().get(index ?? -1) ?? []),
  );

  /** Starts a new list at a position; the pages that are on their way already count as asked for. */
  reset(index: number, pages: readonly number[]): void {
    this.photos.set(new Map());
    this.total.set(0);
    this.index.set(index);
    this.askedPages.clear();
    pages.forEach((page) => this.askedPages.add(page));
  }

  insert({ photosForView, totalCount }: PreviewPhotosPage, page: number): void {
    const first = (page - 1) * PAGE_SIZE;
    this.photos.update(
      (photos) => new Map([...photos, ...photosForView.map((photo, at) => [first + at, photo] as const)]),
    );
    this.total.set(totalCount);
  }

  /** Keeps what happened to a photo, so that it is still there when the member comes back to it. */
  update(photoId: number, change: (photo: PreviewPhoto) => PreviewPhoto): void {
    this.updateAll((photo) => (photo.id === photoId ? change(photo) : photo));
  }

  updateAll(change: (photo: PreviewPhoto) => PreviewPhoto): void {
    this.photos.update((photos) => new Map([...photos].map(([at, photo]) => [at, change(photo)])));
  }

  remove(photoId: number): void {
    this.photos.update((photos) => new Map([...photos].filter(([, { id }]) => id !== photoId)));
  }

  /** The neighbouring page that is needed soon, when nobody has asked for it yet. */
  takeMissingPage(step: 1 | -1): number | null {
    const place = this.index() % PAGE_SIZE;
    const page = pageOf(this.index()) + step;
    const isNearEdge = step > 0 ? place >= PAGE_SIZE - 2 : place < 2;
    const exists = page >= 1 && (page - 1) * PAGE_SIZE < this.total();
    if (!isNearEdge || !exists || this.askedPages.has(page)) {
      return null;
    }
    this.askedPages.add(page);
    return page;
  }

  /** Deleted photos and pages that have not come leave gaps. */
  private nearest(step: 1 | -1): number | undefined {
    const places = [...this.photos().keys()].filter((at) => (at - this.index()) * step > 0 && at < this.total());
    return places.length > 0 ? (step > 0 ? Math.min(...places) : Math.max(...places)) : undefined;
  }
}
