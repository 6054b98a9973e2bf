import { VideoCallStatus } from '../../../src/calls/model/video-call-status.ts';
import { PrivacySettingType } from '../../../src/profile/model/privacy-setting-type.ts';
import { personById } from '../../community/people.ts';
import { admits } from '../../community/privacy.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Routes } from '../../server/feature.ts';
import { kindOf, number, optional, record, words } from '../../server/shape.ts';
import { findConversation } from './conversations.ts';
import { tell } from './tell.ts';

/** Video calls between two members: each belongs to the message that announced it. */
export function callRoutes({ get, post }: Routes): void {
  get('/video-chat/enabled/:userId', ({ me, id }) => {
    const person = personById(id('userId'));
    return bare(person.id !== me.id && admits(person, me, PrivacySettingType.Messages));
  });
  // The room's name is no secret: the token lets a member in.
  get(['/private-messages/video-chat/token', '/groups/video-chat/token'], ({ me }) => ({
    appId: 'larkmoor',
    token: `meeting-${me.id}`,
  }));
  const status = record({
    id: words(200),
    otherUserId: number,
    status: kindOf<VideoCallStatus>(VideoCallStatus),
  });
  post('/video-chat/update-status', status, ({ me, body }) => {
    const message = findConversation(me.id, body.otherUserId)?.messages.findLast(({ call }) => call?.id === body.id);
    if (!message?.call) {
      throw new Failure(404, 'There is no such call.');
    }
    // The first word about the end of a call counts: both say it.
    if (message.call.status !== VideoCallStatus.Ended && message.call.status !== VideoCallStatus.DidNotAnswer) {
      message.call = { ...message.call, status: body.status };
      if (body.status === VideoCallStatus.Ended) {
        message.ended = new Date().toISOString();
      }
      tell(message);
    }
    return true;
  });
  post('/video-chat/update-statistic', record({ meetingId: words(200), entityId: optional(number) }), () => true);
}
