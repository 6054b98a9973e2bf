import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { UsersService } from '../../../core/member/users.service';
import { LanguageService } from '../../../core/translations/language.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { fullName } from '../../../core/member/full-name';
import type { FeedBasicUser } from '../../model/feed-user';
import { UsersMenuComponent } from './users-menu.component';

/** Says who is mentioned in a post: the reader first, one other by name, more as a count. */
@Component({
  selector: 'tagged-users',
  imports: [MatIcon, RouterLink, TranslatePipe, UsersMenuComponent],
  templateUrl: './tagged-users.component.html',
  styles: ':host { display: contents; }',
})
export class TaggedUsersComponent {
  private readonly languageService = inject(LanguageService);

  readonly isTagAll = input<boolean | null>();
  /** The reader administers the group on show. */
  readonly isGroupAdmin = input<boolean | null>(false);
  readonly isGroupRelated = input(false);
  readonly taggedUsers = input<readonly FeedBasicUser[] | null>();

  protected readonly fullName = fullName;
  protected readonly currentUser = inject(UsersService).currentUser;
  protected readonly others = computed(() =>
    (this.taggedUsers() ?? []).filter(({ id }) => id !== this.currentUser()?.id),
  );
  protected readonly isCurrentUserTagged = computed(() => this.others().length < (this.taggedUsers() ?? []).length);
  protected readonly otherTaggedText = computed(
    () => `${this.others().length} ${this.lowerCase(this.isCurrentUserTagged() ? 'Others' : 'People')}`,
  );

  protected lowerCase(key: string): string {
    return this.languageService.translate(key).toLowerCase();
  }
}
