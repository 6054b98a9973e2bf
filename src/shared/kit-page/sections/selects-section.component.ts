/*
 * Sets plain selects beside selects with a search box, each in a different state, and ends with a
 * long list in both kinds. The plain ones take their choice through selectedValue, and one of them
 * writes changes back to a signal. The searchable ones are bound to form controls, which hold ids
 * and not whole options. Ids in the initial values must therefore match the lists built here.
 */
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { SelectFilterComponent } from '../../selects/select-filter.component';
import { SelectComponent } from '../../selects/select.component';
import { KitStateComponent } from '../kit-state.component';

/** The selects in their states. */
@Component({
  selector: 'kit-selects-section',
  imports: [KitStateComponent, ReactiveFormsModule, SelectComponent, SelectFilterComponent],
  template: `
    <kit-state name="Select">
      <div class="fields">
        <zn-select placeholder="Empty" [dataList]="years" />
        <zn-select placeholder="Filled" [dataList]="years" [selectedValue]="2" [disabledOptions]="[3]" />
        <zn-select placeholder="Several" [isMultiple]="true" [dataList]="years" [selectedValue]="[1, 2, 4]" />
        <zn-select placeholder="Required" [required]="true" [dataList]="years" />
        <zn-select placeholder="Disabled" [isDisabled]="true" [dataList]="years" [selectedValue]="1" />
        <zn-select
          placeholder="Asks before it changes"
          approveDialogTitle="Change the year?"
          approveDialogContent="Members of the old year lose their access."
          [isCancelable]="true"
          [dataList]="years"
          [selectedValue]="year()"
          (selectedValueChanged)="year.set($event)"
        />
      </div>
    </kit-state>
    <kit-state name="Select with a search box">
      <div class="fields">
        <zn-select-filter
          placeholder="Empty"
          valueTitle="id"
          displayTitle="name"
          [options]="places"
          [touched]="false"
          [formControl]="empty"
        />
        <zn-select-filter
          placeholder="Filled"
          valueTitle="id"
          displayTitle="name"
          [isViewMore]="true"
          [options]="places"
          [formControl]="several"
        />
        <zn-select-filter
          placeholder="One, or none"
          hint="Where the office is"
          valueTitle="id"
          displayTitle="name"
          [multiple]="false"
          [options]="places"
          [formControl]="one"
        />
        <zn-select-filter
          placeholder="Required and missing"
          valueTitle="id"
          displayTitle="name"
          [required]="true"
          [hasConfirmButton]="true"
          [options]="places"
          [formControl]="missing"
        />
        <zn-select-filter
          placeholder="Disabled"
          valueTitle="id"
          displayTitle="name"
          [isComponentDisabled]="true"
          [options]="places"
          [formControl]="one"
        />
      </div>
    </kit-state>
    <kit-state name="Hundreds of options">
      <div class="fields">
        <zn-select placeholder="Class" [dataList]="classes" [selectedValue]="250" />
        <zn-select-filter
          placeholder="Class, with a search box"
          valueTitle="id"
          displayTitle="title"
          [multiple]="false"
          [options]="classes"
          [formControl]="lateClass"
        />
      </div>
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class SelectsSectionComponent {
  /**
   * Feeds the select that asks before it changes and is set from its event. Null is part of the
   * type because that select is cancelable and its event value is stored as it comes.
   */
  protected readonly year = signal<number | null>(1);
  /**
   * Shared by all the plain selects except the long one, so the ids matter to several bindings: 2
   * is preselected, 3 is disabled, and 1, 2 and 4 are chosen together.
   */
  protected readonly years = [
    { id: 1, title: '2008' },
    { id: 2, title: '2009' },
    { id: 3, title: '2010, which cannot be chosen' },
    { id: 4, title: 'The class that left before the new library was opened' },
  ];
  /**
   * The position becomes the id, so ids run from 0 to 6 and reordering the names changes what the
   * controls below point to. Andes has id 0, a valid choice that a truthiness test would mistake
   * for none.
   */
  protected readonly places = [
    'Andes',
    'Alps',
    'Carpathians',
    'Great Dividing Range, from the Grampians to the tip of Cape York',
    'Himalaya',
    'Pyrenees',
    'Zagros',
  ].map((name, id) => ({ id, name }));
  /**
   * Makes 400 options with ids 0 to 399, titled from 'Class of 1626' to 'Class of 2025'. The
   * preselected id 250 gives 'Class of 1876', far down the list, so opening it has to deal with a
   * choice well beyond the first rows.
   */
  protected readonly classes = Array.from({ length: 400 }, (_, id) => ({ id, title: `Class of ${1626 + id}` }));
  protected readonly lateClass = new FormControl(250);
  /**
   * The type argument is needed because an empty array literal says nothing about what it will
   * hold.
   */
  protected readonly empty = new FormControl<number[]>([]);
  /**
   * Picks Andes, Alps, Great Dividing Range and Himalaya by their positions in places.
   */
  protected readonly several = new FormControl([0, 1, 3, 4]);
  /**
   * Holds a single id, 4 for Himalaya, not an array, to match [multiple]="false". The disabled
   * select is bound to this same control, so both share one value.
   */
  protected readonly one = new FormControl(4);
  protected readonly missing = new FormControl<number[]>([]);
}
