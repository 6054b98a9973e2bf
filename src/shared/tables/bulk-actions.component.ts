import { BreakpointObserver } from '@angular/cdk/layout';
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { Selection } from './selection';

/**
 * Stands around a table or a list. Once rows are chosen it shows what can be done with them: the buttons inside it,
 * above the list or, on a phone, at the window's lower edge.
 */
@Component({
  selector: 'zn-bulk-actions',
  imports: [TranslatePipe],
  template: `
    @let count = selection().count();
    @if (count > 0) {
      <div class="toolbar bulk" role="region" [attr.aria-label]="'chosenRows' | translate" [class.dock]="isPhone()">
        <b class="strong" role="status">{{ languageService.mapTranslateParameter('numberChosen', count) }}</b>
        <ng-content select="button, a" />
        @if (selection().mayChooseWholeList()) {
          <button type="button" class="btn quiet push" (click)="selection().chooseWholeList()">
            {{ languageService.mapTranslateParameter('chooseAllRows', selection().totalCount()) }}
          </button>
        }
        <button type="button" class="btn quiet push" [attr.id]="clearId()" (click)="selection().clear()">
          {{ 'clearChoice' | translate }}
        </button>
      </div>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }

    .dock {
      order: 1;
    }

    /* The last rows of a long list keep their actions in sight. */
    .bulk:not(.dock) {
      position: sticky;
      inset-block-start: var(--main-header-height);
      z-index: var(--z-sticky);
    }

    /* Without the space that a page leaves below the wide header. */
    @media (min-width: 1025px) {
      .bulk:not(.dock) {
        inset-block-start: calc(var(--main-header-height) - 14px);
      }
    }

    /* A dialog scrolls by itself, with its own space above and below what it holds. */
    :host-context(.dialog-body) .bulk:not(.dock) {
      inset-block-start: calc(-1 * var(--s-3));
    }

    :host-context(.dialog-body) .dock {
      inset-block-end: calc(-1 * var(--s-5));
    }

    .push + .push {
      margin-inline-start: 0;
    }
  `,
})
export class BulkActionsComponent<T> {
  protected readonly languageService = inject(LanguageService);

  readonly selection = input.required<Selection<T>>();
  readonly clearId = input<string>();

  /** As wide as the window where tables become blocks. */
  protected readonly isPhone = toSignal(
    inject(BreakpointObserver)
      .observe('(max-width: 600px)')
      .pipe(map(({ matches }) => matches)),
    { initialValue: false },
  );
}
