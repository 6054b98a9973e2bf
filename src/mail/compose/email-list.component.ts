import { Component, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { isEmail } from '../../core/validators/email-rule';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

export interface EmailEntry {
  /** As it was typed. */
  value: string;
  invalid: boolean;
}

const SEPARATORS = /[\s,;]+/;

let nextId = 0;

/** Takes several e-mail addresses. Those that are none stay in sight, marked; the form decides what to do with them. */
@Component({
  selector: 'email-list',
  imports: [MatIcon, TranslatePipe],
  template: `
    <div class="field">
      <label [for]="id">{{ 'email' | translate }}</label>
      <div class="input tokens">
        @for (entry of entries(); track $index) {
          <span class="chip" [class.bad]="entry.invalid">
            @if (entry.invalid) {
              <mat-icon class="i">warning</mat-icon>
            }
            <span class="cut" [title]="entry.invalid ? ('emailFormatIsIncorrect' | translate) : ''">
              {{ entry.value }}
              @if (entry.invalid) {
                <span class="hidden">{{ 'emailFormatIsIncorrect' | translate }}</span>
              }
            </span>
            <button
              type="button"
              [attr.aria-label]="('remove' | translate) + ' ' + entry.value"
              (click)="remove(entry)"
            >
              <mat-icon class="i">close</mat-icon>
            </button>
          </span>
        }
        <input
          #field
          autocomplete="off"
          inputmode="email"
          type="text"
          [attr.aria-describedby]="id + '-hint'"
          [disabled]="isDisabled()"
          [id]="id"
          (blur)="leave(field)"
          (input)="take(field)"
          (keydown.enter)="$event.preventDefault(); take(field, true)"
        />
      </div>
      <p class="hint" [id]="id + '-hint'">{{ 'typeEmailAddressCommaSeparated' | translate }}</p>
    </div>
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: EmailListComponent, multi: true }],
  host: {
    '(document:mousedown)': 'isPressing = true',
    '(document:mouseup)': 'isPressing = false',
  },
})
export class EmailListComponent extends ValueAccessor<readonly EmailEntry[]> {
  protected readonly id = `email-list-${nextId++}`;
  protected readonly entries = signal<readonly EmailEntry[]>([]);
  protected isPressing = false;

  writeValue(entries: readonly EmailEntry[] | null): void {
    this.entries.set(entries ?? []);
  }

  /** A separator ends an address. So a whole list can be pasted, and phones need no special keys. */
  protected take(field: HTMLInputElement, isComplete = false): void {
    const parts = field.value.split(SEPARATORS);
    const rest = isComplete ? '' : parts.pop()!;
    const values = parts.filter(Boolean);
    if (values.length) {
      this.change([...this.entries(), ...values.map((value) => ({ value, invalid: !isEmail(value) }))]);
    }
    if (rest !== field.value) {
      field.value = rest;
    }
  }

  protected leave(field: HTMLInputElement): void {
    this.reportTouched();
    if (this.isPressing) {
      // A new line of addresses would move what is being pressed away from under the mouse.
      document.addEventListener('mouseup', () => this.take(field, true), { once: true });
    } else {
      this.take(field, true);
    }
  }

  protected remove(entry: EmailEntry): void {
    this.change(this.entries().filter((other) => other !== entry));
  }

  private change(entries: readonly EmailEntry[]): void {
    this.entries.set(entries);
    this.report(entries);
  }
}
