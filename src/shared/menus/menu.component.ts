import { Component, input, output } from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatIcon } from '@angular/material/icon';
import { MatMenuModule } from '@angular/material/menu';
import { MenuIconComponent } from './menu-icon.component';
import type { MenuItem } from './menu-item';
import { TranslatePipe } from '../pipes/translate.pipe';

/** An icon button that opens a menu of actions in groups: the "more" menu of cards and pages. */
@Component({
  selector: 'zn-menu',
  imports: [MatDivider, MatIcon, MatMenuModule, MenuIconComponent, TranslatePipe],
  templateUrl: './menu.component.html',
})
export class MenuComponent {
  readonly menuMaterialIconName = input('more_vert');
  readonly menuGroups = input<readonly (readonly MenuItem[])[]>([]);
  readonly menuItemClick = output<string>();
  readonly closed = output();
}
