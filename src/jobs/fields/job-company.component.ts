/*
 * Lets a user type or choose an employer's name and reports it to the form as plain text. Every
 * text, typed or written by the form, goes through one stream that asks the service for matching
 * companies and keeps them for a later search by name and place. Three flags note whether the text
 * was typed, whether the field was left and whether the answer is there; a typed name is told to
 * the parent once all three are set, in whichever order the last two come. A name chosen from the
 * list is told at once instead.
 */
import { Component, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ControlContainer, NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { of, Subject, switchMap, timer } from 'rxjs';
import { CompaniesService } from '../../core/companies/companies.service';
import { orElse } from '../../core/helpers/or-else';
import { holding } from '../../core/saving/hold';
import type { Company } from '../../shared/company/company';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The name of an employer, with the companies that the platform knows, also those that wait for approval. */
@Component({
  selector: 'job-company',
  imports: [FORM_FIELD, MatAutocompleteModule, MatInput, TranslatePipe],
  template: `
    <mat-form-field>
      <mat-label>{{ placeholder() | translate }}</mat-label>
      <input
        #box
        matInput
        required
        autocomplete="off"
        dir="auto"
        maxlength="255"
        [disabled]="isDisabled()"
        [matAutocomplete]="list"
        [value]="text()"
        (blur)="leave()"
        (input)="type(box.value)"
      />
      <mat-autocomplete #list [displayWith]="titleOf" (optionSelected)="pick($event.option.value)">
        @for (company of suggestions(); track company.id) {
          <mat-option [value]="company">
            <bdi>{{ company.title }}</bdi>
          </mat-option>
        }
      </mat-autocomplete>
      <mat-error>{{ placeholder() | translate }} {{ 'isRequired' | translate }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: JobCompanyComponent, multi: true }],
})
export class JobCompanyComponent extends ValueAccessor<string> {
  readonly placeholder = input('Company');
  /** Says that the name is missing. */
  readonly isMissing = input(false);
  readonly onCompanySelected = output<Company>();
  /** The field was left with a name that was typed, not chosen. */
  readonly onCompanyBlur = output();

  protected readonly text = signal('');
  protected readonly suggestions = signal<readonly Company[]>([]);
  /**
   * Handed to the autocomplete as a bare function, so it makes no use of the component. A text
   * passes as it is, and null becomes an empty text.
   */
  protected readonly titleOf = (company: Company | string | null) =>
    typeof company === 'string' ? company : (company?.title ?? '');

  private readonly form = inject(ControlContainer);
  private readonly field = viewChild.required(MatInput);
  private readonly typed = new Subject<string>();
  private isTyped = false;
  private isLeft = false;
  private isLookedUp = false;
  private known: readonly Company[] = [];

  constructor() {
    super();
    const companiesService = inject(CompaniesService);
    // switchMap drops the search for an older text, and the timer inside it waits 500 ms, so quick
    // typing leads to one request for the last text. An empty text gives an empty list at once,
    // without a request.
    this.typed
      .pipe(
        switchMap((text) => {
          const companies$ = text
            ? timer(500).pipe(
                switchMap(() => companiesService.getApprovedAndPendingCompanies(text)),
                orElse(this.known),
              )
            : of([]);
          // The form is held just for a typed text; a name that the form itself writes is looked
          // up in the background.
          return this.isTyped ? companies$.pipe(holding(this.form.control!)) : companies$;
        }),
        takeUntilDestroyed(),
      )
      .subscribe((companies) => {
        this.known = companies.toSorted((a, b) => a.title.toLowerCase().localeCompare(b.title.toLowerCase()));
        // A name that the form wrote fills the known companies but opens no suggestions.
        this.suggestions.set(this.isTyped ? this.known : []);
        this.isLookedUp = true;
        this.tellTyped();
      });
    effect(() => {
      // The inner input has no form control from which Material could work out an error, so the
      // state is set by hand, and stateChanges makes the form field draw it.
      const field = this.field();
      field.errorState = this.isMissing();
      field.stateChanges.next();
    });
  }

  writeValue(name: string | null): void {
    this.text.set(name ?? '');
    // The search also runs for a name from the form, so that find can know its company when just
    // the place changes later.
    this.typed.next(this.text().trim());
  }

  /** The known company of this name at this place: that is how their titles are written. */
  find(name: string, place: string): Company | undefined {
    // Acme and Bern become "acme, bern"; with a blank place just "acme" is sought.
    const title = [name.trim(), place.trim()].filter(Boolean).join(', ').toLowerCase();
    return this.known.find((company) => company.title.trim().toLowerCase() === title);
  }

  protected type(text: string): void {
    // The flags are set before the text enters the stream: an empty text is answered
    // synchronously, and a later reset would wipe out that answer.
    this.isTyped = true;
    this.isLeft = false;
    this.isLookedUp = false;
    this.text.set(text);
    this.report(text);
    this.typed.next(text.trim());
  }

  protected pick(company: Company): void {
    // Without this, leaving the field afterwards would tell the name a second time, as a typed
    // one.
    this.isTyped = false;
    this.suggestions.set([]);
    this.text.set(company.title);
    this.report(company.title);
    this.onCompanySelected.emit(company);
  }

  protected leave(): void {
    this.reportTouched();
    this.isLeft = true;
    this.tellTyped();
  }

  /** Whose name it is shows once the companies of that name are there. */
  private tellTyped(): void {
    if (this.isTyped && this.isLeft && this.isLookedUp) {
      // Cleared before the event goes out, so a name is told once until the user types again.
      this.isTyped = false;
      this.onCompanyBlur.emit();
    }
  }
}
