import { Component, computed, effect, inject, input, linkedSignal, output, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatSelect } from '@angular/material/select';
import { MatTooltip } from '@angular/material/tooltip';
import { MobileService } from '../../core/device/mobile.service';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { YesNoDialogComponent } from '../dialogs/yes-no-dialog.component';
import { FORM_FIELD } from '../form-field/form-field';
import { TranslatePipe } from '../pipes/translate.pipe';
import { fieldText } from './field-text';
import type { SelectItem } from './select-item';
import { extractSelectionId } from './selection-id';

/**
 * A choice from a list, driven by inputs and outputs. `T` is what is chosen: an id, or a list of ids when several
 * entries may be chosen.
 */
@Component({
  selector: 'zn-select',
  imports: [FORM_FIELD, MatOption, MatSelect, MatTooltip, ReactiveFormsModule, TranslatePipe, YesNoDialogComponent],
  templateUrl: './select.component.html',
  styles: `
    mat-form-field {
      inline-size: 100%;
    }

    .lines {
      white-space: pre-line;
    }
  `,
})
export class SelectComponent<T> {
  readonly dataList = input<readonly SelectItem[] | null>([]);
  readonly selectedValue = input<T | { id: T } | null>();
  readonly isMultiple = input(false);
  readonly required = input(false);
  /** The label: "Select" unless given, none when null. */
  readonly placeholder = input<string | null>();
  readonly selectIsRequiredKey = input<string | null>();
  readonly isDisabled = input(false);
  /** Shows that a choice is missing before the member has been here. */
  readonly touched = input(false);
  readonly disabledOptions = input<readonly (number | string)[] | null>([]);
  /** "string" keeps ids that are texts; otherwise ids are whole numbers. */
  readonly idType = input<'string' | null>();
  /** The field of an entry that is handed out in place of its id. */
  readonly outputValue = input<string | null>();
  readonly toolTipProperty = input<string | null>();
  readonly forceNotShowNoneOption = input(false);
  /** Each change has to be approved in a dialog. */
  readonly isCancelable = input(false);
  readonly approveDialogTitle = input<string | null>();
  readonly approveDialogContent = input<string | null>();
  readonly znEducationIndex = input<number | string>();
  readonly basicProfileIndexInput = input<number | string>();

  readonly selectedValueChanged = output<T | null>();
  readonly selectedOldValueChanged = output<T | null>();
  readonly closed = output<T | null>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly fieldText = fieldText;
  /** Without its parts the field gets an id of its own. */
  protected readonly id = computed(() => {
    const parts = [this.znEducationIndex(), this.basicProfileIndexInput()];
    return parts.some((part) => part !== undefined) ? `znSelect-${parts.join('-')}` : '';
  });
  protected readonly isAsking = signal(false);
  protected readonly control = new FormControl<unknown>(null);

  /** A list that is built anew but holds the same must not undo what is being ticked. */
  private readonly given = computed(() => this.selectedValue() ?? null, { equal: ObjectHelper.isDeepEqual });
  private readonly value = linkedSignal<T | { id: T } | null>(this.given);
  private readonly selection = computed(() =>
    extractSelectionId(this.value(), this.idType() === 'string' || !!this.outputValue()),
  );
  private valueToApprove: T | null = null;

  constructor() {
    effect(() => this.control.setValue(this.selection()));
    effect(() => this.touched() && this.control.markAsTouched());
    effect(() => (this.isDisabled() ? this.control.disable() : this.control.enable()));
    effect(() => {
      this.control.setValidators(this.required() ? Validators.required : null);
      this.control.updateValueAndValidity();
    });
  }

  protected valueOf(item: object): unknown {
    return (item as Record<string, unknown>)[this.outputValue() || 'id'];
  }

  protected onSelectedValueChanged(value: T | null | undefined): void {
    this.valueToApprove = value ?? null;
    if (this.isCancelable()) {
      this.isAsking.set(true);
    } else {
      this.onApproveSelectedValueChanged();
    }
  }

  protected onApproveSelectedValueChanged(): void {
    this.selectedOldValueChanged.emit(this.selection() as T | null);
    this.value.set(this.valueToApprove);
    this.selectedValueChanged.emit(this.valueToApprove);
  }

  /** Whatever way the dialog was left, the field shows the value in force. */
  protected onDialogClose(): void {
    this.control.setValue(this.selection());
  }

  protected onClosed(): void {
    this.closed.emit((this.control.value ?? (this.isMultiple() ? [] : null)) as T | null);
  }
}
