/*
 * Shows one explanation and a link to the sync log. The route's data names the explanation by its
 * text key.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { DescriptionNoteComponent } from './description-note.component';

/** Explains one reason why the CRM refuses changes. The log names those who are concerned. */
@Component({
  selector: 'crm-issue',
  imports: [DescriptionNoteComponent, RouterLink, TranslatePipe],
  template: `
    <zn-description-note [description]="descriptionKey | translate" />
    <div>
      <a class="btn" routerLink="/admin/crm/issues-logs/sync-log">{{ 'crmToSyncLog' | translate }}</a>
    </div>
  `,
  host: { class: 'card stack narrow' },
})
export class IssueComponent {
  /**
   * Read once, when the component is created, so later changes of the route data do not reach it.
   * The cast is unchecked: the route has to set descriptionKey.
   */
  protected readonly descriptionKey = inject(ActivatedRoute).snapshot.data['descriptionKey'] as string;
}
