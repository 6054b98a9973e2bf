/*
 * Shows markup kept in the store and has no inputs: another part of the app opens the dialog by
 * putting markup there. The markup drives both steps, first the fetching of the dialog's code and
 * then, inside the deferred block, whether the dialog is shown.
 */
import { Component, inject, ViewEncapsulation } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectEmbedFormHtml } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { fetchWhenNeeded } from '../../core/browser/fetch-when-needed';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';

/** Shows the outside donation form that an administrator embedded, over whatever page the member is on. */
@Component({
  selector: 'zn-embed-form-dialog',
  imports: [DialogComponent, SafeHtmlPipe],
  template: `
    @defer (when isFetched()) {
      <zn-dialog
        [fullSize]="true"
        [shouldShow]="embedFormHtml() !== ''"
        [hasXButton]="true"
        [hasControlsSection]="false"
        (dialogClose)="handleDialogClose()"
      >
        <div class="embedded-form" [innerHTML]="embedFormHtml() | safeHtml: true"></div>
      </zn-dialog>
    }
  `,
  // The form's own markup carries no mark by which a component's styles would find it.
  encapsulation: ViewEncapsulation.None,
  styles: `
    .embedded-form {
      max-block-size: 80vh;
      overflow: auto;

      iframe {
        display: block;
        max-inline-size: 100%;
      }
    }

    /* For buttons without a look of their own: whatever the form brings along goes first. */
    :where(.embedded-form) button {
      min-block-size: var(--control);
      padding: 6px 18px;
      border: 1px solid var(--primary-line);
      border-radius: var(--r-m);
      color: var(--primary-ink);
    }

    @media (max-width: 1024px) {
      .embedded-form {
        max-block-size: 90vh;

        iframe {
          block-size: 90vh;
        }
      }
    }
  `,
})
export class EmbedFormDialogComponent {
  private readonly store = inject(Store);

  protected readonly embedFormHtml = this.store.selectSignal(selectEmbedFormHtml);
  protected readonly isFetched = fetchWhenNeeded(this.embedFormHtml, () =>
    Promise.all([import('../../shared/dialogs/dialog.component'), import('../../shared/pipes/safe-html.pipe')]),
  );

  /**
   * Closing is a change of state and not a call on the dialog: it writes back the very value that
   * shouldShow compares with, and the signal then hides the dialog. Without it the store would
   * still hold the form after the member had closed it.
   */
  protected handleDialogClose(): void {
    this.store.dispatch(AppActions.setEmbedFormHtml({ html: '' }));
  }
}
