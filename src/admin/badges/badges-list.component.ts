import { Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { BuiltInEnvironment } from '../../core/environment/built-in-environment';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { BadgeComponent } from '../../shared/badges/badge.component';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { SharedLandingPageComponent } from '../../shared/page-layout/shared-landing-page.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { CsvDownloadComponent } from '../../shared/widgets/csv-download.component';
import type { Badge } from './badge';
import { BadgeNoticeComponent } from './badge-notice.component';
import { BadgeTextsService } from './badge-texts.service';
import { BadgesService } from './badges.service';
import { BadgesStarComponent } from './badges-star.component';
import { GiveBadgeDialogComponent } from './holders/give-badge-dialog.component';

/** The platform's badges: who has them, whether they are in use, and what can be done with them. */
@Component({
  selector: 'badges-list',
  imports: [
    AwaitedComponent,
    BadgeComponent,
    BadgesStarComponent,
    CsvDownloadComponent,
    ItemMenuComponent,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    SharedLandingPageComponent,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './badges-list.component.html',
  styles: `
    .about {
      display: flex;
      justify-content: space-between;
      gap: var(--gap);
      overflow: clip;
    }

    badges-star {
      flex: 0 0 240px;
      margin: calc(-1 * var(--pad));
    }
  `,
  host: { class: 'stack' },
})
export class BadgesListComponent {
  private readonly badgesService = inject(BadgesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly featureSettings = inject(SubscriptionService).featureSettings;
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly ask = injectAsk();

  protected readonly texts = inject(BadgeTextsService);
  protected readonly landingAnimation = `${BuiltInEnvironment.cdnUrl}/global/badges/animations/landing.json`;
  protected readonly badges = rxResource({ stream: () => this.badgesService.getAll() });
  protected readonly menu = computed<MenuItem[][]>(() => [
    [
      this.entry('assignToUsers', 'badges_AssignToUsers', 'shield-plus-outline', true),
      this.entry('removeFromUsers', 'badges_RemoveFromUsers', 'shield-off-outline', true),
    ],
    [this.entry('edit', 'edit', 'edit'), this.entry('delete', 'delete', 'delete')],
  ]);

  constructor() {
    this.eventLogService.log('adminend', 'badges_list_view');
  }

  protected create(count: number): void {
    const quota = this.featureSettings()?.maxAllowedBadges ?? 0;
    if (quota > 0 && count >= quota) {
      BadgeNoticeComponent.open(this.dialog, {
        isCloseButton: true,
        dialogTitle: 'badges_ReachedLimitTitle',
        dialogContent: 'badges_ReachedLimitDescription',
        firstButtonText: 'closeCapitals',
        picture: { color: null, iconName: 'lock' },
      });
    } else {
      void this.router.navigateByUrl('/admin/badges/add');
    }
  }

  protected choose(key: string, badge: Badge): void {
    if (key === 'edit') {
      void this.router.navigate(['/admin/badges/edit', badge.id]);
    } else if (key === 'delete') {
      void this.delete(badge);
    } else {
      GiveBadgeDialogComponent.open(this.dialog, { badge, isTaking: key === 'removeFromUsers' }).subscribe(() =>
        this.badges.reload(),
      );
    }
  }

  protected async activate(badge: Badge, isActivated: boolean): Promise<void> {
    const isSure = await this.ask({
      dialogTitleKey: 'badges_EnableOrDisableTitle',
      dialogContentKey: 'badges_EnableOrDisableDescription',
      approveButtonTextKey: 'badges_EnableOrDisableButtonTitle',
    });
    if (!isSure) {
      return;
    }
    this.eventLogService.log('adminend', 'badges_toggle', { target: badge.id, status: isActivated ? 'show' : 'hide' });
    this.badgesService.activate(badge.id, isActivated).subscribe({
      next: () =>
        this.badges.update((badges) =>
          badges?.map((other) => (other.id === badge.id ? { ...other, isActivated } : other)),
        ),
      error: failureIsTold,
    });
  }

  private async delete(badge: Badge): Promise<void> {
    const isSure = await this.ask({
      dialogTitleKey: 'deleteConfirmation',
      dialogContent: this.texts.titleOf(badge),
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (!isSure) {
      return;
    }
    const { id } = badge;
    this.eventLogService.log('adminend', 'badges_delete', { target: id });
    this.badgesService.delete(id).subscribe({
      next: () => this.badges.update((badges) => badges?.filter((other) => other.id !== id)),
      error: failureIsTold,
    });
  }

  private entry(key: string, textKey: string, materialIconName: string, isMdiIcon = false): MenuItem {
    return { key, title: this.languageService.translate(textKey), materialIconName, isMdiIcon };
  }
}
