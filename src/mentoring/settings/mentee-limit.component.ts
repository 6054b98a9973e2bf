/*
 * Loads the platform's maximum and the member's own limit, lets the member edit the limit in a
 * form and stores it. The answer fills both the form and the saved value. From then on chosen()
 * reads the form as one number or null, and comparing that with the saved value tells whether
 * there are changes. A successful save moves only the saved value, so edits made in the meantime
 * stay in the form and still count as changes.
 */
import { Component, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnMentorshipService } from '../../core/offers/zn-mentorship.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';

/** How many mentees the member takes at a time: any number that the platform allows, or no limit if it has none. */
@Component({
  selector: 'mentee-limit',
  imports: [AwaitedComponent, MatIcon, ReactiveFormsModule, TranslatePipe],
  templateUrl: './mentee-limit.component.html',
  styles: `
    .line {
      gap: 0;
    }

    .input {
      inline-size: 88px;
      text-align: center;
      appearance: textfield;

      &::-webkit-inner-spin-button {
        appearance: none;
      }
    }

    .error {
      padding-inline: 0;
    }

    .btn {
      justify-self: end;
    }
  `,
})
export class MenteeLimitComponent {
  private readonly znMentorshipService = inject(ZnMentorshipService);
  private readonly notices = inject(NoticesService);

  protected readonly limit = rxResource({ stream: () => this.znMentorshipService.getMenteeLimit() });
  protected readonly maximum = computed(() =>
    this.limit.hasValue() ? (this.limit.value().maximumAllowedMentee ?? null) : null,
  );
  /**
   * Infinity lets one comparison serve both cases: without a maximum, no whole number is too
   * large.
   */
  protected readonly most = computed(() => this.maximum() ?? Infinity);
  /** Null for no limit. Members without a number of their own take as many as the platform allows. */
  private readonly answered = computed(() =>
    this.limit.hasValue() ? (this.limit.value().userSelectionLimit ?? this.maximum()) : null,
  );
  /**
   * Follows the answer, but can be overwritten after a save, so that hasChanges is right without
   * loading again.
   */
  private readonly saved = linkedSignal(() => this.answered());
  protected readonly isSaving = signal(false);

  protected readonly form = new FormGroup({
    isLimited: new FormControl(false, { nonNullable: true }),
    amount: new FormControl<number | null>(0),
  });

  constructor() {
    effect(() => {
      const limit = this.answered();
      // A limit of 5 gives a limited form with 5, and null an unlimited one with 0.
      this.form.reset({ isLimited: limit !== null, amount: limit ?? 0 });
    });
  }

  hasChanges(): boolean {
    // Before the answer is there, the form holds only its initial values, which must not count as
    // changes.
    return this.limit.hasValue() && this.chosen() !== this.saved();
  }

  protected amount(): number {
    // An emptied field holds null and counts as 0 here, so a step up from it gives 1.
    return this.form.controls.amount.value ?? 0;
  }

  /**
   * The amount matters only while the form is limited. With a maximum of 5, both 0 and 5 pass,
   * while 6, 1.5, -1 and an empty field do not.
   */
  protected isInvalid(): boolean {
    const { isLimited, amount } = this.form.getRawValue();
    const isAllowed = amount !== null && Number.isInteger(amount) && amount >= 0 && amount <= this.most();
    return isLimited && !isAllowed;
  }

  protected step(by: 1 | -1): void {
    // A step also switches the limit on. Both controls are given because setValue throws if one is
    // missing.
    this.form.setValue({ isLimited: true, amount: this.amount() + by });
  }

  protected save(): void {
    // Taken once before sending, because the form may be edited while the request is under way.
    // What becomes the saved value has to be the number that was sent.
    const limit = this.chosen();
    this.isSaving.set(true);
    this.znMentorshipService
      .postMenteeLimit(limit)
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          this.saved.set(limit);
          this.notices.tell('UpdateSuccessful');
        },
        error: failureIsTold,
      });
  }

  private chosen(): number | null {
    const { isLimited, amount } = this.form.getRawValue();
    return isLimited ? amount : null;
  }
}
