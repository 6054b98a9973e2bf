import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UsersService } from '../../core/member/users.service';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { injectWriteTo } from '../../shared/private-message/write-to';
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
  private readonly writeTo = injectWriteTo();
  private readonly currentUser = inject(UsersService).currentUser;

  readonly business = input.required<Business>();

  protected readonly defaults = injectDefaultPictures();
  protected readonly isOwn = computed(() => this.business().createUserId === this.currentUser()?.id);

  protected writeToOwner(): void {
    const { createUserId, createdUser } = this.business();
    this.writeTo({ ...createdUser, id: createUserId });
  }
}
