/*
 * Lays the ticks made here over the list that comes in, and hands the merged choices to `save` on
 * a click. `ticks` is the only record of unsaved work: the boxes, the button and the guard against
 * leaving all follow from it and the list. A successful save clears what was sent, and a failed
 * one leaves it for another try.
 */
import { Component, computed, input, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { CheckboxListComponent } from '../../../shared/permissions/checkbox-list.component';
import { changedChoices, levelOf, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import { PermissionLevelComponent } from '../../../shared/permissions/permission-level.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import type { RightsList } from './user-type-rights';

/** A list of rights that folds, for phones. Its ticks count once they are saved, and stay until then. */
@Component({
  selector: 'rights-panel',
  imports: [CheckboxListComponent, MatIcon, PermissionLevelComponent, TranslatePipe],
  template: `
    <details class="fold">
      <summary>
        {{ list().titleKey | translate }}
        <span [znPermissionLevel]="level()"></span>
        <mat-icon class="i">expand_more</mat-icon>
      </summary>
      <div>
        <zn-checkbox-list [choices]="choices()" (choicesChange)="tick($event)" />
        <button class="btn" type="button" [disabled]="isSaving() || !isChanged()" (click)="send()">
          {{ 'save' | translate }}
        </button>
      </div>
    </details>
  `,
})
export class RightsPanelComponent {
  readonly list = input.required<RightsList>();
  /** Answers whether the choices were saved. */
  readonly save = input.required<(choices: readonly PermissionChoice[]) => Promise<boolean>>();

  /** What was ticked or unticked here, by its id. The list shows a change before it is stored, and may take it back. */
  private readonly ticks = signal<ReadonlyMap<string, boolean>>(new Map());
  /**
   * A tick made here wins over the list; the other choices follow it. With Jobs on in the list and
   * unticked here, it shows as off.
   */
  protected readonly choices = computed(() =>
    this.list().choices.map((choice) => ({ ...choice, isOn: this.ticks().get(choice.id) ?? choice.isOn })),
  );
  protected readonly isSaving = signal(false);
  /**
   * A running save counts as a change, since the list may already show the new state and the
   * comparison would then find nothing.
   */
  readonly isChanged = computed(
    () => this.isSaving() || changedChoices(this.list().choices, this.choices()).length > 0,
  );
  /**
   * Follows the list alone, so ticks that are not saved do not alter it.
   */
  protected readonly level = computed(() => levelOf(this.list().choices));

  constructor() {
    protectChanges(() => this.isChanged());
  }

  protected tick(choices: readonly PermissionChoice[]): void {
    // Compared with what is on screen, so just the boxes that were switched now are recorded.
    const changes = changedChoices(this.choices(), choices).map(({ id, isOn }) => [id, isOn] as const);
    this.ticks.update((ticks) => new Map([...ticks, ...changes]));
  }

  protected async send(): Promise<void> {
    // Kept because boxes can still be ticked while the save runs.
    const sent = this.ticks();
    this.isSaving.set(true);
    const isSaved = await this.save()(this.choices());
    this.isSaving.set(false);
    if (isSaved) {
      // Drops only ticks that still are as they were sent. If Jobs went out as off and was ticked
      // again meanwhile, that newer tick stays and can be saved next.
      this.ticks.update((ticks) => new Map([...ticks].filter(([id, isOn]) => sent.get(id) !== isOn)));
    }
  }
}
