import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DateRange } from '../../date-range/date-range';
import { DateRangePickerComponent } from '../../date-range/date-range-picker.component';
import { UserDateRangePickerComponent } from '../../date-range/user-date-range-picker.component';
import type { LocationRecord } from '../../location/location-record';
import { LocationComponent } from '../../location/location.component';
import { KitStateComponent } from '../kit-state.component';

/** Periods and places. */
@Component({
  selector: 'kit-dates-and-places-section',
  imports: [
    DateRangePickerComponent,
    JsonPipe,
    KitStateComponent,
    LocationComponent,
    ReactiveFormsModule,
    UserDateRangePickerComponent,
  ],
  template: `
    <kit-state name="Period">
      <zn-date-range-picker idLabel="Filled" [dateRange]="term" [showAllTime]="false" />
      <zn-date-range-picker idLabel="Wrong" [dateRange]="wrong" />
      <zn-user-date-range-picker />
    </kit-state>
    <kit-state name="Place">
      <div class="fields">
        <zn-location iconName="location_on" [formControl]="place" (onLocationChanged)="chosen.set($event)" />
        <zn-location [forFilter]="true" />
        <zn-location [required]="true" [touched]="true" />
        <zn-location [formControl]="closedPlace" />
      </div>
      <output class="small">{{ chosen() | json }}</output>
    </kit-state>
  `,
  host: { class: 'stack' },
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
