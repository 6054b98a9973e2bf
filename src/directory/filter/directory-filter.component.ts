/*
 * Defines the filter fields once as a template and places them in a full-size dialog in mobile
 * mode, or in a card otherwise. It keeps no filter of its own: the current filter and the inputs
 * come from the parent, and changes, resets and retries go back as events. In the dialog the
 * fields exist only while it is open, so each opening builds them anew.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input, model, output } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import type { DirectoryFilter } from '../model/directory-filter';
import type { FilterInputs } from '../model/filter-inputs';
import { FilterFieldsComponent } from './filter-fields.component';

/** The filters of the directory: a card beside the results, or over them where there is no room for both. */
@Component({
  selector: 'directory-filter',
  imports: [DialogComponent, FilterFieldsComponent, LoadFailureComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (isMobileModeOn()) {
      <zn-dialog
        [footerTemplate]="foot"
        [fullSize]="true"
        [hasXButton]="true"
        [title]="'filterBy' | translate"
        [(shouldShow)]="isDisplayFilter"
      >
        @if (isDisplayFilter()) {
          <ng-container [ngTemplateOutlet]="fields" />
        }
      </zn-dialog>
    } @else {
      <section class="card stack">
        <div class="card-head">
          <h2>{{ 'filterBy' | translate }}</h2>
          <ng-container [ngTemplateOutlet]="reset" />
        </div>
        <ng-container [ngTemplateOutlet]="fields" />
      </section>
    }

    <ng-template #fields>
      @if (inputs(); as inputs) {
        <filter-fields
          [directoryFilter]="directoryFilter()"
          [inputs]="inputs"
          (updateDirectoryFilter)="updateDirectoryFilter.emit($event)"
        />
      } @else if (hasFailed()) {
        <zn-load-failure class="compact" (retry)="retry.emit()" />
      } @else {
        @for (bone of [1, 2, 3, 4]; track bone) {
          <span class="bone field"></span>
        }
      }
    </ng-template>
    <ng-template #reset>
      <button type="button" class="btn quiet" (click)="resetFilter.emit()">{{ 'reset' | translate }}</button>
    </ng-template>
    <ng-template #foot>
      <ng-container [ngTemplateOutlet]="reset" />
      <button type="button" class="btn primary" (click)="isDisplayFilter.set(false)">{{ 'done' | translate }}</button>
    </ng-template>
  `,
  styles: `
    .bone.field {
      block-size: var(--field);
    }
  `,
})
export class DirectoryFilterComponent {
  /**
   * While this is empty, placeholder bars take the place of the fields.
   */
  readonly inputs = input<FilterInputs | null>();
  /**
   * Looked at only while there are no inputs, so fields that are present stay visible even when
   * this is set.
   */
  readonly hasFailed = input(false);
  readonly directoryFilter = input.required<DirectoryFilter>();
  /** Opens the filters over the results. */
  readonly isDisplayFilter = model(false);
  /**
   * Passes on what the fields emit, which may be just a part of the filter.
   */
  readonly updateDirectoryFilter = output<Partial<DirectoryFilter>>();
  /**
   * Resetting leaves the dialog open; the "done" button is what closes it from the foot.
   */
  readonly resetFilter = output();
  readonly retry = output();

  /**
   * The signal itself is kept, not its current value, so the layout follows when the mode changes.
   */
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
}
