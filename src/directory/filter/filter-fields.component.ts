/*
 * Shows the filter panel's form and keeps it in step with the host's filter, in both directions. A
 * change in the form goes through criteriaOf to the host, which is expected to hand it back inside
 * directoryFilter. The second effect tells that echo from a search that began elsewhere by
 * comparing it with what was told last, and only refills the form for the latter. New inputs build
 * a new form, which is filled from the current filter.
 */
import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { LanguageService } from '../../core/translations/language.service';
import { GroupsCompanyComponent } from '../../shared/company/groups-company.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { LocationComponent } from '../../shared/location/location.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import type { DirectoryFilter } from '../model/directory-filter';
import type { FilterInputs } from '../model/filter-inputs';
import { criteriaOf, filterForm, locationControl, showFilter } from './filter-form';
import { countIn, FilterSectionComponent } from './filter-section.component';
import { type FilterSection, filterSections } from './filter-sections';

/** Everything by which members can be found. Each change is told at once. */
@Component({
  selector: 'filter-fields',
  imports: [
    FilterSectionComponent,
    FORM_FIELD,
    GroupsCompanyComponent,
    LocationComponent,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './filter-fields.component.html',
  styles: `
    .btn {
      justify-self: start;
    }
  `,
  host: { class: 'stack' },
})
export class FilterFieldsComponent {
  private readonly languageService = inject(LanguageService);

  readonly inputs = input.required<FilterInputs>();
  readonly directoryFilter = input.required<DirectoryFilter>();
  readonly updateDirectoryFilter = output<Partial<DirectoryFilter>>();

  protected readonly form = computed(() => filterForm(this.inputs()));
  protected readonly userTypes = computed(() =>
    this.inputs().userTypes.map(({ id, eTranslationId }) => ({
      id,
      value: this.languageService.translate(eTranslationId),
    })),
  );
  protected readonly sections = computed(() =>
    filterSections(this.inputs(), (key) => this.languageService.translate(key)),
  );
  /** Those with something chosen when the search came from elsewhere; the member opens and closes them after that. */
  protected readonly openSections = signal<ReadonlySet<string>>(new Set());
  /** What the form told last, which comes back as a part of the filter. */
  private told: Partial<DirectoryFilter> | null = null;

  constructor() {
    effect((onCleanup) => {
      const form = this.form();
      // A new form starts empty. Forgetting what the old one told lets the next effect fill it,
      // even when the filter itself has not changed.
      this.told = null;
      const changes = form.valueChanges.subscribe(() => {
        this.told = criteriaOf(form);
        this.updateDirectoryFilter.emit(this.told);
      });
      // Without this, a form that has been replaced could still emit its criteria.
      onCleanup(() => changes.unsubscribe());
    });
    effect(() => {
      const [form, filter] = [this.form(), this.directoryFilter()];
      // Without this check each keystroke would come back and rebuild the form, location fields
      // included, under the member's hands.
      if (!this.told || !isPartOf(this.told, filter)) {
        // Only the form and the filter start this effect again; what is read in here, such as the
        // sections, does not.
        untracked(() => {
          showFilter(form, filter, this.inputs());
          // A count of 0 leaves a section out, so a new search also folds up what the member had
          // opened by hand.
          const open = this.sections().filter((section) => this.countIn(section));
          this.openSections.set(new Set(open.map(({ key }) => key)));
        });
      }
    });
  }

  protected countIn(section: FilterSection): number {
    return countIn(this.form().controls, section);
  }

  /** As soon as the last field has a place. */
  protected mayAddLocation(): boolean {
    return Boolean(this.form().controls.locations.controls.at(-1)?.value.formattedAddress);
  }

  protected addLocation(): void {
    // An empty place adds nothing to the criteria, so telling the host would only repeat the same
    // search.
    this.form().controls.locations.push(locationControl(), { emitEvent: false });
  }
}

/**
 * Lists are compared by identity, so the host has to pass on the very arrays it was given; a copy
 * counts as another search.
 */
const isPartOf = (criteria: Partial<DirectoryFilter>, filter: DirectoryFilter): boolean =>
  Object.entries(criteria).every(([name, value]) => filter[name as keyof DirectoryFilter] === value);
