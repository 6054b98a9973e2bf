import { Component, computed, model } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import { isBox, type PermissionChoice } from './permission-choice';

/** Check boxes for what can be allowed, with the switches that belong to them. */
@Component({
  selector: 'zn-checkbox-list',
  imports: [TranslatePipe],
  template: `
    @for (choice of boxes(); track choice.id) {
      <label class="check">
        <input
          #box
          type="checkbox"
          [attr.id]="idOf(choice)"
          [checked]="choice.isOn"
          (change)="set(choice, box.checked)"
        />
        {{ choice.titleKey | translate }}
      </label>
      @for (further of choice.isOn ? switches() : []; track further.id) {
        @if (further.masterId === choice.id) {
          <label class="switch nested">
            <span>{{ further.titleKey | translate }}</span>
            <input
              #toggle
              type="checkbox"
              role="switch"
              [attr.id]="idOf(further)"
              [checked]="further.isOn"
              (change)="set(further, toggle.checked)"
            />
          </label>
        }
      }
    }
    @for (further of switches(); track further.id) {
      @if (further.isExtra) {
        <label class="switch">
          <span>{{ further.titleKey | translate }}</span>
          <input
            #toggle
            type="checkbox"
            role="switch"
            [attr.id]="idOf(further)"
            [checked]="further.isOn"
            (change)="set(further, toggle.checked)"
          />
        </label>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .nested {
      margin-inline-start: calc(20px + var(--s-3));
    }
  `,
})
export class CheckboxListComponent {
  readonly choices = model.required<readonly PermissionChoice[]>();

  protected readonly boxes = computed(() => this.choices().filter(isBox));
  protected readonly switches = computed(() => this.choices().filter((choice) => !isBox(choice)));

  /** Affiliations have none: a phone lists them once for each right that reaches them. */
  protected readonly idOf = ({ id, titleKey }: PermissionChoice) => (id === titleKey ? id : null);

  protected set({ id }: PermissionChoice, isOn: boolean): void {
    this.choices.update((choices) => choices.map((choice) => (choice.id === id ? { ...choice, isOn } : choice)));
  }
}
