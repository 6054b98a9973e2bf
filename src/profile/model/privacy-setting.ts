import type { PrivacySettingAnswerType } from './privacy-setting-answer-type';

/** Who may see or use one of the ways to reach a member. */
export interface PrivacySetting {
  privacySettingAnswerType: PrivacySettingAnswerType;
}
