/*
 * Shows one button for each view and emits the view of the one that was clicked. Which button
 * looks pressed depends on selectedView alone, so the switch moves only when the host passes the
 * new view back.
 */
import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { DirectoryView } from '../model/directory-view';

/** Switches between the list and the map. */
@Component({
  selector: 'directory-view-selector',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="toggle" role="group" [attr.aria-label]="'showAs' | translate">
      @for (option of options; track option.view) {
        @let isOn = option.view === selectedView();
        <button
          type="button"
          [attr.aria-label]="option.name | translate"
          [attr.aria-pressed]="isOn"
          [class.on]="isOn"
          (click)="changeView.emit(option.view)"
        >
          <mat-icon class="i small">{{ option.icon }}</mat-icon>
          <span class="desk">{{ option.name | translate }}</span>
        </button>
      }
    </div>
  `,
})
export class DirectoryViewSelectorComponent {
  /**
   * With null neither button is pressed.
   */
  readonly selectedView = input<DirectoryView | null>(DirectoryView.List);
  /**
   * A click on the view that is already shown emits as well.
   */
  readonly changeView = output<DirectoryView>();

  /**
   * The template tracks the buttons by view, so each view may stand here only once.
   */
  protected readonly options = [
    { view: DirectoryView.List, icon: 'format_list_bulleted', name: 'list' },
    { view: DirectoryView.Map, icon: 'map', name: 'map' },
  ];
}
