import { Component, computed, input, output, signal } from '@angular/core';
import { UserOnlineStatus } from '../../core/member/user-online-status';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A face in a circle. Takes the design's size classes (`xs`, `s`, `l`, `xl`) or a diameter. */
@Component({
  selector: 'zn-avatar',
  imports: [TranslatePipe],
  template: `
    @if (imgSrc() && imgSrc() !== brokenSrc()) {
      <img loading="lazy" [alt]="alt()" [src]="imgSrc()" (load)="loaded.emit()" (error)="brokenSrc.set(imgSrc())" />
    } @else {
      <svg viewBox="0 0 80 80" [attr.role]="alt() ? 'img' : 'presentation'" [attr.aria-label]="alt() || null">
        <circle cx="40" cy="32" r="13" />
        <path d="M14 80c1-18 11-27 26-27s25 9 26 27z" />
      </svg>
    }
    @if (statusName(); as name) {
      <i class="status" role="img" [class]="name" [title]="name | translate" [attr.aria-label]="name | translate"></i>
    }
  `,
  styles: `
    svg {
      fill: var(--offline);
    }
  `,
  host: { class: 'avatar', '[style.--size.px]': 'diameter()' },
})
export class AvatarComponent {
  readonly imgSrc = input<string | null>();
  readonly diameter = input<number>();
  readonly alt = input('user picture');
  readonly recentlyOnlineEnabled = input<boolean | null>(false);
  readonly onlineStatus = input<UserOnlineStatus | null>();
  readonly loaded = output();

  protected readonly brokenSrc = signal<string | null | undefined>(undefined);
  protected readonly statusName = computed(() => {
    const status = this.onlineStatus();
    return this.recentlyOnlineEnabled() && status != null
      ? (UserOnlineStatus[status] ?? 'Offline').toLowerCase()
      : null;
  });
}
