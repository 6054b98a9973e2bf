/*
 * Offers the platform's user types as a multiple choice and passes on what is chosen. Once the
 * types have loaded, all of them are selected and the first choice is told without anybody
 * touching the field; later choices come from the field through tell. A failed load shows a retry
 * in place of the field, and an empty list shows nothing.
 */
import { Component, inject, model } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { tap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';

export interface AffiliationChoice {
  /** Of user types. */
  ids: number[];
  /**
   * Also true on a platform without user types, where ids is empty.
   */
  isEverybody: boolean;
  /** For the file of the report, if not everybody is chosen: the field has no room for them all. */
  scope: string[];
}

/** The kinds of members that a report is about: all of them to begin with. */
@Component({
  selector: 'analytics-affiliations',
  imports: [LoadFailureComponent, ReactiveFormsModule, SelectFilterComponent],
  template: `
    @if (userTypes.error()) {
      <zn-load-failure class="compact" (retry)="userTypes.reload()" />
    } @else if (userTypes.hasValue() && userTypes.value().length) {
      <zn-select-filter
        displayTitle="eTranslationId"
        placeholder="Affiliation"
        testIdValue="affiliation"
        valueTitle="id"
        [formControl]="control"
        [isViewMore]="true"
        [maxChar]="isUpright() ? 14 : 50"
        [options]="userTypes.value()"
        (selectionChange)="tell()"
      />
    }
  `,
  styles: `
    :host {
      flex: 1 1 220px;
      max-inline-size: 460px;
    }
  `,
})
export class AffiliationsComponent {
  private readonly settingsService = inject(HorizontalSettingsService);
  private readonly languageService = inject(LanguageService);

  /** Nothing until the platform's user types are there. */
  readonly choice = model<AffiliationChoice>();

  protected readonly isUpright = inject(MobileService).isUpright;
  protected readonly control = new FormControl<number[]>([], { nonNullable: true });
  /**
   * The control is filled before the resource has its value, and the field appears only with that
   * value, so it starts with everything selected. A reload that succeeds selects everything again.
   */
  protected readonly userTypes = rxResource({
    stream: () =>
      this.settingsService.getUserTypes().pipe(
        tap((types) => {
          const ids = types.map(({ id }) => id);
          this.control.setValue(ids);
          this.choice.set({ ids, isEverybody: true, scope: [] });
        }),
      ),
  });

  protected tell(): void {
    const ids = this.control.value;
    const types = this.userTypes.value() ?? [];
    // Comparing counts is enough while the chosen ids all come from the options: 4 of 4 is
    // everybody, 3 of 4 is not.
    const isEverybody = ids.length === types.length;
    // Names follow the order of the platform's list, whatever the order of choosing.
    const names = types
      .filter(({ id }) => ids.includes(id))
      .map(({ eTranslationId }) => this.languageService.translate(eTranslationId));
    // The names are joined into a single entry, so two chosen types give one text such as 'Staff,
    // Students' and not two.
    this.choice.set({ ids, isEverybody, scope: isEverybody ? [] : [names.join(', ')] });
  }
}
