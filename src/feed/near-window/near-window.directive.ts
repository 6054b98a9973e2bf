import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { NearWindowObserver } from './near-window-observer';
import { RowView } from './row-view';

/** In milliseconds, for the pictures of a row. */
const TIME_TO_COMPLETE = 3000;

/** Tells whether an element is in the window or not far from it, so that what is far can be left out. */
@Directive({
  selector: '[nearWindow]',
  host: {
    '[style.min-block-size.px]': 'view().isComplete() ? null : view().height()',
    '(click)': 'keep()',
    '(input)': 'keep()',
  },
})
export class NearWindowDirective {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private completion?: ReturnType<typeof setTimeout>;

  readonly view = input(new RowView());
  /** The element came near. */
  readonly nearWindow = output();

  constructor() {
    const observer = inject(NearWindowObserver);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const stop = observer.observe(this.element, {
        comeNear: () => this.comeNear(),
        goFar: (height) => this.goFar(height),
      });
      destroyRef.onDestroy(() => {
        stop();
        clearTimeout(this.completion);
      });
    });
  }

  /** The page is about to close. */
  rememberHeight(): void {
    this.view().rememberHeight(this.element.offsetHeight);
  }

  /** What somebody typed, unfolded or started inside would be lost. */
  protected keep(): void {
    this.view().isKept = true;
    this.view().isComplete.set(true);
  }

  private comeNear(): void {
    this.view().isNear.set(true);
    this.completion = setTimeout(() => this.view().isComplete.set(true), TIME_TO_COMPLETE);
    this.nearWindow.emit();
  }

  private goFar(height: number): void {
    if (this.view().isNear() && !this.view().isKept && !this.element.contains(document.activeElement)) {
      clearTimeout(this.completion);
      this.view().rememberHeight(height);
      this.view().isNear.set(false);
    }
  }
}
