/*
 * Shows a phone number, a place and two mail addresses as links. The four inputs are required, so
 * a template that leaves one out does not compile. Only the place is worked on, to make its map
 * link.
 */
import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** How the readers of an e-mail reach the people who sent it. */
@Component({
  selector: 'email-footer',
  imports: [MatIcon, TranslatePipe],
  template: `
    <ul class="points">
      <li>
        <mat-icon class="i">phone</mat-icon
        ><a [href]="'tel:' + schoolPhone()"
          ><bdi>{{ schoolPhone() }}</bdi></a
        >
      </li>
      <li>
        <mat-icon class="i">location_on</mat-icon>
        <a dir="auto" rel="noopener" target="_blank" [href]="map()">{{ schoolLocation() }}</a>
      </li>
    </ul>
    <ul class="points">
      <li>
        <mat-icon class="i">email</mat-icon>
        <span>
          {{ 'alumniDepartment' | translate }}:
          <a [href]="'mailto:' + schoolMailAddress()">{{ schoolMailAddress() }}</a>
        </span>
      </li>
      <li>
        <span
          >{{ 'technicalSupport' | translate }}: <a [href]="'mailto:' + schoolDomain()">{{ schoolDomain() }}</a></span
        >
      </li>
    </ul>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s-3) var(--s-8);
      padding-block-start: var(--s-4);
      border-block-start: 1px solid var(--line);
      font: var(--t-small);
    }

    a {
      overflow-wrap: anywhere;
    }
  `,
})
export class EmailFooterComponent {
  /**
   * Goes into the tel: link as it is; bdi keeps its characters in order within right-to-left text.
   */
  readonly schoolPhone = input.required<string>();
  readonly schoolMailAddress = input.required<string>();
  /**
   * Serves as the text of the link and, encoded, as the search on the map.
   */
  readonly schoolLocation = input.required<string>();
  /** The address of the support. */
  readonly schoolDomain = input.required<string>();

  /**
   * Encoding keeps the whole place within the query. Hall A & B becomes Hall%20A%20%26%20B, while
   * a bare & would end the search after Hall A.
   */
  protected readonly map = computed(
    () => `https://maps.google.com/maps?q=${encodeURIComponent(this.schoolLocation())}`,
  );
}
