import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { DialogDeleteComponent } from '../dialogs/dialog-delete.component';
import { DialogEditComponent } from '../dialogs/dialog-edit.component';
import { DialogImagesComponent } from '../viewer/dialog-images.component';

/** The portal's feed: posts in the wide column, widgets beside them. */
@Component({
  selector: 'feed',
  imports: [
    DialogDeleteComponent,
    DialogEditComponent,
    DialogImagesComponent,
    RouterOutlet,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './feed.component.html',
})
export class FeedComponent {}
