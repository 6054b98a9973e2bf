import { CdkDrag, CdkDragHandle } from '@angular/cdk/drag-drop';
import { Component, ElementRef, afterNextRender, inject, input } from '@angular/core';

/** A box without a backdrop that a member moves and resizes while using the page behind it. */
@Component({
  selector: 'zn-floating-dialog',
  imports: [CdkDrag, CdkDragHandle],
  template: `
    <div class="box" cdkDrag cdkDragBoundary="zn-floating-dialog">
      <div class="handle" cdkDragHandle [style.block-size.px]="draggerHeight()"></div>
      <ng-content />
    </div>
  `,
  styleUrl: './floating-dialog.component.scss',
  host: { popover: 'manual' },
})
export class FloatingDialogComponent {
  /** Pixels. */
  readonly draggerHeight = input<number | null>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => host.showPopover?.());
  }
}
