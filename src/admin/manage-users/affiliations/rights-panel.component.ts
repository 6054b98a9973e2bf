import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { CheckboxListComponent } from '../../../shared/permissions/checkbox-list.component';
import { changedChoices, levelOf, type PermissionChoice } from '../../../shared/permissions/permission-choice';
import { PermissionLevelComponent } from '../../../shared/permissions/permission-level.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import type { RightsList } from './user-type-rights';

const isSame = (a: readonly PermissionChoice[], b: readonly PermissionChoice[]): boolean =>
  a.length === b.length && changedChoices(a, b).length === 0;

/** A list of rights that folds, for phones. Its ticks count once they are saved. */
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
        <zn-checkbox-list [(choices)]="choices" />
        <button class="btn" type="button" [disabled]="!isChanged()" (click)="save.emit(choices())">
          {{ 'save' | translate }}
        </button>
      </div>
    </details>
  `,
})
export class RightsPanelComponent {
  readonly list = input.required<RightsList>();
  readonly save = output<readonly PermissionChoice[]>();

  /** What is saved elsewhere leaves the ticks here alone. */
  private readonly stored = computed(() => this.list().choices, { equal: isSame });
  protected readonly choices = linkedSignal(() => this.stored());
  readonly isChanged = computed(() => !isSame(this.stored(), this.choices()));
  protected readonly level = computed(() => levelOf(this.stored()));

  constructor() {
    protectChanges(() => this.isChanged());
  }
}
