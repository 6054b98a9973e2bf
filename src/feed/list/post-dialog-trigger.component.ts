import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MobileService } from '../../core/device/mobile.service';
import { GroupsService } from '../../core/groups/groups.service';
import { UsersService } from '../../core/member/users.service';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** The box on top of a feed that opens the composer. */
@Component({
  selector: 'post-dialog-trigger',
  imports: [AvatarComponent, TranslatePipe],
  template: `
    <zn-avatar alt="post user avatar" [imgSrc]="user()?.photoUrl" />
    <button type="button" class="ask" (click)="openDialog()">
      {{ 'whatsOnYourMind' | translate: null : [{ replace: '#firstName#', with: user()?.firstName }] }}
    </button>
  `,
  host: { class: 'card composer' },
})
export class PostDialogTriggerComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly dialog = inject(MatDialog);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  /** The group whose feed gets the post. */
  readonly externalId = input<number>();

  protected readonly user = inject(UsersService).currentUser;
  private readonly groupRole = rxResource({
    params: () => this.externalId(),
    stream: ({ params: groupId }) => this.groupsService.isCurrentUserGroupAdmin(groupId),
  });
  private readonly isGroupAdmin = computed(() => (this.groupRole.hasValue() ? this.groupRole.value() : undefined));

  protected async openDialog(): Promise<void> {
    const { PostDialogComponent } = await import('../composer/post-dialog.component');
    /* A second click while the composer was loading. */
    if (this.dialog.openDialogs.length > 0) {
      return;
    }
    this.dialog.open(PostDialogComponent, {
      ...(this.isMobileModeOn() && { width: '100vw', height: '100%', maxWidth: 'none' }),
      autoFocus: false,
      panelClass: 'align-panel-to-center',
      data: { externalId: this.externalId(), isGroupAdmin: this.isGroupAdmin() },
    });
  }
}
