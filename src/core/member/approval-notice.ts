import { HorizontalMessageType } from './horizontal-message-type';
import type { ApprovalStatusMessage } from './users.service';

/**
 * What somebody reads who was refused or waits for approval, in their language. The notice to wait may come in another
 * one.
 */
export function approvalNotice(messages: readonly ApprovalStatusMessage[], languageId: number): string | undefined {
  const inLanguage = messages.filter(({ sharedLanguageId }) => sharedLanguageId === languageId);
  const isDenial = ({ eMessageType }: ApprovalStatusMessage) =>
    eMessageType === HorizontalMessageType.DeniedUserMessage;
  const isPending = ({ eMessageType }: ApprovalStatusMessage) =>
    eMessageType === HorizontalMessageType.PendingUserMessage;
  return (inLanguage.find(isDenial) ?? inLanguage.find(isPending) ?? messages.find(isPending))?.value;
}
