/*
 * Shows the avatar of the folder's maker, then the name and the date of making in one line,
 * followed by whatever the parent places inside the element. The name links to the member's page
 * only when the folder carries a user id, and is plain text otherwise. `bdi` keeps a name in
 * another writing direction from reordering the words around it.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { Folder } from '../model/resource';

/** Who made a folder, and when. */
@Component({
  selector: 'folder-author',
  imports: [FormattedDatePipe, RouterLink, TranslatePipe, UserAvatarComponent],
  template: `
    @let one = folder();
    <zn-user-avatar
      [name]="one.createUserName"
      [photo]="one.createUserPhotoUrl"
      [size]="size()"
      [userId]="one.createUserId"
    />
    <span>
      {{ 'CreatedBy' | translate }}
      @if (one.createUserId) {
        <a [routerLink]="['/user', one.createUserId]"
          ><bdi>{{ one.createUserName }}</bdi></a
        >
      } @else {
        <bdi>{{ one.createUserName }}</bdi>
      }
      {{ 'onLowerCase' | translate }} {{ one.createDate | formattedDate }}
      <ng-content />
    </span>
  `,
  styles: `
    span > a {
      text-decoration: underline;
    }
  `,
  host: { class: 'line nowrap soft' },
})
export class FolderAuthorComponent {
  readonly folder = input.required<Folder>();
  /**
   * Reaches the avatar only; the text beside it keeps its size.
   */
  readonly size = input<'xs' | 's'>('xs');
}
