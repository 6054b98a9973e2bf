import { Component, computed, inject, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { LanguageService } from '../../core/translations/language.service';
import { ChipLabelComponent } from '../widgets/chip-label.component';

/** The first labels of a group or another record in one row; the pointer brings up the names of the rest. */
@Component({
  selector: 'labels-list',
  imports: [ChipLabelComponent, MatTooltip],
  template: `
    @for (label of shown(); track $index) {
      <span role="listitem">
        <zn-chip-label class="brand" [maxWidth]="maxWidth()">{{ label.name }}</zn-chip-label>
      </span>
    }
    @if (hidden().length) {
      <span class="rest" role="listitem">
        <span class="tag" dir="ltr" matTooltipPosition="after" tabindex="0" [matTooltip]="hiddenNames()">
          +{{ hidden().length }}
        </span>
      </span>
    }
  `,
  styles: `
    :host {
      flex-wrap: nowrap;
    }

    /* Where the row is short, the labels make room. */
    [role='listitem'] {
      display: flex;
      min-inline-size: 0;
    }

    .rest {
      flex: none;
    }
  `,
  host: { class: 'chips', role: 'list', '[attr.aria-label]': "languageService.translate('Labels')" },
})
export class LabelsListComponent {
  protected readonly languageService = inject(LanguageService);

  readonly labels = input.required<readonly { name?: string }[] | null | undefined>();
  readonly maxVisible = input.required<number>();
  /** Of each label, in pixels. */
  readonly maxWidth = input(125);

  protected readonly shown = computed(() => (this.labels() ?? []).slice(0, this.maxVisible()));
  protected readonly hidden = computed(() => (this.labels() ?? []).slice(this.maxVisible()));
  protected readonly hiddenNames = computed(() =>
    this.hidden()
      .map(({ name }) => name)
      .join('\n'),
  );
}
