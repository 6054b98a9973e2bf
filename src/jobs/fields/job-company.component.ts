import { Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ControlContainer,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { catchError, map, of, Subject, switchMap, timeout, timer } from 'rxjs';
import { CompaniesService } from '../../core/companies/companies.service';
import { hold } from '../../core/saving/hold';
import type { Company } from '../../shared/company/company';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Milliseconds. */
const PATIENCE = 10_000;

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
    </mat-form-field>
    @if (isUnanswered()) {
      <p class="error" role="alert">
        {{ 'listDidNotArrive' | translate }}
        <button type="button" class="btn quiet" (click)="ask()">{{ 'tryAgain' | translate }}</button>
      </p>
    } @else if (isMissing()) {
      <p class="error" role="alert">{{ placeholder() | translate }} {{ 'isRequired' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    .error {
      align-items: center;
    }
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: JobCompanyComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: JobCompanyComponent, multi: true },
  ],
})
export class JobCompanyComponent extends ValueAccessor<string> implements Validator {
  readonly placeholder = input('Company');
  /** Says that the name is missing. */
  readonly isMissing = input(false);
  readonly onCompanySelected = output<Company>();
  /** The field was left with a name that was typed, not chosen. */
  readonly onCompanyBlur = output();

  protected readonly text = signal('');
  protected readonly suggestions = signal<readonly Company[]>([]);
  /** Nobody could say whether the typed name is that of a known company. */
  protected readonly isUnanswered = signal(false);
  protected readonly titleOf = (company: Company | string | null) =>
    typeof company === 'string' ? company : (company?.title ?? '');

  private readonly form = inject(ControlContainer);
  private readonly typed = new Subject<string>();
  private isTyped = false;
  private isLeft = false;
  /** While it is being looked up which companies have the typed name: the form waits for it. */
  private letGo?: () => void;
  private known: readonly Company[] = [];
  private validateAgain = (): void => undefined;

  constructor() {
    super();
    const companiesService = inject(CompaniesService);
    this.typed
      .pipe(
        // What follows a comma is mostly the place, which the companies' names lack.
        map((text) => text.split(',')[0]!.trim()),
        switchMap((text) =>
          text
            ? timer(500).pipe(
                switchMap(() => companiesService.getApprovedAndPendingCompanies(text)),
                timeout(PATIENCE),
                catchError(() => of(null)),
              )
            : of([]),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((companies) => {
        if (companies) {
          this.known = companies.toSorted((a, b) => a.title.toLowerCase().localeCompare(b.title.toLowerCase()));
          this.suggestions.set(this.isTyped ? this.known : []);
        }
        this.letGo?.();
        this.letGo = undefined;
        this.isUnanswered.set(this.isTyped && !companies);
        this.validateAgain();
        this.tellTyped();
      });
  }

  writeValue(name: string | null): void {
    this.isUnanswered.set(false);
    this.text.set(name ?? '');
    this.typed.next(this.text());
  }

  validate(): ValidationErrors | null {
    return this.isUnanswered() ? { unanswered: true } : null;
  }

  registerOnValidatorChange(validateAgain: () => void): void {
    this.validateAgain = validateAgain;
  }

  /** The known company of this name at this place: that is how their titles are written. */
  find(name: string, place: string): Company | undefined {
    const title = [name.trim(), place.trim()].filter(Boolean).join(', ').toLowerCase();
    return this.known.find((company) => company.title.trim().toLowerCase() === title);
  }

  protected type(text: string): void {
    this.isTyped = true;
    this.isLeft = false;
    this.text.set(text);
    this.ask();
    this.report(text);
  }

  protected ask(): void {
    this.letGo?.();
    this.letGo = hold(this.form.control!);
    this.isUnanswered.set(false);
    this.typed.next(this.text());
  }

  protected pick(company: Company): void {
    this.isTyped = false;
    this.isUnanswered.set(false);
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

  private tellTyped(): void {
    if (this.isTyped && this.isLeft && !this.letGo && !this.isUnanswered()) {
      this.isTyped = false;
      this.onCompanyBlur.emit();
    }
  }
}
