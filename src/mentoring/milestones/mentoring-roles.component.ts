/*
 * A form control that shows one checkbox per role and keeps the choice as a single number of bits.
 * The form hands its value in through `writeValue`; a click goes through `toggle`, which changes
 * the number and reports it back. The boxes and the message about a missing choice both derive
 * from that one signal, so they cannot disagree.
 */
import { Component, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MentoringRoleEnum } from '../model/mentoring-role';

/** Chooses whom something is for: mentors, mentees or both. The value is the sum of their `MentoringRoleEnum`. */
@Component({
  selector: 'mentoring-roles',
  imports: [MatIcon, TranslatePipe],
  template: `
    <fieldset class="line">
      <legend class="hidden">{{ labelKey() | translate }}</legend>
      <span class="strong" aria-hidden="true">{{ labelKey() | translate }}</span>
      @for (role of roles; track role.bit) {
        <label class="check">
          <input
            type="checkbox"
            [attr.id]="boxId()?.replace('#', role.titleKey)"
            [checked]="includes(role.bit)"
            [disabled]="isDisabled()"
            (change)="toggle(role.bit)"
          />
          {{ role.titleKey | translate }}
        </label>
      }
    </fieldset>
    @if (!value()) {
      <p class="error" role="alert"><mat-icon class="i">warning</mat-icon>{{ missingKey() | translate }}</p>
    }
  `,
  styles: `
    fieldset {
      column-gap: var(--s-5);
    }

    .error {
      padding: 0;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: MentoringRolesComponent, multi: true }],
})
export class MentoringRolesComponent extends ValueAccessor<number> {
  readonly labelKey = input.required<string>();
  /** Says that somebody has to be chosen. */
  readonly missingKey = input.required<string>();

  /** Of each box, with a "#" for "mentor" or "mentee". */
  readonly boxId = input<string>();

  /**
   * The order of the boxes. `titleKey` is both the text key and what replaces the "#" in `boxId`,
   * so changing it changes the ids too.
   */
  protected readonly roles = [
    { bit: MentoringRoleEnum.Mentor, titleKey: 'mentor' },
    { bit: MentoringRoleEnum.Mentee, titleKey: 'mentee' },
  ];
  /**
   * 0 means that nobody is chosen, and shows the message.
   */
  protected readonly value = signal(0);

  writeValue(value: number | null): void {
    // Forms may write null, which becomes 0. Nothing is reported here, since the value comes from
    // the form itself.
    this.value.set(value ?? 0);
  }

  protected includes(role: MentoringRoleEnum): boolean {
    // With 3 both boxes are ticked; with 1 the test for a mentee is 1 & 2 = 0.
    return (this.value() & role) !== 0;
  }

  protected toggle(role: MentoringRoleEnum): void {
    // Flips one bit and leaves the other: 3 ^ 1 = 2 takes the mentor away, 2 ^ 1 = 3 brings it
    // back.
    this.value.update((value) => value ^ role);
    this.report(this.value());
  }
}
