import { NgComponentOutlet } from '@angular/common';
import { Component, type Type, input } from '@angular/core';
import { SafeHtmlPipe } from '../pipes/safe-html.pipe';

/** The tooltip of `znRichTextTooltip`. */
@Component({
  selector: 'zn-rich-text-tooltip',
  imports: [NgComponentOutlet, SafeHtmlPipe],
  template: `
    @if (bodyComponent(); as component) {
      <div [class]="bodyComponentContainerClass()">
        <ng-container [ngComponentOutlet]="component" [ngComponentOutletInputs]="bodyComponentInputs()" />
      </div>
    }
    @if (richText()) {
      <div [class]="richTextContainerClass()" [innerHTML]="richText() | safeHtml"></div>
    }
  `,
  styleUrl: './rich-text-tooltip.component.scss',
  host: { role: 'tooltip', '[id]': 'id()', 'animate.enter': 'fade-in', 'animate.leave': 'fade-out' },
})
export class RichTextTooltipComponent {
  readonly id = input('');
  readonly richText = input('');
  readonly bodyComponent = input<Type<unknown> | null>(null);
  readonly bodyComponentInputs = input<Record<string, unknown>>({});
  readonly richTextContainerClass = input('');
  readonly bodyComponentContainerClass = input('');
}
