import { DestroyRef, ElementRef, inject, signal, type Signal } from '@angular/core';

export interface ChartSize {
  width: number;
  isRtl: boolean;
}

/** How wide the chart of this component may be, and in which direction it reads. */
export function injectChartSize(): Signal<ChartSize> {
  const { nativeElement: host } = inject<ElementRef<HTMLElement>>(ElementRef);
  const size = signal<ChartSize>({ width: 560, isRtl: false });
  if (typeof ResizeObserver !== 'undefined') {
    const observer = new ResizeObserver(([entry]) => {
      const width = Math.round(entry!.contentRect.width);
      if (width > 0) {
        size.set({ width, isRtl: getComputedStyle(host).direction === 'rtl' });
      }
    });
    observer.observe(host);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
  return size;
}
