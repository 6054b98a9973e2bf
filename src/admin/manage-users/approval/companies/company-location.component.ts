/*
 * Edits the address of one company, with the service holding what is typed. Free text is only
 * handed to the service, while a place chosen from the list is first compared with the other
 * companies and then sent.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { type ChosenPlace, PlaceFieldComponent } from '../../../../shared/location/place-field.component';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { companyAddress, type CompanyRecord } from './company-record';
import { PendingCompaniesService } from './pending-companies.service';

/** Where a company is. A place from the list is saved at once, a text of one's own with the decision on the company. */
@Component({
  selector: 'company-location',
  imports: [PlaceFieldComponent, TranslatePipe],
  template: `
    <zn-place-field
      placeholder="addLocation"
      [forAddress]="true"
      [maxLength]="100"
      [name]="('location' | translate) + ': ' + company().name"
      [takesAnyText]="true"
      [text]="text()"
      (placeChosen)="save($event)"
      (textChange)="type($event)"
    />
    @if (isTaken()) {
      <p class="error" role="alert">{{ 'locationExistErrorMessage' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      min-inline-size: 160px;
    }
  `,
})
export class CompanyLocationComponent {
  private readonly pendingCompaniesService = inject(PendingCompaniesService);

  readonly company = input.required<CompanyRecord>();

  protected readonly text = computed(() => this.pendingCompaniesService.textOf(this.company(), 'address'));
  /**
   * Set only by choosing a place; typing clears it.
   */
  protected readonly isTaken = signal(false);

  protected type(address: string): void {
    // The message was about the place chosen before, so it goes with the first change to the text.
    this.isTaken.set(false);
    this.pendingCompaniesService.type(this.company(), 'address', address);
  }

  protected save(place: ChosenPlace): void {
    // For "1 Main St, Springfield, Illinois, USA" the third of the four parts is taken as the
    // region; with three parts there is none. The comparison and the request both use this form,
    // not the text of the maps.
    const address = companyAddress(place);
    this.isTaken.set(this.pendingCompaniesService.isLocationTaken(this.company(), address));
    // A taken address is not sent; the message below the field appears instead.
    if (!this.isTaken()) {
      this.pendingCompaniesService.AddCompanyLocation(this.company(), address).subscribe({ error: failureIsTold });
    }
  }
}
