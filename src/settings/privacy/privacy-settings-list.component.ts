/*
 * Lets a member pick who may use each way of contact, and saves the pick at once. The stored
 * answers come in as an array and become a record, over which `SavedChoices` lays the picks that
 * are still unanswered. `choose` starts the request and logs the event without waiting for the
 * outcome, so a refused pick is logged too.
 */
import { Component, inject, input } from '@angular/core';
import type { PrivacySetting } from '../../profile/model/privacy-setting';
import type { PrivacySettingAnswerType } from '../../profile/model/privacy-setting-answer-type';
import { PrivacySettingType } from '../../profile/model/privacy-setting-type';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SavedChoices } from '../saved-choices';
import { UserSettingsService } from '../user-settings.service';
import { type PrivacyAnswer, privacyAnswers, type PrivacyQuestion, privacyQuestions } from './privacy-questions';

/** Eight ways to see or reach a member, and for each who may use it. */
@Component({
  selector: 'privacy-settings-list',
  imports: [TranslatePipe],
  templateUrl: './privacy-settings-list.component.html',
  styleUrl: './privacy-settings-list.component.scss',
  host: { class: 'stack' },
})
export class PrivacySettingsListComponent {
  private readonly userSettingsService = inject(UserSettingsService);
  private readonly eventLogService = inject(EventLogService);

  readonly userId = input.required<number>();
  /** By `PrivacySettingType`. */
  readonly settings = input.required<readonly (PrivacySetting | null)[]>();

  protected readonly blocks = privacyQuestions;
  protected readonly answers = privacyAnswers;
  /**
   * The position in the array becomes the key: `[null, a]` gives no answer for setting 0 and that
   * of `a` for setting 1. The function first runs when a value is read, because a required input
   * cannot be read during construction.
   */
  protected readonly choices = new SavedChoices<PrivacySettingAnswerType | undefined>(() =>
    Object.fromEntries(this.settings().map((answer, setting) => [setting, answer?.privacySettingAnswerType])),
  );

  protected choose({ setting }: PrivacyQuestion, { value, eventName }: PrivacyAnswer): void {
    this.choices.change(setting, value, this.userSettingsService.updatePrivacySetting(this.userId(), setting, value));
    // Indexing the enum by its number gives back the name, as in `Phone_all`. Renaming a member of
    // the enum therefore changes what is logged.
    const type = `${PrivacySettingType[setting]}_${eventName}`;
    this.eventLogService.log('userend', 'settings_edit', { type });
  }
}
