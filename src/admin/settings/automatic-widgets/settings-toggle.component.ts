import { Component, input, output } from '@angular/core';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** One setting that is on or off, with what it does. The page keeps its state. */
@Component({
  selector: 'settings-toggle',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    <label class="switch">
      <span>
        <span class="strong">{{ settingTitle() }}</span>
        <span class="small soft">{{ settingDescription() }}</span>
        @if (moreInfoText(); as key) {
          <em class="small soft" [innerHTML]="key | translate | safeHtml"></em>
        }
      </span>
      <input #toggle type="checkbox" role="switch" [checked]="isChecked()" (change)="onChanged.emit(toggle.checked)" />
    </label>
  `,
  styles: `
    label > span > * {
      display: block;
    }
  `,
})
export class SettingsToggleComponent {
  readonly settingTitle = input.required<string>();
  readonly settingDescription = input.required<string>();
  /** Key of a text that may hold markup. */
  readonly moreInfoText = input<string>();
  readonly isChecked = input(false);
  readonly onChanged = output<boolean>();
}
