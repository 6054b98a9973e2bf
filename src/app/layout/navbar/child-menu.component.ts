import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import type { ShownItem } from '../../../core/menu/shown-items';
import { MenuEntry } from './menu-entry';
import { MenuLabelComponent } from './menu-label.component';

/** An entry in the list below another one, to any depth. */
@Component({
  selector: 'zn-child-menu',
  imports: [MatIcon, MenuLabelComponent, RouterLink],
  templateUrl: './child-menu.component.html',
  styleUrl: './menu-entry.scss',
})
export class ChildMenuComponent extends MenuEntry {
  readonly parent = input.required<ShownItem>();

  /** Groups carry their own names, which are no text keys. */
  protected override readonly title = computed(() =>
    this.parent().item.title === 'Groups'
      ? (this.item().title ?? '')
      : this.languageService.translate(this.item().title),
  );
  /** A page below that of the entry may have an entry of its own beside it. */
  protected override readonly isInRoute = computed(
    () =>
      this.leadsHere(this.item()) &&
      !this.parent().subitems.some(
        ({ item }) => item.routerLink?.startsWith(`${this.item().routerLink}/`) && this.leadsHere(item),
      ),
  );
}
