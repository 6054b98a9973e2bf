import { Component } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { MessageUserComponent } from './message-user.component';

/** Writes to members of the platform, or of the group whose page this is. Each group gets a form of its own. */
@Component({
  selector: 'message-users-page',
  imports: [MessageUserComponent, PageHeadComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="'messageUsers' | translate" />
    @for (groupId of [group()?.groupId]; track groupId) {
      <message-user />
    }
  `,
  host: { class: 'stack narrow' },
})
export class MessageUsersPageComponent {
  protected readonly group = injectGroupOfPage();
}
