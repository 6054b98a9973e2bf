/*
 * Lets administrators choose how newcomers are approved, edit the messages about it and preview
 * them. Settings and messages are changed in shared objects that the approval code reads each
 * time, so a saved text or picture already shows in the next preview and mail.
 */
import { HorizontalMessageType } from '../../../src/core/member/horizontal-message-type.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { ApprovalSettingsType } from '../../../src/core/settings/approval-settings-type.ts';
import { platformMessages, type PlatformMessage } from '../../outside/mail/platform-messages.ts';
import type { Feature } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { flag, kindOf, number, optional, record, text } from '../../server/shape.ts';
import { storePicture } from '../../server/uploads.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { approvalMail, approvalMessageTypes } from './approval-mails.ts';
import { texts } from './texts.ts';

/**
 * The picture travels inside the message as base64, hence the unlimited length of that one text.
 */
const messageToSave = record({
  id: number,
  eMessageType: kindOf<HorizontalMessageType>(HorizontalMessageType),
  sharedLanguageId: number,
  value: text(),
  isExistingImage: flag,
  imageBase64: optional(record({ base64: text(Infinity), fileName: text(500), mimeType: text(100) })),
});

/** Who is let in without being asked, and what people are told about their registration. */
export default {
  texts,
  routes({ admin }) {
    admin.post('/Horizontal/ApprovalSettings/:type', ({ id }) => {
      horizontalSettings.approvalSettingsType = kindOf<ApprovalSettingsType>(ApprovalSettingsType)(id('type'), 'type');
      return true;
    });
    // Only the message types used for approval statuses are listed; platformMessages may hold
    // others.
    admin.get('/Messages/approval-settings', () =>
      platformMessages.filter(({ eMessageType }) => approvalMessageTypes.includes(eMessageType)),
    );
    admin.post('/Messages', messageToSave, ({ body: { imageBase64: image, isExistingImage, ...message } }) => {
      const { eMessageType: type, id, sharedLanguageId, value } = message;
      const isOfType = ({ eMessageType }: PlatformMessage): boolean => eMessageType === type;
      // There are three cases: a new image replaces the picture, no image with isExistingImage
      // false removes it, and no image with isExistingImage true leaves it alone.
      if (image || !isExistingImage) {
        const bytes = Buffer.from(image?.base64 ?? '', 'base64');
        const imageGuid = image
          ? storePicture({ field: 'image', name: image.fileName, type: image.mimeType, bytes })
          : null;
        // One picture stands above the text of every language.
        platformMessages.filter(isOfType).forEach((other) => (other.imageGuid = imageGuid));
      }
      // Read back after the loop above, so the saved language carries the same picture as the
      // others of its type.
      const imageGuid = platformMessages.find(isOfType)?.imageGuid ?? null;
      return keep(platformMessages, [{ id, eMessageType: type, sharedLanguageId, value, imageGuid }])[0];
    });
    admin.get('/GeneralSettings/approval-settings/status/:status/preview/language/:language', ({ id }) => {
      const status = kindOf<UserApprovalStatus>(UserApprovalStatus)(id('status'), 'status');
      // Shows the body alone, with placeholders such as #FirstName# unfilled, since no person is
      // involved. A status without texts gives an empty page.
      return `<!doctype html><body style="font: 16px/1.5 sans-serif">${approvalMail(status, id('language')).body}</body>`;
    });
  },
} satisfies Feature;
