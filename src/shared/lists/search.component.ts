import { Component, computed, effect, type ElementRef, inject, input, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { debounceTime, Subject } from 'rxjs';
import { DynamicPlaceholderDirective } from '../directives/dynamic-placeholder.directive';
import { TranslatePipe } from '../pipes/translate.pipe';

/** The free-text search of a board. Its text reaches the page once typing pauses. */
@Component({
  selector: 'zn-search',
  imports: [DynamicPlaceholderDirective, MatIcon, TranslatePipe],
  template: `
    <span class="search">
      <mat-icon class="i">search</mat-icon>
      <input
        #box
        type="text"
        autocomplete="off"
        [attr.id]="fieldId()"
        [attr.aria-label]="labelKey() | translate"
        [attr.maxlength]="maxLength()"
        [dynamicPlaceholder]="placeholderKey() | translate"
        (input)="typed.next(box.value)"
        (keydown.escape)="clear($event)"
      />
    </span>
    @if (shouldDisplayFilter()) {
      <button
        type="button"
        class="icon-btn touch"
        [attr.aria-label]="'filter' | translate"
        (click)="displayFilter.emit()"
      >
        <mat-icon class="i">filter_list</mat-icon>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s-2);
      min-inline-size: 0;
    }

    .search {
      flex: 1;
    }
  `,
})
export class SearchComponent {
  private readonly router = inject(Router);

  readonly fieldId = input<string>();
  readonly placeholderKey = input('search');
  /** What the box is called, where another one stands beside it. */
  readonly labelKey = input('search');
  readonly freeText = input<string | null>();
  /**
   * The query parameter that keeps the text, for a page that somebody comes back to. The page reads it there too, and
   * leaves out `freeText`.
   */
  readonly addressParameter = input<string>();
  readonly maxLength = input(100);
  /** Shows the button that opens the filters on a narrow screen. */
  readonly shouldDisplayFilter = input(false);

  protected readonly typed = new Subject<string>();
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private readonly address = toSignal(this.router.routerState.root.queryParamMap);
  private readonly text = computed(() => {
    const parameter = this.addressParameter();
    return (parameter ? this.address()?.get(parameter) : this.freeText()) ?? '';
  });
  private sentText: string | null = null;

  readonly changeSearch = output<string>();
  readonly displayFilter = output();

  constructor() {
    this.typed.pipe(debounceTime(300), takeUntilDestroyed()).subscribe((text) => {
      this.sentText = text;
      this.keepInAddress(text);
      this.changeSearch.emit(text);
    });
    // A page that hands back the text just sent, maybe without its blanks, must not undo what was typed since.
    effect(() => {
      const text = this.text();
      if (text.trim() !== this.sentText?.trim()) {
        this.box().nativeElement.value = text;
      }
      this.sentText = null;
    });
  }

  /** An empty box leaves the key to whatever is around it, such as a dialog. */
  protected clear(event: Event): void {
    const box = this.box().nativeElement;
    if (box.value) {
      event.stopPropagation();
      event.preventDefault();
      box.value = '';
      this.typed.next('');
    }
  }

  private keepInAddress(text: string): void {
    const parameter = this.addressParameter();
    if (parameter) {
      void this.router.navigate([], {
        queryParams: { [parameter]: text || null },
        queryParamsHandling: 'merge',
        preserveFragment: true,
        replaceUrl: true,
      });
    }
  }
}
