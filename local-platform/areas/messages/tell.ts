/*
 * Turns a message into a live event and sends it to the sender as well as the receiver, so that
 * the sender's other windows keep up.
 */
import { fullName, personById } from '../../community/people.ts';
import { push } from '../../server/live/browsers.ts';
import type { Message } from './conversations.ts';

/** Both members' browsers learn that something happened between them. */
export function tell({ fromId, toId, call }: Message): void {
  const sender = personById(fromId);
  // Without a call this is undefined, and spreading it adds no fields.
  const aboutCall = call && { callId: call.id, callStatus: call.status, entityId: call.entityId };
  const event = {
    senderId: fromId,
    receiverId: toId,
    senderName: fullName(sender),
    senderPhotoUrl: sender.photoUrl,
    ...aboutCall,
  };
  push('messages', event, [fromId, toId]);
}
