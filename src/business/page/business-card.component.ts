import { Component, computed, inject, input } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { fullName } from '../../core/member/full-name';
import { UsersService } from '../../core/member/users.service';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { PrivateMessageAddressee } from '../../shared/private-message/private-message-dialog.component';
import type { Business } from '../model/business';
import { injectDefaultPictures } from '../pieces/default-pictures';
import { ContactCardComponent } from './contact-card.component';

/** What a business is, who is behind it, and what it offers. */
@Component({
  selector: 'business-card',
  imports: [ContactCardComponent, LogIdDirective, MatIcon, SafeHtmlPipe, TranslatePipe],
  templateUrl: './business-card.component.html',
  styleUrl: './business-card.component.scss',
  host: { class: 'card flush' },
})
export class BusinessCardComponent {
  private readonly dialog = inject(MatDialog);
  private readonly currentUser = inject(UsersService).currentUser;

  readonly business = input.required<Business>();

  protected readonly defaults = injectDefaultPictures();
  protected readonly isOwn = computed(() => this.business().createUserId === this.currentUser()?.id);

  protected async writeToOwner(): Promise<void> {
    const { createUserId, createdUser } = this.business();
    const { PrivateMessageDialogComponent } =
      await import('../../shared/private-message/private-message-dialog.component');
    this.dialog.open<unknown, PrivateMessageAddressee>(PrivateMessageDialogComponent, {
      data: { id: createUserId, fullName: fullName(createdUser) },
      width: '700px',
    });
  }
}
