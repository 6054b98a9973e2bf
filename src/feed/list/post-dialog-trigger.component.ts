/*
 * Draws the member's picture and a button that looks like a text field; a click hands the group
 * and the member's role in it to the composer. The role is asked for as soon as a group id is
 * bound, not at the click, so the composer opens without waiting for it.
 */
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
  styles: `
    :host(.card) {
      display: flex;
      align-items: center;
      gap: var(--s-3);
      padding: var(--s-3) var(--pad);
    }
    .ask {
      flex: 1;
      min-block-size: 44px;
      min-inline-size: 0;
      padding: 8px 18px;
      border: 1px solid var(--line);
      border-radius: var(--r-full);
      background: var(--sunken);
      color: var(--text-soft);
      text-align: start;
      cursor: text;
    }
    .ask:hover {
      background: var(--hover);
    }
  `,
  host: { class: 'card' },
})
export class PostDialogTriggerComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly composer = inject(ComposerService);

  /** The group whose feed gets the post. */
  readonly groupId = input<number>();

  protected readonly user = inject(UsersService).currentUser;
  /**
   * Without a group `params` gives undefined, and then the resource stays idle and sends no
   * request. Another group id asks again.
   */
  private readonly groupRole = rxResource({
    params: () => this.groupId(),
    stream: ({ params: groupId }) => this.groupsService.isCurrentUserGroupAdmin(groupId),
  });
  /**
   * `value()` throws after a failed request, hence the check with `hasValue()`. Undefined
   * therefore means no group, no answer yet or a failure, while false is a real answer.
   */
  private readonly isGroupAdmin = computed(() => (this.groupRole.hasValue() ? this.groupRole.value() : undefined));

  protected openDialog(): void {
    // Both signals are read at the click, so a role that arrives later does not reach this call.
    // Nothing here waits for the result.
    void this.composer.open({ groupId: this.groupId(), isGroupAdmin: this.isGroupAdmin() });
  }
}
