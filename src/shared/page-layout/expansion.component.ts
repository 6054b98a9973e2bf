/*
 * Wraps a Material expansion panel around the host's content and adds an optional button row below
 * it. Inputs flow down into the panel and its looks; the press of the button is the one thing
 * reported back. Texts are shown as they come, so the host has to translate them, the default
 * label included.
 */
import { Component, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatExpansionModule, type MatAccordionTogglePosition } from '@angular/material/expansion';

/** A panel that folds, with a title, a description and one action. */
@Component({
  selector: 'zn-expansion',
  imports: [MatButton, MatExpansionModule],
  template: `
    <mat-expansion-panel [expanded]="expanded()" [togglePosition]="togglePosition()">
      <mat-expansion-panel-header>
        <mat-panel-title>{{ title() }}</mat-panel-title>
        <mat-panel-description>{{ description() }}</mat-panel-description>
      </mat-expansion-panel-header>
      <ng-content />
      @if (isButtonShown()) {
        <mat-action-row [class.close]="isClosedButton()">
          <button
            type="button"
            [matButton]="isBorderedButton() ? 'outlined' : 'text'"
            [class.link]="isLinkButton()"
            (click)="buttonPressed.emit()"
          >
            {{ btnSaveLabel() }}
          </button>
        </mat-action-row>
      }
    </mat-expansion-panel>
  `,
  styles: `
    :host {
      --mat-expansion-actions-divider-color: var(--line);
    }

    .close {
      margin-block-start: -100px;
      border: 0;
    }

    .link {
      text-decoration: underline;
    }
  `,
})
export class ExpansionComponent {
  readonly title = input<string>();
  readonly description = input<string>();
  readonly btnSaveLabel = input('Save');
  readonly isButtonShown = input(true);
  /**
   * Underlines the label; it can be combined with the border, as the two are set separately.
   */
  readonly isLinkButton = input(false);
  readonly isBorderedButton = input(false);
  /** Moves the button up beside the end of the content. */
  readonly isClosedButton = input(false);
  readonly togglePosition = input<MatAccordionTogglePosition>('after');
  /**
   * Goes one way: when the user folds the panel, the host is not told.
   */
  readonly expanded = input(false);
  /**
   * A press does not fold the panel; that is left to the host.
   */
  readonly buttonPressed = output();
}
