import { Component, computed, inject, input } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { CategoryChipsComponent } from './category-chips.component';
import type { Choice, FilterSection } from './filter-sections';

type Chosen = FormControl<readonly number[]>;

/** Where a search form keeps what is chosen in its sections. */
export interface FilterControls {
  companyIds: Chosen;
  additionalSettingIds: { controls: Record<string, Chosen> };
  categoryFields: { controls: Record<string, Chosen> };
}

const controlOf = (controls: FilterControls, { name, isOffer }: Choice): Chosen =>
  controls[isOffer ? 'additionalSettingIds' : 'categoryFields'].controls[name]!;

/** How much is chosen in a section. */
export const countIn = (controls: FilterControls, { hasCompany, choices }: FilterSection): number =>
  choices.reduce(
    (sum, choice) => sum + controlOf(controls, choice).value.length,
    hasCompany ? controls.companyIds.value.length : 0,
  );

/** A part of a search for people that folds up, with what is chosen in it. What stands inside it comes first. */
@Component({
  selector: 'filter-section',
  imports: [CategoryChipsComponent, MatIcon, ReactiveFormsModule, SelectFilterComponent],
  template: `
    <details class="fold" [open]="isOpen()">
      <summary>
        @if (hasIcon()) {
          <mat-icon class="i soft">{{ section().icon }}</mat-icon>
        }
        <span dir="auto">{{ title() }}</span>
        @if (count(); as count) {
          <span class="count calm">{{ count }}</span>
        }
        <mat-icon class="i">expand_more</mat-icon>
      </summary>
      <div class="stack">
        <ng-content />
        @for (choice of section().choices; track choice.name) {
          @if (choice.searchedId; as fieldId) {
            <category-chips [categoryId]="fieldId" [formControl]="controlOf(choice)" [placeholder]="choice.label" />
          } @else {
            <zn-select-filter
              displayTitle="value"
              valueTitle="id"
              [formControl]="controlOf(choice)"
              [options]="choice.options"
              [placeholder]="choice.label"
              [testIdValue]="fieldId()(choice)"
              [translateDisplay]="false"
            />
          }
        }
      </div>
    </details>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FilterSectionComponent {
  private readonly languageService = inject(LanguageService);
  private readonly schoolName = inject(HorizontalSettingsService).schoolName;

  readonly section = input.required<FilterSection>();
  readonly controls = input.required<FilterControls>();
  /** As the host counts it: a change of a control alone would not show. */
  readonly count = input.required<number>();
  readonly isOpen = input(false);
  readonly hasIcon = input(false);
  /** Gives a list of options an id of its own. */
  readonly fieldId = input<(choice: Choice) => string>(() => '');

  /** Platforms name a section after themselves, unless they gave it a name of its own. */
  protected readonly title = computed(() => {
    const { key } = this.section();
    const title = this.languageService.translate(key);
    return key === 'SchoolNameForDirectoryFilter' && (title === '---' || title === key) ? this.schoolName : title;
  });

  protected controlOf(choice: Choice): Chosen {
    return controlOf(this.controls(), choice);
  }
}
