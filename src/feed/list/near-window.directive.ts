import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output, Service, signal } from '@angular/core';

type Listener = (entry: IntersectionObserverEntry) => void;

/** One observer for all rows: two hundred of their own would cost time with each scroll. */
@Service()
class NearWindowObserver {
  private readonly listeners = new Map<Element, Listener>();
  private readonly observer = new IntersectionObserver(
    (entries) => entries.forEach((entry) => this.listeners.get(entry.target)?.(entry)),
    { rootMargin: '150% 0%' },
  );

  observe(element: Element, listener: Listener): () => void {
    this.listeners.set(element, listener);
    this.observer.observe(element);
    return () => {
      this.listeners.delete(element);
      this.observer.unobserve(element);
    };
  }
}

/** Tells whether an element is in the window or not far from it, so that what is far can be left out. */
@Directive({ selector: '[nearWindow]', exportAs: 'nearWindow', host: { '(click)': 'keep()', '(input)': 'keep()' } })
export class NearWindowDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isKept = false;

  /** The element came near. */
  readonly nearWindow = output();
  readonly isNear = signal(false);
  /** In pixels, when it was last near. */
  readonly height = signal<number | null>(null);

  constructor() {
    const observer = inject(NearWindowObserver);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const stop = observer.observe(this.element, ({ isIntersecting, boundingClientRect }) => {
        if (isIntersecting) {
          this.isNear.set(true);
          this.nearWindow.emit();
        } else if (this.isNear() && !this.isKept && !this.element.contains(document.activeElement)) {
          this.height.set(boundingClientRect.height);
          this.isNear.set(false);
        }
      });
      destroyRef.onDestroy(stop);
    });
  }

  /** What somebody typed, unfolded or started inside would be lost. */
  protected keep(): void {
    this.isKept = true;
  }
}
