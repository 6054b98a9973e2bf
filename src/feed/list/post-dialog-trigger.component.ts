import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { GroupsService } from '../../core/groups/groups.service';
import { UsersService } from '../../core/member/users.service';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ComposerService } from '../composer/composer.service';

/** The box on top of a feed that opens the composer. */
@Component({
  selector: 'post-dialog-trigger',
  imports: [AvatarComponent, TranslatePipe],
  template: `
    <zn-avatar aria-hidden="true" alt="post user avatar" [imgSrc]="user()?.photoUrl" />
    <button type="button" class="ask" (click)="openDialog()">
      {{ 'whatsOnYourMind' | translate: null : [{ replace: '#firstName#', with: user()?.firstName }] }}
    </button>
  `,
  host: { class: 'card composer' },
})
export class PostDialogTriggerComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly composer = inject(ComposerService);

  /** The group whose feed gets the post. */
  readonly groupId = input<number>();

  protected readonly user = inject(UsersService).currentUser;
  private readonly groupRole = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.groupsService.isCurrentUserGroupAdmin(groupId),
  });
  private readonly isGroupAdmin = computed(() => (this.groupRole.hasValue() ? this.groupRole.value() : undefined));

  protected openDialog(): void {
    void this.composer.open({ groupId: this.groupId(), isGroupAdmin: this.isGroupAdmin() });
  }
}
