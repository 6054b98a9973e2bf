import {
  type OverlayRef,
  createFlexibleConnectedPositionStrategy,
  createOverlayRef,
  createRepositionScrollStrategy,
} from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import { DestroyRef, Directive, ElementRef, Injector, type Type, inject, input, signal } from '@angular/core';
import { RichTextTooltipComponent } from './rich-text-tooltip.component';

let nextId = 0;

/** Shows markup, and a component if wanted, beside its element while the pointer or the focus is on it. */
@Directive({
  selector: '[znRichTextTooltip]',
  host: {
    '[attr.aria-describedby]': 'isShown() ? id : null',
    '(mouseenter)': 'show()',
    '(mouseleave)': 'hide()',
    '(focusin)': 'show()',
    '(focusout)': 'hide()',
    '(keydown.escape)': 'hide()',
  },
})
export class RichTextTooltipDirective {
  private readonly injector = inject(Injector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private overlay?: OverlayRef;

  readonly znRichTextTooltip = input<string | null>('');
  readonly bodyComponent = input<Type<unknown> | null>(null);
  readonly bodyComponentInputs = input<Record<string, unknown>>({});
  readonly richTextContainerClass = input('');
  readonly bodyComponentContainerClass = input('');
  /** The side of the tooltip that lies at the middle of the element. */
  readonly overlayX = input<'start' | 'center' | 'end'>('center');

  protected readonly id = `zn-rich-text-tooltip-${nextId++}`;
  protected readonly isShown = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.overlay?.dispose());
  }

  protected show(): void {
    this.overlay ??= this.createOverlay();
    if (this.overlay.hasAttached()) {
      return;
    }
    const tooltip = this.overlay.attach(new ComponentPortal(RichTextTooltipComponent));
    tooltip.setInput('id', this.id);
    tooltip.setInput('richText', this.znRichTextTooltip() ?? '');
    tooltip.setInput('bodyComponent', this.bodyComponent());
    tooltip.setInput('bodyComponentInputs', this.bodyComponentInputs());
    tooltip.setInput('richTextContainerClass', this.richTextContainerClass());
    tooltip.setInput('bodyComponentContainerClass', this.bodyComponentContainerClass());
    this.isShown.set(true);
  }

  protected hide(): void {
    this.overlay?.detach();
    this.isShown.set(false);
  }

  private createOverlay(): OverlayRef {
    return createOverlayRef(this.injector, {
      positionStrategy: createFlexibleConnectedPositionStrategy(this.injector, this.host)
        .withPositions([
          { originX: 'center', originY: 'bottom', overlayX: this.overlayX(), overlayY: 'top', offsetY: 12 },
          { originX: 'center', originY: 'top', overlayX: this.overlayX(), overlayY: 'bottom', offsetY: -12 },
        ])
        .withViewportMargin(8),
      scrollStrategy: createRepositionScrollStrategy(this.injector),
    });
  }
}
