import { Component, computed, inject, input, output, signal } from '@angular/core';
import { UserOnlineStatus } from '../../core/member/user-online-status';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A face in a circle. Takes the design's size classes (`xs`, `s`, `l`, `xl`) or a diameter. */
@Component({
  selector: 'zn-avatar',
  imports: [TranslatePipe],
  template: `
    @if (imgSrc() && imgSrc() !== brokenSrc()) {
      <img loading="lazy" [alt]="name()" [src]="imgSrc()" (load)="loaded.emit()" (error)="brokenSrc.set(imgSrc())" />
    } @else {
      <svg viewBox="0 0 80 80" [attr.role]="name() ? 'img' : 'presentation'" [attr.aria-label]="name() || null">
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
  private readonly languageService = inject(LanguageService);

  readonly imgSrc = input<string | null>();
  readonly diameter = input<number>();
  /** Whose face it is; empty where the name stands beside it. */
  readonly alt = input<string>();
  readonly recentlyOnlineEnabled = input<boolean | null>(false);
  readonly onlineStatus = input<UserOnlineStatus | null>();
  readonly loaded = output();

  protected readonly name = computed(() => this.alt() ?? this.languageService.translate('photo'));
  protected readonly brokenSrc = signal<string | null | undefined>(undefined);
  protected readonly statusName = computed(() => {
    const status = this.onlineStatus();
    return this.recentlyOnlineEnabled() && status != null
      ? (UserOnlineStatus[status] ?? 'Offline').toLowerCase()
      : null;
  });
}
