import { Component, inject, input, output, viewChild } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { ErrorStateMatcher } from '@angular/material/core';
import { MatDatepicker, MatDatepickerModule } from '@angular/material/datepicker';
import { MatInput } from '@angular/material/input';
import { MobileService } from '../../core/device/mobile.service';
import { FieldErrorPipe } from '../form-field/field-error.pipe';
import { followForm } from '../form-field/follow-form';
import { FORM_FIELD } from '../form-field/form-field';
import { providePlatformDates } from './platform-dates';

/** A day, picked from a calendar. */
@Component({
  selector: 'zn-date-field',
  imports: [FieldErrorPipe, FORM_FIELD, MatDatepickerModule, MatInput, ReactiveFormsModule],
  providers: [providePlatformDates()],
  template: `
    @let told = error() ?? (control() | fieldError: label());
    <mat-form-field>
      <mat-label>{{ label() }}</mat-label>
      <input
        matInput
        autocomplete="off"
        [errorStateMatcher]="errorStateMatcher()"
        [formControl]="control()"
        [id]="fieldId()"
        [matDatepicker]="calendar"
        [max]="max()"
        [min]="min()"
        [readonly]="!isTyped()"
        (click)="isTyped() || calendar.open()"
        (dateChange)="picked.emit($event.value)"
        (keydown.enter)="isTyped() || calendar.open(); isTyped() || $event.preventDefault()"
      />
      <mat-datepicker-toggle matIconSuffix [attr.id]="toggleId()" [for]="calendar" />
      <mat-datepicker
        #calendar
        [restoreFocus]="false"
        [startAt]="startAt()"
        [startView]="startView()"
        [touchUi]="isMobileModeOn()"
        (closed)="opener?.focus()"
        (opened)="rememberOpener()"
      />
      @if (hint()) {
        <mat-hint>{{ hint() }}</mat-hint>
      }
      @if (told) {
        <mat-error>{{ told }}</mat-error>
      }
    </mat-form-field>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      min-inline-size: 0;
    }
  `,
})
export class DateFieldComponent {
  private readonly usualMatcher = inject(ErrorStateMatcher);
  private readonly calendar = viewChild.required<MatDatepicker<Date>>(MatDatepicker);
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  readonly control = input.required<FormControl<Date | null>>();
  readonly label = input.required<string>();
  readonly fieldId = input('');
  /** Of the button that opens the calendar. */
  readonly toggleId = input<string>();
  readonly min = input<Date | null>(null);
  readonly max = input<Date | null>(null);
  /** Lets the day be written, too. Enter then sends the form, as in other fields. */
  readonly isTyped = input(false);
  readonly hint = input('');
  /** In place of what fields usually say; empty where another field says it. */
  readonly error = input<string | null>(null);
  /** When to tell it, if not as soon as the field is left. Whoever looks at the calendar is still there. */
  readonly errorStateMatcher = input<ErrorStateMatcher>({
    isErrorState: (control, form) => !this.calendar().opened && this.usualMatcher.isErrorState(control, form),
  });
  /** Where the calendar opens, if not at the day itself. */
  readonly startAt = input<Date | null>(null);
  readonly startView = input<'month' | 'multi-year'>('month');
  readonly picked = output<Date | null>();

  /**
   * Where the focus goes back to, at once. The calendar itself would wait until it has faded, and take the focus from
   * a field that somebody writes in by then.
   */
  protected opener: HTMLElement | null = null;

  constructor() {
    followForm(this.control);
  }

  protected rememberOpener(): void {
    this.opener = document.activeElement as HTMLElement | null;
  }
}
