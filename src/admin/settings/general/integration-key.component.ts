/*
 * Shows the platform's integration key and lets an administrator switch its use on or off. The key
 * is loaded once, and its stored state sets the switch, which stays disabled until then. Flipping
 * it changes the display first and sends the request afterwards.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { CopyToClipboardComponent } from '../../../shared/widgets/copy-to-clipboard.component';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../../shared/small-controls/switch.component';
import { AdminSettingsService } from '../admins/admin-settings.service';

/** Whether other systems may read the platform's data, and the key with which they do. */
@Component({
  selector: 'integration-key',
  imports: [CopyToClipboardComponent, FoldCardComponent, SwitchComponent, TranslatePipe],
  template: `
    <zn-fold-card
      icon="key"
      [heading]="'Integrations' | translate"
      [now]="(isOn() ? 'switchedOn' : 'switchedOff') | translate"
    >
      <zn-switch
        labelPosition="before"
        [isChecked]="isOn()"
        [isDisabled]="!key.hasValue()"
        (onChanged)="switch($event)"
      >
        {{ 'ApiIntegrations' | translate }}
      </zn-switch>
      @if (isOn()) {
        <dl class="facts">
          <div>
            <dt>{{ 'SchoolKey' | translate }}</dt>
            <dd>
              <zn-copy-to-clipboard>
                <span zn-copy-to-clipboard-insert-before>{{ key.value()?.publicKey }}</span>
              </zn-copy-to-clipboard>
            </dd>
          </div>
        </dl>
      }
    </zn-fold-card>
  `,
})
export class IntegrationKeyComponent {
  private readonly adminSettingsService = inject(AdminSettingsService);

  protected readonly key = rxResource({ stream: () => this.adminSettingsService.getPlatformKey() });
  /**
   * Follows the loaded key but can also be written, which a plain computed could not. It is false
   * while the key is loading or has failed to load, and a value set by switch() holds until the
   * key changes.
   */
  protected readonly isOn = linkedSignal(() => this.key.hasValue() && this.key.value().toggleDisplayOpen);

  /** The key shows or hides at once; a refused change takes it back. */
  protected switch(isOn: boolean): void {
    this.isOn.set(isOn);
    // Success needs no further step, as the switch already shows the new state. After a failure
    // the opposite value is set: a refused switching on ends as off, which hides the key again.
    this.adminSettingsService.setApiUser(isOn).subscribe({ error: () => this.isOn.set(!isOn) });
  }
}
