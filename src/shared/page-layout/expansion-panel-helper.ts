import type { MatExpansionPanel } from '@angular/material/expansion';

/** Click rules for panels whose header holds controls of its own. Called after the panel has toggled itself. */
export class ExpansionPanelHelper {
  static expandPanelOnlyFromArrow(panel: MatExpansionPanel, event: Event): void {
    event.stopPropagation();
    if (!(event.target as Element).closest('.mat-expansion-indicator')) {
      panel.close();
    }
  }

  static expandPanelExceptFromTitleDescription(panel: MatExpansionPanel, event: Event): void {
    event.stopPropagation();
    if ((event.target as Element).closest('mat-panel-title, mat-panel-description')) {
      panel.close();
    }
  }
}
