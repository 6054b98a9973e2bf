import { computed, signal } from '@angular/core';
import type { PreviewPhoto, PreviewPhotosPage } from '../model/photo-edit';
import { PAGE_SIZE } from './photo-source';

const pageOf = (index: number): number => Math.floor(index / PAGE_SIZE) + 1;

/** The photos of one list as far as they are loaded, by their position in it, and the one on show. */
export class PreviewPhotos {
  /** Null stands for one that the back end counts and does not send, as the member may not see it. */
  private readonly photos = signal<ReadonlyMap<number, PreviewPhoto | null>>(new Map());
  /** Counts the deletions: pages asked for before one would come in the wrong places. */
  private readonly deletions = signal(0);
  private readonly askedPages = new Set<number>();

  /** Unknown until the first page has come. */
  readonly total = signal<number | undefined>(undefined);
  readonly index: ReturnType<typeof signal<number>>;
  readonly current = computed(() => this.photos().get(this.index()));
  readonly previousIndex = computed(() => this.find(-1, 0));
  readonly nextIndex = computed(() => this.find(1, (this.total() ?? 0) - 1));
  /** What a step leads to: loaded ahead, it is there at once. */
  readonly neighbours = computed(() =>
    [this.previousIndex(), this.nextIndex()].flatMap((index) => this.photos().get(index ?? -1) ?? []),
  );

  constructor(index: number) {
    this.index = signal(index);
  }

  /** The page that has to be asked for now: that of the photo on show, then those that the next steps lead to. */
  takeMissingPage(): number | null {
    const photos = this.photos();
    const last = (this.total() ?? this.index() + 1) - 1;
    const isMissing = (index: number): boolean =>
      index >= 0 && index <= last && !photos.has(index) && !this.askedPages.has(pageOf(index));
    const index = [0, 1, -1, 2, -2].map((step) => this.index() + step).find(isMissing);
    if (index === undefined) {
      return null;
    }
    this.askedPages.add(pageOf(index));
    return pageOf(index);
  }

  /** Takes the answer to a page. `deletions` is how many there had been when it was asked for. */
  insert({ photosForView, totalCount }: PreviewPhotosPage, page: number, deletions: number): void {
    this.askedPages.delete(page);
    if (deletions !== this.deletions()) {
      return;
    }
    const first = (page - 1) * PAGE_SIZE;
    const length = Math.max(photosForView.length, Math.min(PAGE_SIZE, totalCount - first));
    const sent = Array.from({ length }, (_, at) => [first + at, photosForView[at] ?? null] as const);
    this.photos.update((photos) => new Map([...photos, ...sent]));
    this.total.set(totalCount);
    this.show(this.index());
  }

  get deletionCount(): number {
    return this.deletions();
  }

  /** Keeps what happened to a photo, so that it is still there when the member comes back to it. */
  update(photoId: number, change: (photo: PreviewPhoto) => PreviewPhoto): void {
    this.photos.update(
      (photos) => new Map([...photos].map(([at, photo]) => [at, photo?.id === photoId ? change(photo) : photo])),
    );
  }

  /** Those behind it move up. */
  remove(photoId: number): void {
    const place = [...this.photos()].find(([, photo]) => photo?.id === photoId)?.[0];
    if (place === undefined) {
      return;
    }
    this.deletions.update((count) => count + 1);
    this.photos.update(
      (photos) =>
        new Map(
          [...photos].filter(([at]) => at !== place).map(([at, photo]) => [at > place ? at - 1 : at, photo] as const),
        ),
    );
    this.total.update((total = 1) => total - 1);
    this.show(this.index() > place ? this.index() - 1 : this.index());
  }

  /** Or the nearest one that is there. Where none is, nothing is left to count. */
  private show(index: number): void {
    this.index.set(Math.max(0, Math.min(index, this.total()! - 1)));
    if (this.current() === null) {
      const other = this.nextIndex() ?? this.previousIndex();
      this.index.set(other ?? 0);
      this.total.update((total) => (other === undefined ? 0 : total));
    }
  }

  /** The next place in a direction that may hold a photo, as far as the last one. */
  private find(step: 1 | -1, last: number): number | undefined {
    let index = this.index() + step;
    while (this.photos().get(index) === null) {
      index += step;
    }
    return (last - index) * step >= 0 ? index : undefined;
  }
}
