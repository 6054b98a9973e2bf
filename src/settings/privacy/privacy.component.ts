/*
 * Places the privacy questions on the page and, for a pure administrator, a switch above them for
 * appearing in the directory. Ids and stored answers come from the route data, so new data from
 * the route reaches the page without a reload. The switch follows the choice at once, but the list
 * folds or opens only when the back end has accepted it.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import type { PrivacySetting } from '../../profile/model/privacy-setting';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { SavedChoices } from '../saved-choices';
import { type AdminPrivacySettings, UserSettingsService } from '../user-settings.service';
import { PrivacySettingsListComponent } from './privacy-settings-list.component';

/** Who may see and reach a member. Administrators can also stay out of the directory, and then nothing else matters. */
@Component({
  selector: 'privacy',
  imports: [PrivacySettingsListComponent, SwitchComponent, TranslatePipe],
  template: `
    <p class="soft">{{ 'privacyIntroduction' | translate }}</p>
    @if (routeData()['pureAdmin']) {
      <section class="card">
        <zn-switch labelPosition="before" [isChecked]="!!directory.valueOf('appear')" (onChanged)="appear($event)">
          <span class="strong">{{ 'doYouWantYourAdminProfileToAppearInTheDirectory' | translate }}?</span><br />
          <span class="small soft">{{ 'adminInDirectoryHint' | translate }}</span>
        </zn-switch>
      </section>
    }
    <div class="list" [class.closed]="isFolded()" [inert]="isFolded()">
      <privacy-settings-list [settings]="settings()" [userId]="userId()" />
    </div>
  `,
  styles: `
    .list {
      display: grid;
      grid-template-rows: 1fr;
      transition:
        grid-template-rows var(--slow),
        opacity var(--slow);
    }

    .closed {
      grid-template-rows: 0fr;
      opacity: 0;
    }

    .closed > * {
      overflow: hidden;
    }
  `,
  host: { class: 'stack' },
})
export class PrivacyComponent {
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly viewer = inject(UsersService).currentUser;

  /**
   * Route data is there on subscription, which `requireSync` relies on: the signal starts with a
   * value and needs no undefined case.
   */
  protected readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });
  protected readonly userId = computed(() => this.routeData()['userId'] as number);
  protected readonly settings = computed(() => this.routeData()['privacySettings'] as (PrivacySetting | null)[]);
  /**
   * Read lazily, and only behind the checks for `pureAdmin` in the template and in `isFolded`.
   * Without them, a route that brings no `adminPrivacySettings` would fail on the property access.
   */
  protected readonly directory = new SavedChoices<boolean>(() => ({
    appear: (this.routeData()['adminPrivacySettings'] as AdminPrivacySettings).appearInDirectory,
  }));
  /**
   * The stored value counts here, not the shown one. An administrator who switches from true to
   * false sees the switch move at once, while the list stays open until the answer comes; after a
   * refusal it never folds. The stored value must stay last, so that it is not read for other
   * members.
   */
  protected readonly isFolded = computed(
    () =>
      Boolean(this.viewer()?.isSchoolAdmin) &&
      Boolean(this.routeData()['pureAdmin']) &&
      !this.directory.storedValueOf('appear'),
  );

  protected appear(isShown: boolean): void {
    // One key means one turn: of several quick flips, those still waiting are dropped in favour of
    // the last.
    this.directory.change('appear', isShown, this.userSettingsService.updateAppearInDirectory(this.userId(), isShown));
  }
}
