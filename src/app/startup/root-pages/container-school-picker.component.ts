/*
 * Searches institutions while the user types and, on submit, stores the chosen one and restarts
 * the app. One form control holds either the typed text or an institution object, and only text
 * leads to a search. StartupService reads the stored institution at the next start and shows this
 * page again if it is not offered.
 */
import { DOCUMENT } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { catchError, debounceTime, EMPTY, filter, from, switchMap } from 'rxjs';
import { LocalStorageKey } from '../../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../../core/storage/zn-local-storage.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { ContainerAppService, type Institution } from '../environment/container-app.service';

/** The first page of the multi-customer phone app: its user picks an institution, and the app starts with it. */
@Component({
  selector: 'app',
  imports: [FORM_FIELD, MatAutocompleteModule, MatInput, ReactiveFormsModule],
  templateUrl: './container-school-picker.component.html',
  styleUrl: './container-school-picker.component.scss',
})
export class ContainerSchoolPickerComponent {
  private readonly containerAppService = inject(ContainerAppService);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly window = inject(DOCUMENT).defaultView;

  /** What was typed, or the institution that was chosen. */
  protected readonly school = new FormControl<string | Institution>('', { nonNullable: true });
  /** Nothing before the first search. */
  protected readonly schools = signal<Institution[] | null>(null);
  protected readonly titleOf = (school: string | Institution | null) =>
    typeof school === 'string' ? school : (school?.app_name ?? '');

  constructor() {
    // The pause comes before the filter, so choosing an institution within 300 ms also drops the
    // text still waiting. Only the part before a comma is searched: "Larkmoor, North" asks for
    // "Larkmoor". A newer text discards the older answer, and a failed search ends only itself,
    // because its error is caught inside switchMap.
    this.school.valueChanges
      .pipe(
        debounceTime(300),
        filter((text): text is string => typeof text === 'string' && text.trim() !== ''),
        switchMap((text) =>
          from(this.containerAppService.getMatchSchool(text.split(',', 1)[0]!)).pipe(catchError(() => EMPTY)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((schools) => this.schools.set(schools.sort((a, b) => this.titleOf(a).localeCompare(this.titleOf(b)))));
  }

  /** A name that was typed in full counts as chosen. */
  protected onSubmit(): void {
    const { value } = this.school;
    // Typed text is compared with the offers of the last search, without outer spaces but with
    // regard to case. Before the first search there are none, so nothing is found.
    const school =
      typeof value === 'string' ? this.schools()?.find((offer) => this.titleOf(offer).trim() === value.trim()) : value;
    if (!school) {
      this.school.setErrors({ notFound: true });
      this.school.markAsTouched();
      return;
    }
    // Has to be stored before the restart, which reads it to know the institution.
    this.storage.set(LocalStorageKey.containerCustomer, JSON.stringify(school));
    this.window?.restartApp?.();
  }
}
