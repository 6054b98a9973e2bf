/*
 * Guards a one-field form through protectChanges, which is given a function that tells whether the
 * field is dirty. Typing makes the control dirty, and the save button just marks it pristine
 * again, without storing the text anywhere.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { protectChanges } from '../../unsaved-changes/protect-changes';
import { KitStateComponent } from '../kit-state.component';

/** A form that is not left, closed or loaded anew without a question while it has unsaved changes. */
@Component({
  selector: 'kit-unsaved-changes-section',
  imports: [KitStateComponent, ReactiveFormsModule, RouterLink],
  template: `
    <kit-state name="A form with unsaved changes">
      <div class="field">
        <label for="kit-motto">Motto</label>
        <input class="input" id="kit-motto" [formControl]="motto" />
      </div>
      <div class="line">
        <button type="button" class="btn primary" (click)="motto.markAsPristine()">Save</button>
        <a class="btn" routerLink="/feed">Leave</a>
      </div>
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class UnsavedChangesSectionComponent {
  protected readonly motto = new FormControl('Per aspera ad lacum');

  constructor() {
    // Passes a function, not the value: dirty is false at construction, and a plain boolean would
    // stay so.
    protectChanges(() => this.motto.dirty);
  }
}
