import { Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import type { UserOnlineStatus } from '../../core/member/user-online-status';
import { TranslatePipe } from '../pipes/translate.pipe';
import { AvatarComponent } from './avatar.component';

/** A member's face, which leads to the profile. `size` names one of the design's sizes in place of a height. */
@Component({
  selector: 'zn-user-avatar',
  imports: [AvatarComponent, RouterLink, TranslatePipe],
  template: `
    <a [routerLink]="link()">
      <zn-avatar
        [alt]="name() || ('viewProfile' | translate)"
        [class]="size() ?? ''"
        [diameter]="size() ? undefined : height()"
        [imgSrc]="photo() || defaultPhoto"
        [onlineStatus]="onlineStatus()"
        [recentlyOnlineEnabled]="recentlyOnlineEnabled() && isLoaded()"
        (loaded)="isLoaded.set(true)"
      />
    </a>
  `,
  styles: `
    :host,
    a {
      display: inline-flex;
      flex: none;
      border-radius: var(--r-full);
    }
  `,
})
export class UserAvatarComponent {
  readonly userId = input<number | null>();
  /** What the link is called: without it, by where it leads. */
  readonly name = input<string | null>();
  readonly photo = input<string | null>();
  readonly height = input(50);
  readonly size = input<'xs' | 's' | 'l' | 'xl'>();
  readonly recentlyOnlineEnabled = input<boolean | null>(false);
  readonly onlineStatus = input<UserOnlineStatus | null>();
  readonly isAvatarClickable = input(true);

  protected readonly isLoaded = signal(false);
  protected readonly defaultPhoto = `${inject(ZnEnvironment).cdnUrl}/global/user-icon.svg`;
  protected readonly link = computed(() =>
    this.userId() && this.isAvatarClickable() ? ['/user', this.userId()] : null,
  );
}
