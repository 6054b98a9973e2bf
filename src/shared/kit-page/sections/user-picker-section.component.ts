/*
 * Shows one kind of people picker empty, filled, limited to one person and disabled. The first
 * three search through the same source, which filters a short list in memory and answers after a
 * pause. Each picker has its own control, and the chosen people are kept there as whole options in
 * an array, even where only one is allowed.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { delay, of } from 'rxjs';
import { AutocompleteChipsExtendedComponent } from '../../user-picker/autocomplete-chips-extended.component';
import type { AutocompleteOption } from '../../user-picker/autocomplete-option';
import type { SearchableAutoComplete } from '../../user-picker/searchable-auto-complete';
import { KitStateComponent } from '../kit-state.component';

/**
 * Ids are positions from 0 to 4. Only id 1 has an image; the rest carry null, so both cases appear
 * among the chips.
 */
const people: AutocompleteOption[] = [
  'Hannah Brightwater',
  'Jonas Albrecht',
  'Amara Okonkwo-Featherstonehaugh of Upper Larkmoor',
  'נועה לוי',
  'Tom Ash',
].map((value, id) => ({ id, value, imageUrl: id === 1 ? 'favicon.ico' : null }));

/** The people picker in its states. */
@Component({
  selector: 'kit-user-picker-section',
  imports: [AutocompleteChipsExtendedComponent, KitStateComponent, ReactiveFormsModule],
  template: `
    <kit-state name="Empty">
      <zn-autocomplete-chips-extended
        label="Invite people"
        testIdValue="invite"
        [visible]="true"
        [enableSpinner]="true"
        [searchableAutoComplete]="source"
        [formControl]="nobody"
      />
    </kit-state>
    <kit-state name="Filled">
      <zn-autocomplete-chips-extended
        label="Tag people"
        testIdValue="tag"
        [visible]="true"
        [searchableAutoComplete]="source"
        [formControl]="several"
      />
    </kit-state>
    <kit-state name="One at most, offered without typing">
      <zn-autocomplete-chips-extended
        label="Owner"
        testIdValue="owner"
        [visible]="true"
        [allowEmptyFilter]="true"
        [maxNumberOfChips]="1"
        [searchableAutoComplete]="source"
        [formControl]="one"
      />
    </kit-state>
    <kit-state name="Disabled">
      <zn-autocomplete-chips-extended label="Owner" testIdValue="fixed" [visible]="true" [formControl]="disabled" />
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class UserPickerSectionComponent {
  protected readonly source: SearchableAutoComplete = {
    // Finds the text anywhere in a name, ignoring case: 'ASH' gives only Tom Ash. An empty text
    // matches all five, which the picker that offers people without typing relies on. The 400 ms
    // leave time for a spinner to be seen.
    searchValues: (text) =>
      of(people.filter(({ value }) => value.toLowerCase().includes(text.toLowerCase()))).pipe(delay(400)),
  };
  protected readonly nobody = new FormControl<AutocompleteOption[]>([]);
  /**
   * Takes the first four, leaving Tom Ash as the one person not yet chosen. The array is new, but
   * the options are the same objects that a search returns.
   */
  protected readonly several = new FormControl(people.slice(0, 4));
  protected readonly one = new FormControl<AutocompleteOption[]>([]);
  /**
   * An object with exactly value and disabled is read by FormControl as its starting state, not as
   * the value itself.
   */
  protected readonly disabled = new FormControl({ value: people.slice(0, 1), disabled: true });
}
