import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { WidgetBonesComponent } from '../widgets/widget-bones.component';
import { SideWidgetsComponent } from './side-widgets.component';

/** The portal's feed: all posts or a single one, with widgets beside them where there is room. */
@Component({
  selector: 'feed',
  imports: [RouterOutlet, SideWidgetsComponent, TranslatePipe, TwoColLayoutComponent, WidgetBonesComponent],
  templateUrl: './feed.component.html',
})
export class FeedComponent {
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
}
