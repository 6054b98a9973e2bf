import { inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { GroupsService } from '../../core/groups/groups.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { DialogMediumComponent } from '../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';

const notInPlan: MediumDialogData = {
  dialogTitle: 'PremiumGroups_PremiumGroupsPlan',
  dialogContent: 'PremiumGroups_UnableToCreatePleaseSpeakToYourAccountManager',
};
const limitReached: MediumDialogData = {
  dialogTitle: 'PremiumGroups_YouHaveReachedYourLimit',
  dialogContent: 'PremiumGroups_YouReachedYourLimitPleaseSpeakToYourAccountManager',
};

/** How many premium groups the platform may have. */
@Service()
export class PremiumGroupsService {
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly groupsService = inject(GroupsService);
  private readonly dialog = inject(MatDialog);
  private readonly cdnUrl = inject(ZnEnvironment).cdnUrl;

  /** Whether one more fits; a dialog says why not. */
  admitsAnother(): Observable<boolean> {
    return this.findObstacle().pipe(
      tap((obstacle) => obstacle && this.tell(obstacle)),
      map((obstacle) => !obstacle),
    );
  }

  private findObstacle(): Observable<MediumDialogData | null> {
    return this.subscriptionService.getFeatureSettings().pipe(
      switchMap(({ isPremiumGroupsEnabled, maxAllowedPremiumGroups }) => {
        if (isPremiumGroupsEnabled === false) {
          return of(notInPlan);
        }
        return maxAllowedPremiumGroups
          ? this.groupsService
              .getPremiumGroupsCount()
              .pipe(map((count) => (count >= maxAllowedPremiumGroups ? limitReached : null)))
          : of(null);
      }),
    );
  }

  private tell(obstacle: MediumDialogData): void {
    this.dialog.open(DialogMediumComponent, {
      data: {
        ...obstacle,
        imgPath: `${this.cdnUrl}/global/groups/premium-groups-limit.svg`,
        firstButtonText: 'PremiumGroups_Close',
      },
    });
  }
}
