/*
 * Loads the platform's one donation record into a switch and a form, and writes changes back from
 * either. Both ways of writing read the record again first, so that what somebody else stored
 * meanwhile is kept, and then share the steps that send it, show the result and clear the saving
 * state. The id decides how a record is sent: 0 creates it, another value updates it. The state of
 * the switch is held apart from the loaded record, because it can be on before anything is stored.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { finalize, map, type Observable, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { injectReadBeforeSaving } from '../../../../core/saving/read-before-saving';
import { SharedForm } from '../../../../core/saving/shared-form';
import { SubscriptionService } from '../../../../core/settings/subscription.service';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { UrlValidators } from '../../../../core/validators/url-validators';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { FoldCardComponent } from '../../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../../shared/small-controls/switch.component';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../../shared/widgets/awaited.component';
import { textErrorKey } from '../../text-error-key';
import type { Donation } from './donation';
import { DonationService } from './donation.service';

const LONGEST_TEXT = 255;
/**
 * Shared by both texts, which need 2 to 255 characters. minLength lets an empty text pass, so it
 * takes required to refuse that.
 */
const lengths = [Validators.required, Validators.minLength(2), Validators.maxLength(LONGEST_TEXT)];

/**
 * Takes the place of a missing record, so that the methods below need not handle null. Its id of 0
 * makes send() create and keeps switch() from sending anything.
 */
const nothingStored: Donation = {
  id: 0,
  header: '',
  subHeader: '',
  link: null,
  isActivate: false,
  hasEmbedForm: false,
  embedFormHtml: '',
};

/** Whether members are asked for donations, in which words, and where they give. */
@Component({
  selector: 'zn-donation',
  imports: [
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    FoldCardComponent,
    MatInput,
    ReactiveFormsModule,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './donation-settings.component.html',
})
export class DonationSettingsComponent {
  private readonly donationService = inject(DonationService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly featureSettings = inject(SubscriptionService).featureSettings;

  protected readonly longestText = LONGEST_TEXT;
  protected readonly textErrorKey = textErrorKey;
  protected readonly form = new FormGroup({
    header: new FormControl('', { nonNullable: true, validators: lengths }),
    subHeader: new FormControl('', { nonNullable: true, validators: lengths }),
    hasEmbedForm: new FormControl(false, { nonNullable: true }),
    embedFormHtml: new FormControl('', { nonNullable: true }),
    link: new FormControl('', {
      nonNullable: true,
      validators: [UrlValidators.urlValidator, Validators.maxLength(LONGEST_TEXT)],
    }),
  });

  /**
   * Loading also sets the switch and resets the form, which leaves the form pristine. The stream
   * runs only after construction, so it may use isOn although that field is declared further down.
   */
  protected readonly donation = rxResource({
    stream: () =>
      this.read().pipe(
        tap((donation) => {
          this.isOn.set(donation.isActivate);
          this.form.reset(textsOf(donation));
        }),
      ),
  });
  private readonly readBeforeSaving = injectReadBeforeSaving();
  /**
   * The form and the read are handed over as functions. textsOf is declared below the class, but
   * exists by the time a component is created.
   */
  private readonly shared = new SharedForm(
    () => this.form,
    () => this.read(),
    textsOf,
  );
  protected readonly isOn = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly canEmbedForm = computed(() => Boolean(this.featureSettings()?.isDonationEmbedFormEnabled));
  /**
   * Undefined until the control first emits, which the reset after loading brings about.
   */
  private readonly isFormChosen = toSignal(this.form.controls.hasEmbedForm.valueChanges);
  /**
   * The stored choice counts only while the subscription allows embedding. If the form is chosen
   * but the feature is off, this is false and the link is asked for.
   */
  protected readonly hasEmbedForm = computed(() => Boolean(this.canEmbedForm() && this.isFormChosen()));

  constructor() {
    // Edits in a form that is switched off do not count as unsaved.
    protectChanges(() => this.isOn() && this.form.dirty);
    // An address that is not asked for is not checked either, and stays as it is stored.
    effect(() => {
      const { link } = this.form.controls;
      if (this.hasEmbedForm()) {
        link.disable();
      } else {
        link.enable();
      }
    });
  }

  /** Before the first save there is nothing to show members, so the switch only opens the form. */
  protected switch(isActivate: boolean): void {
    this.isOn.set(isActivate);
    if (this.donation.value()!.id) {
      // Sends the freshly read record with only isActivate replaced, so texts still being typed
      // stay in the form and are not saved.
      const request$ = this.readBeforeSaving(this.read()).pipe(
        switchMap((stored) => this.send({ ...stored, isActivate })),
      );
      // On success follow() sets the switch from the result. On failure the opposite of the wanted
      // state returns: a refused change from on to off ends as on.
      this.follow(request$).subscribe({ error: () => this.isOn.set(!isActivate) });
    }
    this.eventLogService.log('adminend', 'donations_toggle');
  }

  protected save(): void {
    const { link, ...texts } = this.form.controls;
    // The dirty flags are noted before the request, as they may have changed by the time the
    // answer arrives. Choosing between link and form counts as a text here, because only link is
    // taken out.
    const hasNewTexts = Object.values(texts).some(({ dirty }) => dirty);
    const hasNewLink = link.dirty;
    // Later entries win: the stored record, then the form's values, then the three special cases.
    // With id 0 isActivate becomes true; with id 4 and a stored false it stays false. An emptied
    // link is sent as null, and a disabled one keeps its stored address.
    const request$ = this.shared.save((values, stored) =>
      this.send({
        ...stored,
        ...values,
        // The first save shows it to members. Later ones leave it as somebody may have switched it meanwhile.
        isActivate: !stored.id || stored.isActivate,
        hasEmbedForm: this.canEmbedForm() && values.hasEmbedForm,
        link: link.disabled ? stored.link : values.link || null,
      }),
    );
    this.follow(request$).subscribe({
      next: (donation) => {
        if (hasNewTexts) {
          this.eventLogService.log('adminend', 'donations_edit_text');
        }
        if (hasNewLink) {
          this.eventLogService.log('adminend', 'donations_edit_link', { target: `Link: ${donation.link ?? ''}` });
        }
      },
      error: failureIsTold,
    });
  }

  private read(): Observable<Donation> {
    return this.donationService.getDonations().pipe(map((donation) => donation ?? nothingStored));
  }

  /**
   * Both ways answer a whole record with its id. The answer to an update is dropped in favour of
   * what was sent, while a creation brings the new id, so that the next save updates.
   */
  private send(donation: Donation): Observable<Donation> {
    return donation.id
      ? this.donationService.updateDonation(donation).pipe(map(() => donation))
      : this.donationService.addDonation(donation);
  }

  /**
   * isSaving is set as soon as this is called but cleared only when the subscription ends, so the
   * result has to be subscribed to at once.
   */
  private follow(request$: Observable<Donation>): Observable<Donation> {
    this.isSaving.set(true);
    return request$.pipe(
      tap((donation) => {
        this.donation.set(donation);
        this.isOn.set(donation.isActivate);
        // A form with edits is left alone, so that text typed while the request ran is not
        // overwritten.
        if (this.form.pristine) {
          this.form.reset(textsOf(donation));
        }
        this.notices.tell('UpdateSuccessful');
      }),
      finalize(() => this.isSaving.set(false)),
    );
  }
}

/** What the form says of it. */
const textsOf = ({ header, subHeader, hasEmbedForm, embedFormHtml, link }: Donation) => ({
  header,
  subHeader,
  hasEmbedForm,
  embedFormHtml,
  link: link ?? '',
});
