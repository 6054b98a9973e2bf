import { Component, effect, type ElementRef, input, output, viewChild } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { debounceTime, Subject, tap } from 'rxjs';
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
        [attr.aria-label]="'search' | translate"
        [attr.maxlength]="maxLength()"
        [dynamicPlaceholder]="placeholderKey() | translate"
        (input)="typed.next(box.value)"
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
  readonly placeholderKey = input('search');
  readonly freeText = input<string | null>();
  readonly maxLength = input(100);
  /** Shows the button that opens the filters on a narrow screen. */
  readonly shouldDisplayFilter = input(false);

  protected readonly typed = new Subject<string>();
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');
  private sentText: string | null = null;

  readonly changeSearch = outputFromObservable(
    this.typed.pipe(
      debounceTime(300),
      tap((text) => (this.sentText = text)),
    ),
  );
  readonly displayFilter = output();

  constructor() {
    // A page that hands back the text just sent must not undo what was typed since.
    effect(() => {
      const text = this.freeText() ?? '';
      if (text !== this.sentText) {
        this.box().nativeElement.value = text;
      }
      this.sentText = null;
    });
  }
}
