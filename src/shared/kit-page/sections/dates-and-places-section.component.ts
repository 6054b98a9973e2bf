import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DateRange } from '../../date-range/date-range';
import { DateRangePickerComponent } from '../../date-range/date-range-picker.component';
import { UserDateRangePickerComponent } from '../../date-range/user-date-range-picker.component';
import { LocationComponent } from '../../location/location.component';
import type { LocationRecord } from '../../location/location-record';

/** Periods and places. */
@Component({
  selector: 'zn-dates-and-places-section',
  imports: [DateRangePickerComponent, JsonPipe, LocationComponent, ReactiveFormsModule, UserDateRangePickerComponent],
  template: `
    <section class="card stack">
      <h2>Period</h2>
      <zn-date-range-picker idLabel="Filled" [dateRange]="term" [showAllTime]="false" />
      <zn-date-range-picker idLabel="Wrong" [dateRange]="wrong" />
      <zn-user-date-range-picker />
    </section>
    <section class="card stack">
      <h2>Place</h2>
      <div class="fields">
        <zn-location iconName="location_on" [formControl]="place" (onLocationChanged)="chosen.set($event)" />
        <zn-location [forFilter]="true" />
        <zn-location [required]="true" [touched]="true" />
        <zn-location [formControl]="closedPlace" />
      </div>
      <output class="small">{{ chosen() | json }}</output>
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class DatesAndPlacesSectionComponent {
  protected readonly term: DateRange = {
    startDate: new Date(Date.UTC(2024, 8, 2)),
    endDate: new Date(Date.UTC(2024, 11, 13)),
  };
  protected readonly wrong: DateRange = { startDate: this.term.endDate, endDate: this.term.startDate };
  protected readonly place = new FormControl<LocationRecord>({ city: 'Larkmoor', country: 'United Kingdom' });
  protected readonly closedPlace = new FormControl<LocationRecord>({
    value: { formattedAddress: 'Llanfairpwllgwyngyllgogerychwyrndrobwllllantysiliogogogoch, Anglesey, United Kingdom' },
    disabled: true,
  });
  protected readonly chosen = signal<LocationRecord>({});
}
