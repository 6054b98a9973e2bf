import { Service } from '@angular/core';

export interface NearWindowListener {
  comeNear(): void;
  goFar(height: number): void;
}

/** One observer for many elements: two hundred of their own would cost time with each scroll. */
abstract class DistanceObserver {
  private readonly listeners = new Map<Element, NearWindowListener>();
  /** What has come near and is yet to be drawn: one row a frame, so that no frame takes long. */
  private readonly coming = new Set<Element>();
  private isDrawing = false;
  private readonly observer: IntersectionObserver;

  /** What is less than so many percent of the window's height away from it is near. */
  constructor(reach: number) {
    this.observer = new IntersectionObserver((entries) => this.follow(entries), { rootMargin: `${reach}% 0%` });
  }

  observe(element: Element, listener: NearWindowListener): () => void {
    this.listeners.set(element, listener);
    this.observer.observe(element);
    return () => {
      this.listeners.delete(element);
      this.coming.delete(element);
      this.observer.unobserve(element);
    };
  }

  private follow(entries: readonly IntersectionObserverEntry[]): void {
    // A busy browser tells several moves of a row at once: the last one counts.
    const last = new Map(entries.map((entry) => [entry.target, entry]));
    for (const { target, isIntersecting, boundingClientRect } of [...last.values()].toSorted(byDistance)) {
      if (isIntersecting) {
        this.coming.add(target);
      } else {
        this.coming.delete(target);
        this.listeners.get(target)?.goFar(boundingClientRect.height);
      }
    }
    if (!this.isDrawing) {
      this.letNextCome();
    }
  }

  private letNextCome(): void {
    const [next] = this.coming;
    this.isDrawing = !!next;
    if (next) {
      this.coming.delete(next);
      this.listeners.get(next)?.comeNear();
      requestAnimationFrame(() => this.letNextCome());
    }
  }
}

/** Observes single rows. */
@Service()
export class NearWindowObserver extends DistanceObserver {
  constructor() {
    super(150);
  }
}

/** Observes sections of rows. They reach far enough for a search in the page to find what was read a moment ago. */
@Service()
export class SectionObserver extends DistanceObserver {
  constructor() {
    super(2000);
  }
}

/** From the middle of the window. */
const byDistance = (a: IntersectionObserverEntry, b: IntersectionObserverEntry): number => distance(a) - distance(b);

function distance({ boundingClientRect: { top, bottom } }: IntersectionObserverEntry): number {
  const middle = innerHeight / 2;
  return Math.max(top - middle, middle - bottom, 0);
}
