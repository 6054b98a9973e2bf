/*
 * Draws the label of one menu entry from its item and a finished title. An item with an alternate
 * icon takes its icon from the mdi font set, any other icon is drawn by its name. A picture starts
 * out hidden behind the text; its load event sets hasPicture, which swaps the two, so a picture
 * that fails to load leaves the text standing.
 */
import { Component, inject, input, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import type { NavbarItem } from '../../../core/menu/navbar-item';
import { SafeHtmlPipe } from '../../../shared/pipes/safe-html.pipe';

/** Icon, title and marks of a menu entry. */
@Component({
  selector: 'zn-menu-label',
  imports: [MatIcon, SafeHtmlPipe],
  template: `
    @let entry = item();
    @if (entry.icon && entry.alternateIcon) {
      <mat-icon class="i" fontSet="mdi" [fontIcon]="'mdi-' + entry.icon" />
    } @else if (entry.icon) {
      <mat-icon class="i">{{ entry.icon }}</mat-icon>
    }
    @if (entry.imgCdnUrl) {
      <img alt="" height="22" [hidden]="!hasPicture()" [src]="cdnUrl + entry.imgCdnUrl" (load)="hasPicture.set(true)" />
    }
    @if (entry.customIconTemplate) {
      <span class="i" [innerHTML]="entry.customIconTemplate | safeHtml: true"></span>
    }
    <span dir="auto" [class.hidden]="hasPicture()">{{ title() }}</span>
    @if (entry.isBeta) {
      <span class="tag">BETA</span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MenuLabelComponent {
  protected readonly cdnUrl = inject(ZnEnvironment).cdnUrl;

  readonly item = input.required<NavbarItem>();
  /**
   * Comes apart from the item, whose own title may be a text key.
   */
  readonly title = input.required<string>();

  /** The picture shows the title. Until it is there the text does. */
  protected readonly hasPicture = signal(false);
}
