import { Component, computed, input, viewChildren } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ChildMenuComponent } from './child-menu.component';
import { MenuEntry } from './menu-entry';
import { MenuLabelComponent } from './menu-label.component';

/** An entry of a side menu with the list below it. */
@Component({
  selector: 'zn-parent-menu',
  imports: [ChildMenuComponent, MatIcon, MenuLabelComponent, RouterLink],
  templateUrl: './parent-menu.component.html',
  styleUrl: './menu-entry.scss',
})
export class ParentMenuComponent extends MenuEntry {
  private readonly children = viewChildren(ChildMenuComponent);

  /** The host places something of its own into the list. */
  readonly hasContent = input(false);

  protected readonly hasChildren = computed(() => this.hasContent() || this.shown().subitems.length > 0);
  protected readonly classes = computed(() => this.item().class?.split(' ') ?? []);

  protected override choose(): void {
    super.choose();
    // It may lead to the page of an entry below, whose list then opens as well.
    const { link } = this.shown();
    this.children()
      .find((child) => child.shown().link === link)
      ?.isOpen.set(true);
    this.item().click?.();
  }
}
