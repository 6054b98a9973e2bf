import { Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectEmbedFormHtml } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';

/** Shows the outside donation form that an administrator embedded, over whatever page the member is on. */
@Component({
  selector: 'zn-embed-form-dialog',
  imports: [DialogComponent, SafeHtmlPipe],
  template: `
    @if (embedFormHtml(); as html) {
      <zn-dialog
        [fullSize]="true"
        [shouldShow]="true"
        [hasXButton]="true"
        [hasControlsSection]="false"
        (dialogClose)="handleDialogClose()"
      >
        <div [innerHTML]="html | safeHtml: true"></div>
      </zn-dialog>
    }
  `,
  styles: `
    div {
      max-block-size: 80vh;
      overflow: auto;
    }

    @media (max-width: 1024px) {
      div {
        max-block-size: 90vh;
      }
    }
  `,
})
export class EmbedFormDialogComponent {
  private readonly store = inject(Store);

  protected readonly embedFormHtml = this.store.selectSignal(selectEmbedFormHtml);

  protected handleDialogClose(): void {
    this.store.dispatch(AppActions.setEmbedFormHtml({ html: '' }));
  }
}
