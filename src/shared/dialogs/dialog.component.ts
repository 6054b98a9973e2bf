import { CdkTrapFocus } from '@angular/cdk/a11y';
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  type ElementRef,
  type TemplateRef,
  computed,
  effect,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LayersService } from '../../core/navigation/layers.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import { isClosingKey } from './is-closing-key';

let nextId = 0;

/** The dialogs on the screen, the uppermost last: Escape closes that one only. */
const shownDialogs: DialogComponent[] = [];

/** A dialog inside a page's own template, shown and hidden by `shouldShow`. */
@Component({
  selector: 'zn-dialog',
  imports: [CdkTrapFocus, MatIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './dialog.component.html',
  styleUrl: './dialog.component.scss',
  host: { '(window:keydown)': 'onKeyPressed($event)' },
})
export class DialogComponent {
  readonly title = input<string | null>();
  readonly closeBtnTitle = input('CloseDialogBtn');
  readonly hasControlsSection = input(true);
  readonly footerTemplate = input<TemplateRef<unknown> | null>();
  readonly hasXButton = input(false);
  /** A width limit: a length with its unit, or pixels. */
  readonly size = input<string | number | null>();
  readonly fullSize = input(false);
  readonly smallSize = input(false);
  /** The page hides the dialog itself when `dialogClose` tells it to. */
  readonly letParentControlHide = input(false);
  /** Answers whether the dialog may close, and asks first where something would be lost. */
  readonly mayClose = input<() => Promise<boolean>>();
  readonly popupSectionCssClass = input('');
  readonly iconName = input<string | null>();
  readonly shouldShow = model(false);
  readonly dialogClose = output();

  protected readonly nameId = `zn-dialog-${nextId++}`;
  protected readonly width = computed(() => {
    const size = this.size();
    return typeof size === 'string' && size
      ? size
      : `${this.fullSize() ? 972 : this.smallSize() ? 300 : size || 550}px`;
  });

  /** A text that is too long for the window is scrolled with the arrow keys. */
  protected readonly isScrollable = signal(false);

  private readonly layers = inject(LayersService);
  private readonly overlay = viewChild<ElementRef<HTMLElement>>('overlay');
  private readonly body = viewChild<ElementRef<HTMLElement>>('body');

  constructor() {
    effect((onCleanup) => {
      this.leaveStack();
      if (this.shouldShow()) {
        shownDialogs.push(this);
        onCleanup(this.layers.add(() => this.onDialogClose()));
      }
    });
    // In the browser's top layer no header, card or transformed box of the page can lie above the dialog.
    effect(() => this.overlay()?.nativeElement.showPopover?.());
    effect((onCleanup) => {
      const body = this.body()?.nativeElement;
      if (body && typeof ResizeObserver !== 'undefined') {
        const observer = new ResizeObserver(() => this.isScrollable.set(body.scrollHeight > body.clientHeight));
        observer.observe(body);
        onCleanup(() => observer.disconnect());
      }
    });
    inject(DestroyRef).onDestroy(() => this.leaveStack());
  }

  protected async onDialogClose(): Promise<void> {
    const mayClose = this.mayClose();
    // The second click of two finds it closed.
    if ((mayClose && !(await mayClose())) || !this.shouldShow()) {
      return;
    }
    if (!this.letParentControlHide()) {
      this.shouldShow.set(false);
    }
    this.dialogClose.emit();
  }

  protected onBackgroundClick(event: MouseEvent): void {
    if (event.button === 0 && event.target === event.currentTarget) {
      void this.onDialogClose();
    }
  }

  protected onKeyPressed(event: KeyboardEvent): void {
    if (isClosingKey(event) && shownDialogs.at(-1) === this) {
      event.preventDefault();
      void this.onDialogClose();
    }
  }

  private leaveStack(): void {
    const index = shownDialogs.indexOf(this);
    if (index >= 0) {
      shownDialogs.splice(index, 1);
    }
  }
}
