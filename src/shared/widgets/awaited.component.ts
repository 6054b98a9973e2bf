import { Component, computed, input, type ResourceRef } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import { LoadFailureComponent } from './load-failure.component';

/**
 * Stands where the value of a resource would stand: outlines while it is on its way, and a way to ask again when it did
 * not come. `@if (badges.hasValue()) { … } @else { <zn-awaited [of]="badges" /> }` keeps what is shown while it loads
 * anew. Outlines in the shape of the content go inside.
 */
@Component({
  selector: 'zn-awaited',
  imports: [LoadFailureComponent, TranslatePipe],
  template: `
    @if (of().status() === 'error') {
      <zn-load-failure [class.compact]="isCompact()" [messageKey]="messageKey()" (retry)="of().reload()" />
    } @else {
      <div role="status" [attr.aria-label]="'loading' | translate">
        <ng-content>
          <div class="stack">
            @for (line of lines(); track line) {
              <span class="bone"></span>
            }
          </div>
        </ng-content>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AwaitedComponent {
  readonly of = input.required<Pick<ResourceRef<unknown>, 'reload' | 'status'>>();
  /** How many lines the outlines have. */
  readonly bones = input(3);
  readonly messageKey = input('listDidNotArrive');
  /** Where a failure has little room. */
  readonly isCompact = input(false);

  protected readonly lines = computed(() => Array.from({ length: this.bones() }, (_, line) => line));
}
