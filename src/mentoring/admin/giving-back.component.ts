import { Component } from '@angular/core';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { WillingToHelpComponent } from './willing-to-help.component';

/** The ways in which members help each other. The frame of the administration shows the title. */
@Component({
  selector: 'giving-back',
  imports: [TranslatePipe, WillingToHelpComponent],
  template: `
    <section class="card stack">
      <p class="soft">{{ 'willingToHelpExplanation' | translate }}</p>
      <willing-to-help />
    </section>
  `,
  host: { class: 'stack narrow' },
})
export class GivingBackComponent {}
